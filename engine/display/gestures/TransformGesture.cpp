#include "engine/display/gestures/TransformGesture.h"

#include <cmath>
#include <numbers>

#include "engine/display/Stage.h"

namespace engine {
namespace {

/// Pixels that fingers may move before it is a movement.
constexpr double SLOP = 10;

}  // namespace

TransformGesture::TransformGesture(DisplayObject& target) : target_(&target) {}

void TransformGesture::init() {
  Object::init();
  life_ = share(target_);
  if (target_->stage())
    onAddedToStage();
  else
    target_->addedToStage.addOnce(this, &TransformGesture::onAddedToStage);
}

void TransformGesture::onAddedToStage() {
  stage_ = target_->stage();
  stage_->touches().changed.add(this, &TransformGesture::onTouches);
}

void TransformGesture::reset() {
  last_ = {};
  if (!underWay_) return;
  underWay_ = false;
  cancelled.dispatch(*this);
}

TransformGesture::Fingers TransformGesture::fingersIn(const TouchEvent& event) const {
  Fingers fingers;
  Point places[2];
  for (const auto& touch : event.touches(*target_)) {
    if (!touch->isOver() && fingers.count < 2) {
      places[fingers.count++] = stage_->toPixels(touch->position);
    }
  }
  fingers.middle = fingers.count == 2 ? (places[0] + places[1]) * 0.5 : places[0];
  if (fingers.count == 2) fingers.spread = places[1] - places[0];
  return fingers;
}

void TransformGesture::onTouches(const TouchEvent& event) {
  const auto keepAlive = life_.lock();
  if (!keepAlive) return;
  if (event.touch(*target_, TouchPhase::Cancelled)) return reset();
  const Fingers fingers = fingersIn(event);
  if (fingers.count == 0) {
    const bool wasUnderWay = underWay_;
    last_ = {};
    underWay_ = false;
    if (wasUnderWay) ended.dispatch(*this);
  } else if (fingers.count != last_.count) {
    last_ = fingers;  // a finger more or less moves nothing by itself
  } else {
    follow(fingers);
  }
}

void TransformGesture::follow(const Fingers& fingers) {
  const Point moved = fingers.middle - last_.middle;
  const double before = last_.spread.length(), now = fingers.spread.length();
  if (!underWay_) {
    if (moved.length() < SLOP && std::abs(now - before) < SLOP) return;
    underWay_ = true;
    last_ = fingers;
    location_ = fingers.middle;
    offset_ = {};
    scale_ = 1;
    rotation_ = 0;
    began.dispatch(*this);
    return;
  }
  if (moved == Point{} && fingers.spread == last_.spread) return;
  location_ = fingers.middle;
  offset_ = moved;
  scale_ = before > 0 ? now / before : 1;
  const double turned =
      std::atan2(fingers.spread.y, fingers.spread.x) - std::atan2(last_.spread.y, last_.spread.x);
  rotation_ = std::remainder(turned, 2 * std::numbers::pi);
  last_ = fingers;
  changed.dispatch(*this);
}

}  // namespace engine
