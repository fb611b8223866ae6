/*
 * Cuts a jigsaw by a ready template if its bounds are a square of a suitable size, and otherwise,
 * or without tiles, leaves it to the random slicer.
 */
#include "game/builders/SlicerJigsaw.h"

#include "algorithms/SolidSlicer.h"
#include "game/JigsawSizes.h"
#include "game/models/TileBounds.h"

namespace tarso {

CellSets SlicerJigsaw::getFastSlicing(int pieceSize, const Tiles& tiles,
                                      int forceSlicingRotations) {
  const auto bounds =
      boundsOf(tiles, [](const TileModel& tile) { return tile.stageCoordsWithoutModifiers(); });
  if (!bounds || bounds->width != bounds->height || !hasJigsawTemplates(bounds->height)) {
    return Slicer::getRandomGeneratedSlicing(pieceSize, tiles, false);
  }
  CellSets slicing;
  // Template cells count from (0, 0): on a board that begins at row 3, column 2, the template's
  // cell (1, 1) becomes (4, 3).
  const Coords topLeft(bounds->y, bounds->x);
  const Slicing byTemplate = SolidSlicer::getTemplateSlicing(bounds->height, forceSlicingRotations);
  for (const auto& piece : byTemplate.getPieces()) {
    std::vector<Coords>& cells = slicing.emplace_back();
    for (const auto& tile : piece->getTiles()) {
      cells.push_back(topLeft.plus({tile->getRow(), tile->getCol()}));
    }
  }
  return slicing;
}

}  // namespace tarso
