#pragma once

#include <algorithm>
#include <optional>

#include "game/models/CellRect.h"
#include "game/models/TileModel.h"

namespace tarso {

/// Grows the rectangle, which may still be none, until it holds the cell too.
inline void extendTo(std::optional<CellRect>& bounds, const Coords& cell) {
  if (!bounds) bounds = CellRect{cell.col, cell.row, 1, 1};
  const int right = std::max(bounds->x + bounds->width, cell.col + 1);
  const int bottom = std::max(bounds->y + bounds->height, cell.row + 1);
  bounds->x = std::min(bounds->x, cell.col);
  bounds->y = std::min(bounds->y, cell.row);
  bounds->width = right - bounds->x;
  bounds->height = bottom - bounds->y;
}

/// The smallest rectangle that holds one kind of cell of the tiles. Tiles without that cell, and
/// tiles out of play, don't count; nothing when none is left.
template <class CellOf>
std::optional<CellRect> boundsOf(const Tiles& tiles, CellOf cellOf) {
  std::optional<CellRect> bounds;
  for (const auto& tile : tiles) {
    const std::optional<Coords> cell = cellOf(*tile);
    if (cell && !cell->isOutOfPlay()) extendTo(bounds, *cell);
  }
  return bounds;
}

}  // namespace tarso
