/*
 * Draws a tile's share of a picture as one or two rectangles of a mesh. TileSurface works out the
 * rectangles from the gaps that are closed, and layOut() cuts the matching parts from the texture,
 * once at init and again when cover() brings a different surface.
 */
#include "game/views/TilePicture.h"

#include "game/views/TileImages.h"

namespace tarso {

std::vector<engine::Rect> TileSurface::areas(double padFromGrid) const {
  const double gap = 2 * padFromGrid, side = CELL_SIDE - gap;
  // With a pad of 1 in a cell of 32 the square runs from 1 to 31. A closed right gap takes it to
  // 33, where the next tile's own square begins.
  std::vector<engine::Rect> areas = {{padFromGrid, padFromGrid, side + (right ? gap : 0), side}};
  // The corner belongs to the strip below, so without `below` it adds nothing.
  if (below) areas.push_back({padFromGrid, padFromGrid + side, side + (corner ? gap : 0), gap});
  return areas;
}

TilePicture::TilePicture(std::shared_ptr<engine::Texture> cell, double padFromGrid)
    : padFromGrid_(padFromGrid) {
  setMeshTexture(std::move(cell));
}

void TilePicture::init() {
  Mesh::init();
  layOut();
}

void TilePicture::cover(const TileSurface& surface) {
  if (surface == surface_) return;
  surface_ = surface;
  layOut();
}

void TilePicture::layOut() {
  // Pixels to a point, taken from the width for both directions: the cell's texture has to be
  // square.
  const double scale = texture()->width() / CELL_SIDE;
  std::vector<engine::Patch> patches;
  for (const engine::Rect& area : surface_.areas(padFromGrid_)) {
    const auto part =
        texture()->part({area.x * scale, area.y * scale, area.width * scale, area.height * scale});
    patches.push_back(engine::patchOver(area, part.get()));
  }
  setPatches(std::move(patches));
}

engine::Rect TilePicture::ownArea() const {
  // Closed gaps do not count here, so the area stays the same whatever the tile covers.
  const double side = CELL_SIDE - 2 * padFromGrid_;
  return {padFromGrid_, padFromGrid_, side, side};
}

}  // namespace tarso
