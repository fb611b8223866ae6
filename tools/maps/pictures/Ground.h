#pragma once

#include <string>
#include <vector>

#include "tools/maps/pictures/Zones.h"
#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace maps {

/// The colours of a land by its climate, mixed with the light of the picture.
struct Soil {
  std::vector<std::string> shires;
  std::string hedge;
  std::string abroad;  // what the papers of its neighbours are mixed with, to set it off
};

/// By what grows there: words of the signs.
Soil soilOf(const std::vector<std::string>& signs, const scenes::Light& light);

/// What lies flat on the sheet below all things.
class Ground {
 public:
  Ground(scenes::Sheet& sheet, scenes::Chance& chance, const scenes::Light& light)
      : sheet_(sheet), chance_(chance), light_(light) {}

  /// Deep water, darker from top to bottom, with other waves in each part.
  void paintSea();
  /// Two steps of shallow water round all land.
  void paintShallows(const std::string& coasts);
  /// Another country, `index` of the zones: pale shires of one family.
  void paintAbroad(const Shape& land, const Zones& zones, int index, const Soil& home);
  /// The region itself: bright shires parted by hedges, a river and a road.
  void paintHome(const Shape& land, const Zones& zones, int index, const Soil& soil);

 private:
  struct Shire {
    Point town;
    Line outline;  // goes on beyond the land
  };

  std::vector<Shire> divide(const Shape& land, const Zones& zones, int index, int count);
  void paintShires(const std::vector<Shire>& shires, const Zones& zones, int index,
                   const std::vector<std::string>& colours, int firstPrint);
  void paintRiver(Point source);
  void paintRoad(const std::vector<Shire>& shires);
  std::string printOn(const Line& shire, const Zones& zones, int index, int pattern);
  Point placeIn(const Shape& land, const Zones& zones, int index, double room);

  scenes::Sheet& sheet_;
  scenes::Chance& chance_;
  const scenes::Light& light_;
};

}  // namespace maps
