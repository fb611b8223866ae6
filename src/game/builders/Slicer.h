#pragma once

#include <vector>

#include "game/Coords.h"
#include "game/models/TileModel.h"

namespace tarso {

/// How tiles are cut: for each piece the cells of its tiles. The first cell becomes the leader's.
using CellSets = std::vector<std::vector<Coords>>;

/// What the ways to cut have in common. They read only the tiles' letters and plain board cells.
struct Slicer {
  /// Grows connected pieces of at most `pieceSize` cells from random starts. Without `allowSingles`
  /// each single cell goes to the smallest piece beside it, which may make that one larger.
  static CellSets getRandomGeneratedSlicing(int pieceSize, const Tiles& tiles, bool allowSingles);
  static CellSets getRandomGeneratedSlicing(int pieceSize, std::vector<Coords> cells,
                                            bool allowSingles = true);
};

}  // namespace tarso
