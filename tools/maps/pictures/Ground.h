#pragma once

#include <string>
#include <vector>

#include "tools/maps/pictures/Zones.h"
#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Sheet.h"

namespace maps {

// The colours of a land by its climate, mixed with the light of the picture.
struct Soil {
  std::vector<std::string> shires;
  std::string hedge;
};

// By what grows there: words of the signs.
Soil soilOf(const std::vector<std::string>& signs, const scenes::Light& light);

// What lies flat on the sheet below all things.
class Ground {
 public:
  Ground(scenes::Sheet& sheet, scenes::Chance& chance, const scenes::Light& light)
      : sheet_(sheet), chance_(chance), light_(light) {}

  // Deep water, darker from top to bottom, with other waves in each part.
  void paintSea();
  // Two steps of shallow water round all land.
  void paintShallows(const std::string& coasts);
  // Another country: one pale paper with its print.
  void paintAbroad(const Shape& land, int number);
  // The region itself: shires parted by hedges, a river and a road.
  void paintShires(const Shape& land, const Zones& zones, int index, const Soil& soil);

 private:
  std::string printOn(const Bounds& bounds, int pattern);
  Point placeIn(const Shape& land, const Zones& zones, int index, double room);

  scenes::Sheet& sheet_;
  scenes::Chance& chance_;
  const scenes::Light& light_;
};

}  // namespace maps
