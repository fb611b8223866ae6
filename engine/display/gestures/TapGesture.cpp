#include "engine/display/gestures/TapGesture.h"

#include "engine/display/Stage.h"

namespace engine {
namespace {

constexpr double LONGEST_TAP = 0.4;      // seconds from finger down to finger up
constexpr double LONGEST_PAUSE = 0.4;    // seconds between two taps
constexpr double LARGEST_MOVEMENT = 30;  // pixels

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
  if (all.size() > 1) single_ = false;
  for (const auto& touch : all) {
    if (touch->phase == TouchPhase::Began && all.size() == 1) {
      single_ = true;
      began_ = touch->position;
      beganAt_ = touch->seconds;
    } else if (touch->phase == TouchPhase::Ended) {
      onLifted(*touch);
    } else if (touch->phase == TouchPhase::Cancelled) {
      done_ = 0;
    }
  }
}

void TapGesture::onLifted(const Touch& touch) {
  const double reach = LARGEST_MOVEMENT / stage_->pixelsAPoint();
  const bool isTap = single_ && touch.seconds - beganAt_ <= LONGEST_TAP &&
                     (touch.position - began_).length() <= reach;
  if (!isTap) {
    done_ = 0;
    return;
  }
  const bool follows = done_ > 0 && beganAt_ - lastAt_ <= LONGEST_PAUSE &&
                       (touch.position - last_).length() <= reach;
  done_ = follows ? done_ + 1 : 1;
  last_ = touch.position;
  lastAt_ = touch.seconds;
  if (done_ < taps_) return;
  done_ = 0;
  recognised.dispatch(touch.position);
}

}  // namespace engine
