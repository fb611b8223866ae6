#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/Coords.h"
#include "game/models/CellRect.h"
#include "game/models/TileModel.h"

namespace tarso {

/// Which tile lies on each cell of a play area of fixed size. The first tile on a cell stays.
///
/// The map also remembers the bounds of all that was ever written, from which follows the corner
/// that the hint buttons will cover.
class ModelMap {
 public:
  ModelMap(int rows, int cols);

  int rows() const { return rows_; }
  int cols() const { return cols_; }

  /// Ignored outside the map and on a cell that holds a tile. Writing no tile also widens the
  /// bounds.
  void setValue(int row, int col, std::shared_ptr<TileModel> tile);

  /// Null on an empty cell and outside the map.
  TileModel* getTileAt(const Coords& coords) const {
    return isCoordsOutOfBounds(coords) ? nullptr : map_[indexOf(coords)].get();
  }
  bool hasTileAt(const Coords& coords) const { return getTileAt(coords) != nullptr; }
  bool isBlankAt(const Coords& coords) const { return !hasTileAt(coords); }
  bool isCoordsOutOfBounds(const Coords& coords) const {
    return coords.row < 0 || coords.col < 0 || coords.row >= rows_ || coords.col >= cols_;
  }

  /// Width and height are one less than the columns and rows covered; (-1, -1, 0, 0) while nothing
  /// was written.
  CellRect getOccupiedBounds() const;

  /// The top right corner of what was written, and all that lies above or to the right of it.
  bool willBeObscuredByHintButtons(const Coords& coords) const;

  /// Empties the cells; the bounds stay.
  void reset();

  /// The copy's bounds span the whole map.
  ModelMap clone() const;

  /// A picture of the map, for debugging and for tests.
  std::string traceModelMap() const;

 private:
  std::size_t indexOf(const Coords& coords) const {
    return static_cast<std::size_t>(coords.row) * cols_ + coords.col;
  }

  int rows_;
  int cols_;
  std::vector<std::shared_ptr<TileModel>> map_;  // row by row
  int leftMostOccupiedCol_ = -1;
  int rightMostOccupiedCol_ = -1;
  int topMostOccupiedRow_ = -1;
  int bottomMostOccupiedRow_ = -1;
};

}  // namespace tarso
