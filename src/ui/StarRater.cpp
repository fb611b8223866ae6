#include "ui/StarRater.h"

#include <cmath>

#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "ui/StarRaterStar.h"

namespace tarso {

using engine::TouchPhase;

void StarRater::init() {
  Sprite::init();
  for (int i = 0; i < NUM_STARS; ++i) {
    stars_[i] = addChild(engine::make<StarRaterStar>());
    stars_[i]->setX(stars_[i]->width() / 2 + STAR_SPACING * i);
  }
  const engine::Rect row = bounds(nullptr);
  touchBoxWidth_ = row.width;
  touchBox_ = addChild(engine::make<engine::Quad>(row.width, row.height));
  touchBox_->setY(-row.height / 2);
  touchBox_->setAlpha(0);
  touchBox_->touched.add(this, &StarRater::onTouched);
  removedFromStage.add(this, &StarRater::destroy);
}

void StarRater::onTouched(engine::TouchEvent& event) {
  const auto touch = event.touch(*touchBox_);
  if (!touch) return;
  if (touch->phase == TouchPhase::Began) touchBoxLeft_ = touchBox_->toGlobal({0, 0}).x;
  if (touch->phase != TouchPhase::Began && touch->phase != TouchPhase::Moved) return;
  if (touchBoxLeft_) rateAt(touch->position.x - *touchBoxLeft_);
}

void StarRater::rateAt(double x) {
  const double share = std::min(std::max(x, 0.1) / touchBoxWidth_ / scaleX(), 1.0);
  const int before = value_;
  value_ = static_cast<int>(std::ceil(NUM_STARS * share));
  for (int i = 0; i < NUM_STARS; ++i) {
    i < value_ ? stars_[i]->turnOn() : stars_[i]->turnOff();
  }
  if (value_ != before) updated.dispatch();
}

}  // namespace tarso
