#include "engine/display/Image.h"

#include <cmath>

#include "engine/base/Error.h"

namespace engine {

Image::Image(std::shared_ptr<Texture> texture) {
  if (!texture) throw Error("an image needs a texture");
  area_ = {0, 0, texture->width(), texture->height()};
  setMeshTexture(std::move(texture));
}

void Image::init() {
  Mesh::init();
  layOut();
}

void Image::setNineSlice(const Rect& middle) {
  slice_ = middle;
  layOut();
}

void Image::setTiled(double areaWidth, double areaHeight, double cellWidth, double cellHeight) {
  area_ = {0, 0, areaWidth, areaHeight};
  cell_ = {cellWidth, cellHeight};
  layOut();
}

double Image::width() const { return slice_ ? area_.width * std::abs(scaleX()) : Mesh::width(); }

double Image::height() const { return slice_ ? area_.height * std::abs(scaleY()) : Mesh::height(); }

void Image::setWidth(double width) {
  if (!slice_) return Mesh::setWidth(width);
  area_.width = insideWidth(width);
  layOut();
}

void Image::setHeight(double height) {
  if (!slice_) return Mesh::setHeight(height);
  area_.height = insideHeight(height);
  layOut();
}

void Image::layOut() {
  if (slice_)
    layOutSlices();
  else if (cell_.x > 0 && cell_.y > 0)
    layOutTiles();
  else
    setPatches({patchOver(area_, texture().get())});
}

void Image::layOutSlices() {
  const Texture& whole = *texture();
  const Rect& middle = *slice_;
  const double rightEdge = whole.width() - middle.right(),
               lowEdge = whole.height() - middle.bottom();
  // A box smaller than its corners shrinks them rather than letting them cross.
  const double narrow = std::min(1.0, area_.width / std::max(1e-9, middle.x + rightEdge));
  const double low = std::min(1.0, area_.height / std::max(1e-9, middle.y + lowEdge));
  const double fromX[] = {0, middle.x, middle.right(), whole.width()};
  const double fromY[] = {0, middle.y, middle.bottom(), whole.height()};
  const double toX[] = {0, middle.x * narrow, area_.width - rightEdge * narrow, area_.width};
  const double toY[] = {0, middle.y * low, area_.height - lowEdge * low, area_.height};
  std::vector<Patch> patches;
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      const auto part =
          whole.part(Rect::fromEdges(fromX[column], fromY[row], fromX[column + 1], fromY[row + 1]));
      patches.push_back(patchOver(
          Rect::fromEdges(toX[column], toY[row], toX[column + 1], toY[row + 1]), part.get()));
    }
  }
  setPatches(std::move(patches));
}

void Image::layOutTiles() {
  const Texture& tile = *texture();
  std::vector<Patch> patches;
  for (double y = 0; y < area_.height; y += cell_.y) {
    for (double x = 0; x < area_.width; x += cell_.x) {
      const double width = std::min(cell_.x, area_.width - x);
      const double height = std::min(cell_.y, area_.height - y);
      const auto part =
          tile.part({0, 0, tile.width() * width / cell_.x, tile.height() * height / cell_.y});
      patches.push_back(patchOver({x, y, width, height}, part.get()));
    }
  }
  setPatches(std::move(patches));
}

}  // namespace engine
