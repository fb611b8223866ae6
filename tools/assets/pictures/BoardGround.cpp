/*
 * Covers a square ground with copies of a small pattern. The pattern is rendered just once, at a
 * size that gives each cell whole pixels, and the ground then picks its pixels by remainder.
 */
#include "tools/assets/pictures/BoardGround.h"

#include <cmath>
#include <stdexcept>

namespace assets {
namespace {

constexpr double CELL_POINTS = 32;

struct Grid {
  int cells;  // a side
  int cellPixels;
  int bleed;  // pixels repeated at the end of a tile
};

Grid gridOf(BoardGround::Shape shape, int level) {
  switch (shape) {
    case BoardGround::Shape::board:
      return {34, level == 1 ? 30 : 60, 0};
    case BoardGround::Shape::largeBoard:
      return {24, level == 1 ? 42 : 84, 0};  // the game repeats it
    case BoardGround::Shape::tile:
      return {8, level == 1 ? 16 : level == 4 ? 64 : 32, level == 4 ? 4 : 2};
  }
  return {};
}

}  // namespace

BoardGround::Shape BoardGround::shapeOf(const std::string& name) {
  if (name.find("TILE") != std::string::npos) return Shape::tile;
  return name.ends_with("_LARGE") ? Shape::largeBoard : Shape::board;
}

Pixels BoardGround::render(const Drawing& pattern, Shape shape, int level) {
  const int patternCells = int(std::lround(pattern.width() / CELL_POINTS));
  // A width of 96 points makes 3 cells, which do not divide the 8 of a tile. A width under 16
  // rounds to 0 cells and fails the first comparison, before the remainder would divide by zero.
  if (patternCells * CELL_POINTS != pattern.width() || pattern.width() != pattern.height() ||
      gridOf(Shape::tile, level).cells % patternCells != 0) {
    throw std::runtime_error("a board pattern has 1, 2, 4 or 8 cells of 32 points a side");
  }
  const Grid grid = gridOf(shape, level);
  const int repeat = patternCells * grid.cellPixels;
  const Pixels cells = pattern.render(repeat, repeat);
  const int side = grid.cells * grid.cellPixels + grid.bleed;
  Pixels ground(side, side);
  for (int y = 0; y < side; ++y) {
    // A tile at level 1 has 8 * 16 + 2 = 130 pixels a side. As repeat divides 128, columns 128 and
    // 129 take columns 0 and 1 again, which makes the bleed.
    for (int x = 0; x < side; ++x) ground.at(x, y) = cells.at(x % repeat, y % repeat);
  }
  return ground;
}

}  // namespace assets
