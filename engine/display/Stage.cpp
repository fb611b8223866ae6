#include "engine/display/Stage.h"

#include <cmath>

#include "engine/display/RenderTexture.h"

namespace engine {

void Stage::init() {
  Sprite::init();
  stage_ = this;
  toldOnStage_ = true;
}

void Stage::setStageSize(double width, double height) {
  width_ = width;
  height_ = height;
}

void Stage::setViewport(const Rect& viewport) { viewport_ = viewport; }

Point Stage::toStage(Point pixels) const { return pixelMatrix().inverted().map(pixels); }

Point Stage::toPixels(Point point) const { return pixelMatrix().map(point); }

bool Stage::update() { return list_.update(*this, pixelMatrix(), viewport_); }

Bitmap Stage::capture() {
  RenderTexture picture(viewport_.width, viewport_.height);
  picture.draw(*this, Matrix::scaling(viewport_.width / width_, viewport_.height / height_));
  return picture.read().flattenedOn(WHITE);
}

Matrix Stage::pixelMatrix() const {
  return {viewport_.width / width_, 0, 0, viewport_.height / height_, viewport_.x, viewport_.y};
}

}  // namespace engine
