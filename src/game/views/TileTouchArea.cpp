/*
 * Sorts touches by a grid of three by three flags, the middle one for the cell and the others for
 * the margin around it. reachBetween() marks the parts that fall to neighbours, and hitInside()
 * turns down a touch in a marked part before the quad makes its own test.
 */
#include "game/views/TileTouchArea.h"

#include "game/views/TileImages.h"

namespace tarso {
namespace {

/// 0 before the cell, 1 in it, 2 behind it.
int partOfArea(double place) { return place < 0 ? 0 : place < CELL_SIDE ? 1 : 2; }

}  // namespace

TileTouchArea::TileTouchArea() : Quad(CELL_SIDE + 2 * REACH, CELL_SIDE + 2 * REACH) {
  // Puts the cell's corner, not the margin's, at the origin. Local points still count from the
  // margin's corner, which is why hitInside() subtracts REACH.
  setPivot(REACH, REACH);
  setAlpha(0);
}

void TileTouchArea::reachBetween(std::span<const Coords> neighbours) {
  for (auto& row : taken_) std::fill(std::begin(row), std::end(row), false);
  for (const Coords& direction : neighbours) {
    // Rows and columns of a direction must lie between -1 and 1. A neighbour at row 0, column 1
    // marks [1][2] here, then [0][2] and [2][2] below.
    taken_[direction.row + 1][direction.col + 1] = true;
    // Beside a neighbour the corners are its own to reach into.
    if (direction.row == 0) taken_[0][direction.col + 1] = taken_[2][direction.col + 1] = true;
    if (direction.col == 0) taken_[direction.row + 1][0] = taken_[direction.row + 1][2] = true;
  }
}

void TileTouchArea::shrinkToCell() {
  static constexpr Coords ALL_SIDES[] = {Coords::UP, Coords::RIGHT, Coords::DOWN, Coords::LEFT};
  // Four sides with their corners mark the whole margin, which leaves just the middle.
  reachBetween(ALL_SIDES);
}

engine::DisplayObject* TileTouchArea::hitInside(engine::Point local) {
  const bool taken = taken_[partOfArea(local.y - REACH)][partOfArea(local.x - REACH)];
  return taken ? nullptr : Quad::hitInside(local);
}

}  // namespace tarso
