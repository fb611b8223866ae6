/*
 * Keeps a grid of shared tiles in one flat list, together with the outermost rows and columns in
 * use, which setValue() widens and the bounds and hint button queries read.
 */
#include "game/models/ModelMap.h"

#include <algorithm>

namespace tarso {

ModelMap::ModelMap(int rows, int cols)
    : rows_(rows), cols_(cols), map_(static_cast<std::size_t>(rows) * cols) {}

void ModelMap::setValue(int row, int col, std::shared_ptr<TileModel> tile) {
  const Coords cell(row, col);
  // The first tile in a cell stays; a later one, or one outside the grid, is ignored.
  if (isCoordsOutOfBounds(cell) || map_[indexOf(cell)]) return;
  map_[indexOf(cell)] = std::move(tile);
  // A negative top row means that no tile has been placed yet.
  if (topMostOccupiedRow_ < 0) {
    leftMostOccupiedCol_ = rightMostOccupiedCol_ = col;
    topMostOccupiedRow_ = bottomMostOccupiedRow_ = row;
  }
  leftMostOccupiedCol_ = std::min(leftMostOccupiedCol_, col);
  rightMostOccupiedCol_ = std::max(rightMostOccupiedCol_, col);
  topMostOccupiedRow_ = std::min(topMostOccupiedRow_, row);
  bottomMostOccupiedRow_ = std::max(bottomMostOccupiedRow_, row);
}

// Width and height are distances between the outer cells, not counts: columns 2 to 5 give a width
// of 3.
CellRect ModelMap::getOccupiedBounds() const {
  return {leftMostOccupiedCol_, topMostOccupiedRow_, rightMostOccupiedCol_ - leftMostOccupiedCol_,
          bottomMostOccupiedRow_ - topMostOccupiedRow_};
}

bool ModelMap::willBeObscuredByHintButtons(const Coords& coords) const {
  if (topMostOccupiedRow_ < 0) return false;
  const CellRect bounds = getOccupiedBounds();
  const Coords centre(bounds.y + bounds.height / 2, bounds.x + bounds.width / 2);
  const int toTheRight = rightMostOccupiedCol_ - centre.col;
  const int below = bottomMostOccupiedRow_ - centre.row;
  // With rows 0 to 4 and columns 0 to 6 in use, the centre is (2, 3), with 3 columns to the right
  // and 2 rows below. The corner is then (1, 4), and cells in rows up to 1 from column 4 on are
  // covered.
  const Coords corner = toTheRight < below
                            ? Coords(centre.row - toTheRight + 1, rightMostOccupiedCol_ - 1)
                            : Coords(topMostOccupiedRow_ + 1, centre.col + below - 1);
  const bool exists = corner.row != -1 && corner.col != -1;
  return exists && coords.row <= corner.row && coords.col >= corner.col;
}

void ModelMap::reset() { std::fill(map_.begin(), map_.end(), nullptr); }

// The copy shares the tiles, but its bounds span the whole grid.
ModelMap ModelMap::clone() const {
  ModelMap copy = *this;
  copy.leftMostOccupiedCol_ = copy.topMostOccupiedRow_ = 0;
  copy.rightMostOccupiedCol_ = cols_ - 1;
  copy.bottomMostOccupiedRow_ = rows_ - 1;
  return copy;
}

std::string ModelMap::traceModelMap() const {
  std::string picture;
  for (int row = 0; row < rows_; ++row) {
    for (int col = 0; col < cols_; ++col) {
      const TileModel* tile = getTileAt({row, col});
      picture += tile ? tile->toString() : " . ";
    }
    picture += '\n';
  }
  return picture;
}

}  // namespace tarso
