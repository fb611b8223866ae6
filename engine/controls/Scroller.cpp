#include "engine/controls/Scroller.h"

#include <algorithm>
#include <cmath>

#include "engine/display/WheelEvent.h"

namespace engine {
namespace {

/// Points that a finger moves along the list before the content follows it.
constexpr double HOLD = 6;

/// The part of a drag, in seconds, that counts for its speed.
constexpr double RECENT = 0.1;

/// A moving finger is lifted up to this much later than it last moved.
constexpr double LIFTING = 0.02;

/// Points that a notch of the wheel moves the content.
constexpr double WAY_OF_A_NOTCH = 60;

/// Content pulled beyond an end stands nearer to it than the finger would have it.
double held(double offset, double lowest) {
  const double inside = std::clamp(offset, lowest, 0.0);
  return inside + (offset - inside) * SHARE_BEYOND_ENDS;
}

double unheld(double offset, double lowest) {
  const double inside = std::clamp(offset, lowest, 0.0);
  return inside + (offset - inside) / SHARE_BEYOND_ENDS;
}

}  // namespace

Scroller::Scroller(std::shared_ptr<DisplayObject> content, Orientation orientation)
    : content_(std::move(content)), orientation_(orientation) {}

void Scroller::init() {
  Object::init();
  content_->wheeled.add(this, &Scroller::onWheel);
}

double Scroller::range() const {
  const double length =
      orientation_ == Orientation::Vertical ? content_->height() : content_->width();
  return std::max(0.0, length - window_);
}

double Scroller::offset() const { return along(content_->position()); }

void Scroller::setOffset(double offset) {
  orientation_ == Orientation::Vertical ? content_->setY(offset) : content_->setX(offset);
}

void Scroller::setBounds(double width, double height) {
  const double window = orientation_ == Orientation::Vertical ? height : width;
  if (window == window_) return;
  const double before = range();
  window_ = window;
  const double share = before > 0 ? std::clamp(-offset() / before, 0.0, 1.0) : 0;
  const double wanted = -share * range();
  if (offset() != wanted) start(std::make_shared<EasedMotion>(offset(), wanted, seconds_, easing_));
}

void Scroller::settle() {
  if (touching_) return;
  if (motion_)
    mustSettle_ = true;
  else
    letGo();
}

void Scroller::setEasing(double seconds, Easing easing) {
  seconds_ = seconds;
  easing_ = easing;
}

void Scroller::drag(Point touch) {
  touch_ = touch;
  const double now = AnimationClock::stage().seconds(), place = along(touch);
  if (!touching_) {
    touching_ = true;
    holdPassed_ = false;
    motion_.reset();
    touchedAt_ = place;
    startOffset_ = unheld(offset(), -range());
    trace_ = {{now, place}};
    down.dispatch();
    return;
  }
  trace_.push_back({now, place});
  while (trace_.front().seconds < now - RECENT) trace_.pop_front();
  if (!holdPassed_ && std::abs(place - touchedAt_) < HOLD) return;
  holdPassed_ = true;
  setOffset(held(startOffset_ + place - touchedAt_, -range()));
  moved.dispatch();
}

double Scroller::speed() const {
  const double now = AnimationClock::stage().seconds();
  const auto first = std::find_if(trace_.begin(), trace_.end(), [now](const Trace& trace) {
    return trace.seconds >= now - RECENT;
  });
  if (!holdPassed_ || first == trace_.end()) return 0;
  const Trace& last = trace_.back();
  const double rest = std::max(0.0, now - last.seconds - LIFTING);
  const double seconds = last.seconds - first->seconds + rest;
  return seconds > 0 ? (last.place - first->place) / seconds : 0;
}

void Scroller::fling() {
  const auto keepAlive = shared_from_this();
  up.dispatch();
  const double lowest = -range();
  start(std::make_shared<GlideMotion>(offset(), speed(), lowest, 0, seconds_, easing_));
}

void Scroller::throwTo(double offset, double lowestSpeed, double highestSpeed) {
  const double towards = offset < this->offset() ? -speed() : speed();
  glideTo(offset, std::clamp(towards, lowestSpeed, highestSpeed));
}

void Scroller::glideTo(double offset, double speed) {
  start(std::make_shared<ThrowMotion>(this->offset(), offset, speed));
}

void Scroller::letGo() {
  const double inside = std::clamp(offset(), -range(), 0.0);
  readyForTouch();
  if (offset() != inside) start(std::make_shared<EasedMotion>(offset(), inside, seconds_, easing_));
}

void Scroller::jumpTo(double offset) {
  readyForTouch();
  motion_.reset();
  setOffset(offset);
}

void Scroller::start(std::shared_ptr<ScrollMotion> motion) {
  readyForTouch();
  mustSettle_ = false;
  wheelTarget_.reset();
  motion_ = std::move(motion);
  AnimationClock::stage().add(share(this));
}

void Scroller::advance(double seconds) {
  const auto motion = motion_;  // listeners may start another
  if (!motion) return;
  setOffset(motion->move(seconds));
  updated.dispatch();
  if (!motion->hasEnded() || motion != motion_) return;
  motion_.reset();
  if (mustSettle_) letGo();
  if (!motion_) completed.dispatch();
}

void Scroller::onWheel(WheelEvent& event) {
  const bool isVertical = orientation_ == Orientation::Vertical;
  const double turns = isVertical || event.turnsAcross == 0 ? event.turnsUp : -event.turnsAcross;
  if (turns == 0 || range() == 0) return;
  event.isTaken = true;
  if (touching_) return;
  const double from = wheelTarget_.value_or(offset());
  const double target = std::clamp(from + turns * WAY_OF_A_NOTCH, -range(), 0.0);
  start(std::make_shared<EasedMotion>(offset(), target, seconds_, easing_));
  wheelTarget_ = target;
}

}  // namespace engine
