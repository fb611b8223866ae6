#pragma once

#include "algorithms/Layout.h"
#include "game/builders/Slicer.h"

namespace tarso {

struct SlicerWord {
  /// Looks for a cut whose pieces spell no false solution, and blocks for up to three seconds while
  /// it does; above 100 tiles it cuts at random. Pieces are small up to size 2 and big above it.
  /// With `useIPS`, identical pieces in each other's places are no false solution.
  ///
  /// A letter that belongs to no word is in no piece. Throws for a word of more than 42 letters.
  static CellSets getRandomSlicing(int pieceSize, const Layout& letters, bool useIPS = false);
  /// For that one: the slicing algorithms count from cell (0, 0), as the board does.
  static Layout lettersOf(const Tiles& tiles);

  /// Cuts at random, whatever the letters.
  static CellSets getFastSlicing(int pieceSize, const Tiles& tiles) {
    return Slicer::getRandomGeneratedSlicing(pieceSize, tiles, true);
  }
};

}  // namespace tarso
