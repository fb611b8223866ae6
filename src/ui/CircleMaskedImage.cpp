#include "ui/CircleMaskedImage.h"

#include "engine/display/Image.h"
#include "engine/display/Mask.h"

namespace tarso {

namespace {
constexpr double PADDING_PERCENT = 0.02;  // of the width, on both sides together
}

CircleMaskedImage::CircleMaskedImage(std::shared_ptr<engine::Image> sourceImage)
    : image_(std::move(sourceImage)) {}

void CircleMaskedImage::init() {
  Sprite::init();
  const engine::Rect picture = image_->bounds(nullptr);
  image_->setMask(
      engine::Mask::circle(picture.centre(), picture.width * (1 - PADDING_PERCENT) / 2));
  addChild(image_);
}

}  // namespace tarso
