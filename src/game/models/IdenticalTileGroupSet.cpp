/*
 * Compares two tile groups by size, bounding box and then letter by letter, wherever their leaders
 * sit within the shape.
 */
#include "game/models/IdenticalTileGroupSet.h"

#include <algorithm>

#include "game/models/TileGroup.h"

namespace tarso {

bool IdenticalTileGroupSet::tileGroupsAreCongruent(const TileGroup& tileGroupA,
                                                   const TileGroup& tileGroupB) {
  const Tiles& tilesA = tileGroupA.tileModels();
  const CellRect boxA = tileGroupA.getBoundingBox();
  const CellRect boxB = tileGroupB.getBoundingBox();
  if (tilesA.size() != tileGroupB.tileModels().size() || boxA.width != boxB.width ||
      boxA.height != boxB.height) {
    return false;
  }
  // Moves A's local cells onto B's: boxes beginning at columns 0 and -2 give (0, -2), so A's (0,
  // 2) is compared with B's (0, 0).
  const Coords fromAToB(boxB.y - boxA.y, boxB.x - boxA.x);
  return std::all_of(tilesA.begin(), tilesA.end(), [&](const auto& tile) {
    const TileModel* partner =
        tileGroupB.getTileWithGroupLeaderRelativeCoords(tile->localCoords().plus(fromAToB));
    return partner && partner->letter() == tile->letter();
  });
}

}  // namespace tarso
