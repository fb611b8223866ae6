#include "engine/display/gestures/TransformGesture.h"

#include <cmath>
#include <numbers>

#include "engine/display/Stage.h"
#include "engine/display/WheelEvent.h"

namespace engine {
namespace {

/// Pixels that fingers may move before it is a movement.
constexpr double SLOP = 10;

// Of the wheel, as logarithms of the scale: ten notches make things four times as large.
constexpr double ZOOM_OF_A_NOTCH = 0.14;
constexpr double SMALLEST_ZOOM = 0.004;
constexpr double SHARE_OF_A_STEP = 0.25;

}  // namespace

TransformGesture::TransformGesture(DisplayObject& target) : target_(&target) {}

void TransformGesture::init() {
  Object::init();
  life_ = share(target_);
  target_->wheeled.add(this, &TransformGesture::onWheel);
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
  wheelLeft_ = 0;
  if (underWay_) finish(cancelled);
}

void TransformGesture::begin(Point location) {
  underWay_ = true;
  location_ = location;
  began.dispatch(*this);
}

void TransformGesture::finish(Signal<const TransformGesture&>& signal) {
  underWay_ = false;
  offset_ = {};
  scale_ = 1;
  rotation_ = 0;
  signal.dispatch(*this);
}

TransformGesture::Fingers TransformGesture::fingersIn(const TouchEvent& event) const {
  Fingers fingers;
  Point places[2];
  for (const auto& touch : event.touches(*target_)) {
    if (touch->isOver() || fingers.count == 2) continue;
    fingers.numbers[fingers.count] = touch->finger;
    places[fingers.count++] = stage_->toPixels(touch->position);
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
  const bool areTheSame = fingers.count == last_.count && fingers.numbers == last_.numbers;
  if (areTheSame && fingers.count > 0) return follow(fingers);
  last_ = fingers;  // another finger moves nothing by itself
  if (fingers.count == 0 && underWay_ && wheelLeft_ == 0) finish(ended);
}

void TransformGesture::follow(const Fingers& fingers) {
  wheeling_ = false;
  const Point moved = fingers.middle - last_.middle;
  const double before = last_.spread.length(), now = fingers.spread.length();
  if (!underWay_) {
    if (moved.length() < SLOP && std::abs(now - before) < SLOP) return;
    last_ = fingers;
    return begin(fingers.middle);
  }
  if (moved == Point{} && fingers.spread == last_.spread) return;
  location_ = fingers.middle;
  offset_ = moved;
  const bool areApart = before > 0 && now > 0;  // a corner of the window holds both in one place
  scale_ = areApart ? now / before : 1;
  const double turned =
      std::atan2(fingers.spread.y, fingers.spread.x) - std::atan2(last_.spread.y, last_.spread.x);
  rotation_ = std::remainder(turned, 2 * std::numbers::pi);
  last_ = fingers;
  changed.dispatch(*this);
}

void TransformGesture::onWheel(WheelEvent& event) {
  if (event.turnsUp == 0) return;
  event.isTaken = true;
  wheelPlace_ = stage_->toPixels(event.position);
  wheelLeft_ += event.turnsUp * ZOOM_OF_A_NOTCH;
  AnimationClock::stage().add(share(this));
}

void TransformGesture::advance(double) {
  const auto keepAlive = life_.lock();
  if (!keepAlive || wheelLeft_ == 0) return;
  wheeling_ = true;
  if (!underWay_) begin(wheelPlace_);
  const bool isLast = std::abs(wheelLeft_) < SMALLEST_ZOOM;
  const double part = isLast ? wheelLeft_ : wheelLeft_ * SHARE_OF_A_STEP;
  wheelLeft_ -= part;
  location_ = wheelPlace_;
  offset_ = {};
  scale_ = std::exp(part);
  rotation_ = 0;
  changed.dispatch(*this);
  if (wheelLeft_ == 0 && last_.count == 0 && underWay_) finish(ended);
}

}  // namespace engine
