#pragma once

#include <string>
#include <vector>

#include "tools/scenes/Picture.h"
#include "tools/scenes/town/Wall.h"

namespace scenes {

/// A house, as one sees it from the street. It is measured in metres.
struct Front {
  enum class Windows { gabled, round, shuttered, plain, pointed };
  enum class Ground { arcade, shop, gate, ogives };
  enum class Top { eaves, gable, steps, curls, swept, battlements, domes };

  double width, height;
  double roof;  // how high it rises behind the eaves; 0 if it is flat
  Windows windows;
  Ground ground;
  Top top;
  std::string wall, trim, wood;
  double haze = 0;
  bool isCorner = false;  // one sees another front of it, too
};

/// One front, and all that its builders need.
struct Site {
  Picture& picture;
  Chance& chance;
  const Wall& wall;
  const Front& front;
  const std::vector<std::string>& neighbours;  // who may look out

  std::string far(const std::string& colour) const {
    return mix(colour, picture.light.haze, front.haze);
  }
  std::string paper() const { return far(chance.of(picture.light.papers)); }
};

/// Windows above shops, arcades and gates.
void paintFront(const Site& site);

/// Its parts. The top is painted before the wall that hides its foot.
void paintTop(const Site& site);
void paintGroundFloor(const Site& site);
void paintWindow(const Site& site, Front::Windows kind, double x, double y);

}  // namespace scenes
