/*
 * Finds tiles that lie side by side on the grid, one against one or list against list.
 */
#include "algorithms/TileData.h"

#include <algorithm>
#include <cstdlib>
#include <iterator>

#include "algorithms/Sets.h"

namespace tarso {

bool TileData::neighbours(const TileData& other) const {
  // A diagonal cell is at distance 2 and the same cell at distance 0, so neither counts.
  return std::abs(row_ - other.row_) + std::abs(col_ - other.col_) == 1;
}

TileData::List TileData::filterNeighbours(const List& tiles) const {
  List found;
  std::copy_if(tiles.begin(), tiles.end(), std::back_inserter(found),
               [this](const Ptr& tile) { return neighbours(*tile); });
  return found;
}

TileData::List TileData::getNeighbours(const List& tiles, const List& potentialNeighbours) {
  List found;
  for (const Ptr& tile : tiles) {
    // The union keeps a candidate that touches several tiles from being listed again.
    found = Sets::unionOf(found, tile->filterNeighbours(potentialNeighbours));
  }
  return found;
}

std::string TileData::toString() const {
  return "{l:" + letter_ + ", r:" + std::to_string(row_) + ", c:" + std::to_string(col_) + "}";
}

}  // namespace tarso
