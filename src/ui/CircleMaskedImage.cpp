#include "ui/CircleMaskedImage.h"

#include <cmath>

#include "engine/display/Image.h"
#include "engine/display/Mask.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {
constexpr double PADDING_PERCENT = 0.02;  // of the width, on both sides together
}

CircleMaskedImage::CircleMaskedImage(std::shared_ptr<engine::Image> sourceImage)
    : image_(std::move(sourceImage)) {}

void CircleMaskedImage::init() {
  Sprite::init();
  const engine::Rect picture = image_->bounds(nullptr);
  const double margin = PADDING_PERCENT / 2;
  const double radius =
      std::floor(NumberUtils::wholeIfNearly(picture.width * (1 - PADDING_PERCENT) / 2));
  image_->setMask(engine::Mask::circle(
      {radius + margin * picture.width, radius + margin * picture.height}, radius));
  addChild(image_);
}

}  // namespace tarso
