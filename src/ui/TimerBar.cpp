#include "ui/TimerBar.h"

#include <algorithm>

#include "engine/motion/AnimationClock.h"

namespace tarso {
namespace {

constexpr double SHARE_OF_THE_WAY = 0.5;  // in a frame

// Portions between which green gives way to red.
constexpr double ALL_GREEN = 0.7;
constexpr double ALL_RED = 0.3;

}  // namespace

TimerBar::TimerBar(double portionFull, double spaceToLeaveInTheMiddle)
    : portionFull_(portionFull), middle_(spaceToLeaveInTheMiddle) {}

void TimerBar::init() {
  Sprite::init();
  addLayer(0)->setAlpha(0.1);
  red_ = addLayer(RED);
  green_ = addLayer(GREEN);
  engine::AnimationClock::stage().frame.add(this, &TimerBar::onFrame);
}

std::shared_ptr<engine::Quad> TimerBar::addLayer(engine::Colour colour) {
  auto layer = addChild(engine::make<engine::Quad>(WIDTH, HEIGHT, colour));
  layer->setPivot(WIDTH / 2, 0);
  return layer;
}

void TimerBar::setPortionFull(double portion) { portionFull_ = std::max(portion, 0.0); }

void TimerBar::onFrame() {
  const double width = middle_ + portionFull_ * (WIDTH - middle_);
  const double greenness = std::clamp((portionFull_ - ALL_RED) / (ALL_GREEN - ALL_RED), 0.0, 1.0);
  shownWidth_ += (width - shownWidth_) * SHARE_OF_THE_WAY;
  red_->setWidth(shownWidth_);
  green_->setWidth(shownWidth_);
  green_->setAlpha(green_->alpha() + (greenness - green_->alpha()) * SHARE_OF_THE_WAY);
}

}  // namespace tarso
