#include "engine/display/Mesh.h"

namespace engine {

void Mesh::setColour(Colour colour) {
  if (colour == colour_) return;
  colour_ = colour;
  changed(PLACE);
}

void Mesh::setOpaque(bool opaque) {
  if (opaque == opaque_) return;
  opaque_ = opaque;
  changed(ORDER);
}

void Mesh::setMeshTexture(std::shared_ptr<Texture> texture) {
  const auto pixelsOf = [](const auto& held) { return held ? held->pixels() : nullptr; };
  const bool samePixels = pixelsOf(texture) == pixelsOf(texture_);
  texture_ = std::move(texture);
  changed(samePixels ? PLACE : ORDER);
}

void Mesh::setPatches(std::vector<Patch> patches) {
  const bool sameCount = patches.size() == patches_.size();
  patches_ = std::move(patches);
  boundsChanged();
  changed(sameCount ? PLACE : ORDER);
}

void Mesh::show(std::shared_ptr<Texture> texture, std::vector<Patch> patches, double pixelsAPoint) {
  texture_ = std::move(texture);
  patches_ = std::move(patches);
  sharpAt_ = pixelsAPoint;
}

Rect Mesh::boundsUnder(const Matrix& matrix) const { return matrix.mapBounds(ownArea()); }

DisplayObject* Mesh::hitInside(Point local) { return ownArea().contains(local) ? this : nullptr; }

Patch patchOver(const Rect& area, const Texture* texture) {
  const auto corner = [&](double across, double down) {
    const Point place = texture ? texture->pixelPlace(across, down) : Point{across, down};
    return PatchCorner{static_cast<float>(area.x + across * area.width),
                       static_cast<float>(area.y + down * area.height), static_cast<float>(place.x),
                       static_cast<float>(place.y)};
  };
  return {corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1)};
}

}  // namespace engine
