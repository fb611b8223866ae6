#include "bench/frame/PlainScene.h"

#include "bench/frame/Scene.h"

namespace bench {

using namespace engine;

PlainScene::PlainScene(std::shared_ptr<GpuTexture> atlas) : atlas_(std::move(atlas)) {
  vertices_.resize(4 * (1 + PIECES * TILES * 3 + LETTERS));
  next_ = vertices_.data();
  add({}, background(), {0, 0});
  for (int i = 0; i < PIECES; ++i) {
    firstOfPiece_.push_back(static_cast<std::size_t>(next_ - vertices_.data()));
    addPiece(i, 0);
  }
  for (int k = 0; k < LETTERS; ++k) add({}, textLetter(11 * k % 26), letterPlace(k));
}

void PlainScene::add(const Matrix& matrix, const Rect& picture, Point place) {
  for (int corner = 0; corner < 4; ++corner) {
    const Point inside = {corner % 2 ? picture.width : 0, corner / 2 ? picture.height : 0};
    const Point at = matrix.map(place + inside);
    *next_++ = {static_cast<float>(at.x), static_cast<float>(at.y),
                static_cast<float>((picture.x + inside.x) / atlas_->width()),
                static_cast<float>((picture.y + inside.y) / atlas_->height()), 0xFFFFFFFF};
  }
}

void PlainScene::addPiece(int piece, int frame) {
  const Placement place = placementOf(piece, frame);
  const Matrix matrix = Matrix::scaling(place.scale, place.scale)
                            .then(Matrix::rotation(place.rotation))
                            .then(Matrix::translation(place.x, place.y));
  for (int j = 0; j < TILES; ++j) {
    const Point corner = tileCorner(j);
    add(matrix, tileBody(piece % 6), corner);
    add(matrix, borderStrip(), corner + Point{6, 50});
    add(matrix, tileLetter(letterOfTile(piece, j)), corner + Point{10, 6});
  }
}

void PlainScene::draw(int frame) {
  for (int i = 0; i < PIECES; ++i) {
    if (!movesEveryFrame(i)) continue;
    next_ = vertices_.data() + firstOfPiece_[i];
    addPiece(i, frame);
  }
  GraphicsDevice& device = GraphicsDevice::instance();
  device.upload(vertices_);
  DrawCall call;
  call.texture = atlas_;
  call.quadCount = vertices_.size() / 4;
  device.draw(call);
}

}  // namespace bench
