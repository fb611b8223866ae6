/*
 * Covers a stretch of land with a patchwork of crops. paintFields takes cells made for a flat
 * sheet, lays each down between the top and the bottom of the field, and prints its soil before
 * its plants. plantsIn finds where those plants stand, and paintCrop turns the places into three
 * layers of paper. A counter that runs on from cell to cell picks both the soil and the crop.
 */
#include <cmath>

#include "tools/scenes/ground/Cells.h"
#include "tools/scenes/ground/Cover.h"

namespace scenes {
namespace {

enum Crop { bushes, flowers, plumes, tufts };

/// The cells of a sheet, laid down on the ground.
Line onGround(const Field& field, const Line& cell) {
  Line corners;
  for (const Point& corner : cell) {
    // The power squeezes what is far away: a corner halfway down the sheet, at 0.5, lands at 0.39
    // of the height. No corner may lie above the sheet, as a negative number has no such power.
    const double near = std::pow(corner.y / Sheet::SIDE, 1.35);
    corners.push_back({corner.x, std::lerp(field.around.top, field.around.bottom, near)});
  }
  return corners;
}

/// In rows that come nearer, where nothing else is.
std::vector<Place> plantsIn(const Field& field, const Line& corners, double gap) {
  constexpr double HEIGHT = 14;
  std::vector<Place> plants;
  const Bounds around = boundsOf(corners);
  double shift = 0;
  for (double y = around.top; y < around.bottom; y += 0.7 * gap * nearness(y)) {
    const double size = nearness(y);
    // Goes back and forth between half a gap and none, so that every other row is staggered.
    shift = gap / 2 - shift;
    for (double x = shift * size; x < Sheet::SIDE; x += gap * size) {
      if (isWithin(corners, {x, y}) && field.picture.room.isForPlants({x, y}, HEIGHT * size))
        plants.push_back({x, y, size});
    }
  }
  return plants;
}

void paintCrop(const Field& field, const std::vector<Place>& plants, Crop crop) {
  Sheet& sheet = field.picture.sheet;
  const Light& light = field.picture.light;
  // Gathered over all plants of the cell, so that every head lies over every stem, whichever plant
  // is nearer.
  std::string stems, heads, hearts;
  for (const auto& [x, y, size] : plants) {
    if (crop == bushes) {
      stems += disc(x, y - 4.4 * size, 6 * size);
      heads += disc(x - 1.6 * size, y - 5.8 * size, 3.2 * size);
      hearts += disc(x + 2.4 * size, y - 2.2 * size, 1.9 * size);
    } else if (crop == flowers) {
      stems += leaf(x, y, 10 * size, 3.4 * size, 40);
      heads += disc(x, y - 9 * size, 3.8 * size);
      hearts += disc(x, y - 9 * size, 1.5 * size);
    } else if (crop == plumes) {
      stems += leaf(x, y, 11 * size, 4 * size, -40);
      heads += leaf(x, y, 15 * size, 4.4 * size, 12);
    } else {
      stems += leaf(x, y, 9 * size, 2.6 * size, -30) + leaf(x, y, 8 * size, 2.6 * size, 35);
      if (field.chance.oneIn(5)) hearts += disc(x + 5 * size, y - 2 * size, 1.6 * size);
    }
  }
  const std::string colour = field.chance.of(light.papers);
  sheet.cut(stems, mix(light.leaves[field.chance.upTo(1)], light.ground, 0.1), 0.8);
  sheet.print(heads, crop == bushes ? light.leaves[2] : colour);
  sheet.print(hearts, crop == bushes ? colour : crop == flowers ? light.lamp : light.pale);
}

}  // namespace

void paintFields(const Field& field) {
  constexpr int FIELDS = 34;
  Sheet& sheet = field.picture.sheet;
  const Light& light = field.picture.light;
  int next = field.chance.upTo(3);
  for (const Line& cell : cellsAround(spreadSeeds(field.chance, FIELDS))) {
    const Line corners = onGround(field, cell);
    const std::string& tone = ++next % 5 == 0 ? light.papers[1] : light.leaves[next % 4];
    const std::string soil = mix(field.colour, tone, field.chance.between(0.3, 0.6));
    sheet.print(polygon(corners), soil);
    sheet.trace(polygon(corners), mix(light.leaves[0], soil, 0.3), 2);
    // Five turns share four crops: rests of 1, 2 and 3 stand for themselves, while 0 and 4 both
    // give bushes.
    paintCrop(field, plantsIn(field, corners, field.chance.between(18, 23)), Crop(next % 5 % 4));
  }
}

}  // namespace scenes
