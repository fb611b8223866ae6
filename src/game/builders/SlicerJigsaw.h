#pragma once

#include "game/builders/Slicer.h"

namespace tarso {

struct SlicerJigsaw {
  /// Cuts a square by a template where there are any of its size, else at random into pieces of
  /// some `pieceSize` tiles. `forceSlicingRotations` turns the template by so many quarter turns
  /// and never mirrors it; -1 leaves both to chance.
  static CellSets getFastSlicing(int pieceSize, const Tiles& tiles, int forceSlicingRotations = -1);
};

}  // namespace tarso
