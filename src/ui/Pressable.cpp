#include "ui/Pressable.h"

#include <utility>

#include "engine/display/DisplayObject.h"
#include "engine/display/Touch.h"
#include "engine/movies/Movie.h"
#include "particles/Filters.h"

namespace tarso {

Pressable::Pressable(const std::shared_ptr<engine::DisplayObject>& display,
                     RolloverType rolloverType, double restingAlpha)
    : display_(display), rolloverType_(rolloverType), restingAlpha_(restingAlpha) {}

void Pressable::killHandlers() {
  pressed.removeAll();
  released.removeAll();
}

void Pressable::enable() {
  enabled_ = true;
  end();
}

void Pressable::disable() {
  enabled_ = false;
  end();
}

void Pressable::prepareDisplay() {
  const auto object = display();
  if (rolloverType_ == HITTER) object->setAlpha(0);
  if (rolloverType_ == ALPHA_ON) object->setAlpha(restingAlpha_);
  if (rolloverType_ == TIMELINE) static_cast<engine::Movie&>(*object).stop();
}

void Pressable::centrePivot() {
  const auto object = display();
  const engine::Rect area = object->bounds(nullptr);
  object->setPivot(area.width / 2, area.height / 2);
}

void Pressable::follow(engine::TouchEvent& event, const engine::DisplayObject& area) {
  for (const auto& touch : event.touches(area)) {
    if (touch->phase == engine::TouchPhase::Began) {
      const engine::DisplayObject& stage = *touch->path.back();
      if (!firstFingerOnly || touch == event.touch(stage)) begin();
    }
    if (touch->phase == engine::TouchPhase::Cancelled) end();
    if (touch->phase != engine::TouchPhase::Ended || !end()) continue;
    released.dispatch();
    if (limitPropogation) event.stopPropagation();
  }
}

void Pressable::begin() {
  if (!enabled_) return;
  down_ = true;
  showPress(true);
  pressed.dispatch();
}

bool Pressable::end() {
  if (!std::exchange(down_, false)) return false;
  showPress(false);
  return true;
}

void Pressable::showPress(bool isPressed) {
  const auto object = display();
  if (!object) return;
  if (rolloverType_ == PRESS_IN || rolloverType_ == PRESS_IN_AND_LIGHTEN) shrink(isPressed);
  if (rolloverType_ == LIGHTEN || rolloverType_ == PRESS_IN_AND_LIGHTEN) {
    object->setFilter(isPressed ? Filters::createPressed() : nullptr);
  }
  if (rolloverType_ == ALPHA_ON) object->setAlpha(isPressed ? 1 : restingAlpha_);
  if (rolloverType_ == TIMELINE) {
    static_cast<engine::Movie&>(*object).goTo(isPressed ? "press" : "normal");
  }
}

/// From the scale that the object has, which pictures stretched to a size need to keep. A second
/// finger shrinks it no further.
void Pressable::shrink(bool isPressed) {
  if (std::exchange(shrunk_, isPressed) == isPressed) return;
  const auto object = display();
  if (isPressed) {
    scaleX_ = object->scaleX();
    scaleY_ = object->scaleY();
  }
  const double share = isPressed ? PRESS_SCALE : 1;
  object->setScaleX(scaleX_ * share);
  object->setScaleY(scaleY_ * share);
}

}  // namespace tarso
