/*
 * Searches for a random filling of the square by backtracking. Each attempt resets the grid, the
 * pieces left, the shapes used and the step budget, which all levels of the recursion share. A
 * level takes the first free cell, tries shapes there in a random order and hands the rest to the
 * next level. When that fails, it undoes its own changes before trying another shape.
 */
#include "tools/templates/TemplateSearch.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Random.h"

using tarso::Coords;

namespace {

constexpr int FREE = -1;
// Shapes tried by all levels together, which bounds the time spent on a bad beginning.
constexpr int STEPS_OF_AN_ATTEMPT = 20000;
constexpr int SMALLEST_PIECE = 3;
constexpr int ORDINARY_PIECE = 4;

}  // namespace

TemplateSearch::TemplateSearch(int size, const PieceCounts& counts)
    : counts_(counts), cells_(size, size) {
  // Filled once and then left alone, because used_ and the draw order point into these lists.
  for (const auto& [cells, count] : counts) shapes_[cells] = shapesOf(cells);
}

std::optional<tarso::Grid<int>> TemplateSearch::attempt() {
  cells_ = tarso::Grid<int>(cells_.rows(), cells_.cols(), FREE);
  left_ = counts_;
  used_.clear();
  stepsLeft_ = STEPS_OF_AN_ATTEMPT;
  if (!fill(0)) return {};
  return cells_;
}

bool TemplateSearch::fill(int piece) {
  // All cells before the first free one are covered, so whichever piece covers it must have its
  // own first cell there. One position for each shape is therefore enough.
  Coords first(0, 0);
  while (first.row < cells_.rows() && cells_.at(first.row, first.col) != FREE) {
    first = first.col + 1 < cells_.cols() ? first.right() : Coords(first.row + 1, 0);
  }
  if (first.row == cells_.rows()) return true;

  for (const Shape* shape : drawOrder()) {
    // Once the budget is spent, every level fails at its next shape, and the recursion unwinds.
    if (stepsLeft_-- <= 0) return false;
    if (!fits(*shape, first)) continue;
    write(*shape, first, piece);
    used_.push_back(shape);
    --left_[static_cast<int>(shape->cells.size())];
    // The hole test reads the grid, so the shape must be written before. Success returns without
    // undoing, which leaves the finished template in cells_.
    if (!leavesTinyHole(*shape, first) && fill(piece + 1)) return true;
    ++left_[static_cast<int>(shape->cells.size())];
    used_.pop_back();
    write(*shape, first, FREE);
  }
  return false;
}

/// The shapes that may come next, sizes by how many of them are left. No form of the rare large
/// pieces comes twice.
std::vector<const Shape*> TemplateSearch::drawOrder() {
  std::vector<std::pair<double, const Shape*>> drawn;
  for (const auto& [cells, shapes] : shapes_) {
    // Dividing by the number of shapes keeps a size with many shapes from being favoured: 4 pieces
    // left over 8 shapes give each a share of 0.5.
    const double share = static_cast<double>(left_[cells]) / shapes.size();
    if (share == 0) continue;
    for (const Shape& shape : shapes) {
      const bool isRepeated =
          cells > ORDINARY_PIECE && std::any_of(used_.begin(), used_.end(), [&](const Shape* used) {
            return used->cells.size() == shape.cells.size() && used->form == shape.form;
          });
      // Sorting these exponential draws gives a weighted random order, in which a shape's chance
      // to come first is proportional to its share. For a random 0.5, a share of 2 gives 0.35 and
      // a share of 0.5 gives 1.39.
      if (!isRepeated) drawn.emplace_back(-std::log(1 - engine::random()) / share, &shape);
    }
  }
  std::sort(drawn.begin(), drawn.end());
  std::vector<const Shape*> order;
  for (const auto& [_, shape] : drawn) order.push_back(shape);
  return order;
}

bool TemplateSearch::fits(const Shape& shape, const Coords& first) const {
  return std::all_of(shape.cells.begin(), shape.cells.end(), [&](const Coords& offset) {
    const Coords cell = first.plus(offset);
    return cells_.contains(cell.row, cell.col) && cells_.at(cell.row, cell.col) == FREE;
  });
}

void TemplateSearch::write(const Shape& shape, const Coords& first, int piece) {
  for (const Coords& offset : shape.cells) {
    const Coords cell = first.plus(offset);
    cells_.at(cell.row, cell.col) = piece;
  }
}

bool TemplateSearch::leavesTinyHole(const Shape& shape, const Coords& first) const {
  const auto isFree = [this](const Coords& cell) {
    return cells_.contains(cell.row, cell.col) && cells_.at(cell.row, cell.col) == FREE;
  };
  std::vector<Coords> covered;
  for (const Coords& offset : shape.cells) covered.push_back(first.plus(offset));
  // Only holes beside the new piece can have shrunk, so the others need no look.
  for (const Coords& start : Coords::getAllNeighboursCoordsForSet(covered)) {
    if (!isFree(start)) continue;
    std::vector<Coords> hole = {start};
    // Goes by index because push_back may move the list, and stops as soon as the hole is large
    // enough.
    for (std::size_t i = 0; i < hole.size() && hole.size() < SMALLEST_PIECE; ++i) {
      for (const Coords& next : hole[i].getAllNeighboursCoords()) {
        if (isFree(next) && std::find(hole.begin(), hole.end(), next) == hole.end()) {
          hole.push_back(next);
        }
      }
    }
    if (hole.size() < SMALLEST_PIECE) return true;
  }
  return false;
}
