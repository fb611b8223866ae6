/*
 * Translates between the board and the word slicing algorithm: tiles become a grid of letters, and
 * the pieces found in it become sets of cells.
 */
#include "game/builders/SlicerWord.h"

#include "algorithms/WordSlicer.h"
#include "game/models/TileBounds.h"

namespace tarso {
namespace {

// Exactly 100 tiles are still searched; 101 are cut at random.
constexpr int MOST_TILES_TO_SEARCH = 100;
constexpr int TIMEOUT_FINDING_HERRING_FREE_SLICING = 1500;
constexpr int TIMEOUT_FINDING_NEXT_BEST_SLICING = 1500;

}  // namespace

Layout SlicerWord::lettersOf(const Tiles& tiles) {
  const auto bounds =
      boundsOf(tiles, [](const TileModel& tile) { return tile.stageCoordsWithoutModifiers(); });
  if (!bounds) return Layout({});
  // The grid starts at cell (0, 0), not at the first tile: tiles in rows 2 to 4 give five rows,
  // the first two empty. Pieces found in it therefore need no shift back, but no tile may lie at a
  // negative row or column.
  Layout::Letters letters(bounds->y + bounds->height, bounds->x + bounds->width);
  for (const auto& tile : tiles) {
    const Coords& cell = tile->stageCoordsWithoutModifiers();
    letters.at(cell.row, cell.col) = tile->letter();
  }
  return Layout(std::move(letters));
}

CellSets SlicerWord::getRandomSlicing(int pieceSize, const Layout& letters, bool useIPS) {
  const WordSlicer slicer(letters);
  const bool bigPieces = pieceSize > 2;
  const Slicing slicing =
      letters.countTiles() > MOST_TILES_TO_SEARCH
          ? slicer.getRandomSlicing(bigPieces)
          : slicer.getHerringFreeSlicing(bigPieces, useIPS, TIMEOUT_FINDING_HERRING_FREE_SLICING,
                                         TIMEOUT_FINDING_NEXT_BEST_SLICING);
  CellSets cellSets;
  for (const auto& piece : slicing.getPieces()) {
    std::vector<Coords>& cells = cellSets.emplace_back();
    for (const auto& tile : piece->getTiles()) cells.emplace_back(tile->getRow(), tile->getCol());
  }
  return cellSets;
}

}  // namespace tarso
