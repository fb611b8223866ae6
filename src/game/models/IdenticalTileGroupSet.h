#pragma once

namespace tarso {

class TileGroup;

struct IdenticalTileGroupSet {
  /// The same letters in the same shape, as both lie in the answer: one can stand in for the other.
  static bool tileGroupsAreCongruent(const TileGroup& tileGroupA, const TileGroup& tileGroupB);
};

}  // namespace tarso
