#include "engine/display/gestures/TapGesture.h"

#include "engine/display/Stage.h"

namespace engine {
namespace {

constexpr double LONGEST_TAP = 0.4;    // seconds from finger down to finger up
constexpr double LONGEST_PAUSE = 0.4;  // seconds between two taps
// In points of the stage:
constexpr double LARGEST_MOVEMENT = 8;   // of a finger within a tap
constexpr double LARGEST_DISTANCE = 25;  // from one tap to the next

}  // namespace

TapGesture::TapGesture(DisplayObject& target, int taps) : target_(&target), taps_(taps) {}

void TapGesture::init() {
  Object::init();
  life_ = share(target_);
  if (target_->stage())
    onAddedToStage();
  else
    target_->addedToStage.addOnce(this, &TapGesture::onAddedToStage);
}

void TapGesture::onAddedToStage() {
  stage_ = target_->stage();
  stage_->touches().changed.add(this, &TapGesture::onTouches);
}

void TapGesture::onTouches(const TouchEvent& event) {
  const auto keepAlive = life_.lock();
  if (!keepAlive) return;
  const auto all = event.touches(*target_);
  for (const auto& touch : all) {
    if (touch->phase == TouchPhase::Began) {
      began_ = touch->position;
      beganAt_ = touch->seconds;
      isTap_ = true;
    }
    if (all.size() > 1 || (touch->position - began_).length() > LARGEST_MOVEMENT) isTap_ = false;
    if (touch->phase == TouchPhase::Ended) onLifted(*touch);
    if (touch->phase == TouchPhase::Cancelled) reset();
  }
}

void TapGesture::onLifted(const Touch& touch) {
  if (!isTap_ || touch.seconds - beganAt_ > LONGEST_TAP) return reset();
  const bool follows = done_ > 0 && beganAt_ - lastAt_ <= LONGEST_PAUSE &&
                       (touch.position - last_).length() <= LARGEST_DISTANCE;
  done_ = follows ? done_ + 1 : 1;
  last_ = touch.position;
  lastAt_ = touch.seconds;
  if (done_ < taps_) return;
  reset();
  recognised.dispatch(touch.position);
}

}  // namespace engine
