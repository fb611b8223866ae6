#pragma once

#include <vector>

#include "algorithms/Piece.h"
#include "game/models/TileGroup.h"
#include "gameeditor/Herring.h"

namespace tarso {

/// Looks for false solutions of a crossword that lies solved on the board.
struct HerringFinder {
  /// The heaviest first. With `useIPS`, pieces in the places of identical ones don't count: in play
  /// they are right there.
  static std::vector<Herring> getHerrings(const TileGroups& tileGroups, bool useIPS = false);

  static Piece::Ptr getPieceFromTileGroup(const TileGroup& tileGroup);
};

}  // namespace tarso
