/*
 * Builds one mesh from the surfaces of a piece's tiles, joined where tiles are neighbours, and
 * unites their areas into the bounds that ownArea() reports.
 */
#include "game/views/PieceFlash.h"

#include <set>

#include "game/views/TileImages.h"
#include "game/views/TilePicture.h"

namespace tarso {

PieceFlash::PieceFlash(const TileViews& tileViews) {
  std::set<std::pair<double, double>> places;
  for (const auto& tileView : tileViews) places.emplace(tileView->x(), tileView->y());
  std::vector<engine::Patch> patches;
  for (const auto& [x, y] : places) {
    TileSurface surface;
    // Neighbours are found by exact coordinates, so tiles must lie precisely on the grid. In a
    // square of four, only the top left tile gets a corner.
    surface.right = places.contains({x + CELL_SIDE, y});
    surface.below = places.contains({x, y + CELL_SIDE});
    surface.corner =
        surface.right && surface.below && places.contains({x + CELL_SIDE, y + CELL_SIDE});
    for (engine::Rect area : surface.areas(TileView::PAD_FROM_GRID_NORMAL)) {
      area.x += x;
      area.y += y;
      area_ = area_.isEmpty() ? area : area_.unitedWith(area);
      patches.push_back(engine::patchOver(area, nullptr));
    }
  }
  setPatches(std::move(patches));
}

}  // namespace tarso
