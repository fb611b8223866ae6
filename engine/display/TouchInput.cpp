#include "engine/display/TouchInput.h"

#include <algorithm>
#include <utility>

#include "engine/display/Stage.h"

namespace engine {

namespace {
// From one beginning to the next. No finger is faster than this, but another one and a script are.
constexpr double FASTEST_TAP_SECONDS = 0.06;
constexpr double DOUBLE_TAP_SECONDS = 0.3;
constexpr double DOUBLE_TAP_DISTANCE = 15;
}  // namespace

TouchInput::~TouchInput() {
  // Fingers that are still down must not keep what they touch.
  for (const auto& touch : touches_) touch->path.clear();
}

void TouchInput::began(int finger, Point position) {
  news_.push_back({finger, TouchPhase::Began, position});
}

void TouchInput::moved(int finger, Point position) {
  // Only the last of several moves in a row can be seen.
  if (!news_.empty() && news_.back().finger == finger && news_.back().phase == TouchPhase::Moved) {
    news_.back().position = position;
  } else {
    news_.push_back({finger, TouchPhase::Moved, position});
  }
}

void TouchInput::ended(int finger, Point position) {
  news_.push_back({finger, TouchPhase::Ended, position});
}

void TouchInput::cancelAll() {
  news_.clear();
  wheels_.clear();
  for (const auto& touch : touches_) {
    touch->phase = TouchPhase::Cancelled;
    updated_.push_back(touch);
  }
  tell();
}

void TouchInput::deliver(double seconds) {
  while (!news_.empty()) {
    const News next = news_.front();
    // One event holds one phase of each finger.
    const bool isTaken = std::any_of(updated_.begin(), updated_.end(), [&](const auto& touch) {
      return touch->finger == next.finger;
    });
    if (isTaken) {
      tell();
      continue;
    }
    news_.pop_front();
    apply(next, seconds);
  }
  tell();
  for (WheelEvent& event : std::exchange(wheels_, {})) tell(event);
}

void TouchInput::tell(WheelEvent& event) {
  DisplayObject* object = stage_.hitTest(event.position);
  while (object && !event.isTaken) {
    const auto keepAlive = object->shared_from_this();
    object->wheeled.dispatchGuarded(event);
    object = object->parent();
  }
}

bool TouchInput::hits(Point position) const {
  const DisplayObject* hit = stage_.hitTest(position);
  return hit && hit != &stage_;
}

std::shared_ptr<Touch> TouchInput::touchOf(int finger) const {
  for (const auto& touch : touches_) {
    if (touch->finger == finger) return touch;
  }
  return nullptr;
}

bool TouchInput::isMeantForWhatWasThere(const News& news, double seconds) const {
  if (!last_) return false;
  const double gap = seconds - last_->seconds;
  if (gap < FASTEST_TAP_SECONDS || gap > DOUBLE_TAP_SECONDS) return false;
  if ((news.position - last_->position).length() > DOUBLE_TAP_DISTANCE) return false;
  const auto target = last_->target.lock();
  if (!target) return true;
  // A button may show other pictures after a press, and is still the same one.
  const DisplayObject* object = stage_.hitTest(last_->position);
  while (object && object != target.get() && object != target->parent()) object = object->parent();
  return !object;
}

void TouchInput::apply(const News& news, double seconds) {
  std::shared_ptr<Touch> touch = touchOf(news.finger);
  if (news.phase == TouchPhase::Began) {
    if (touch) {
      touch->phase = TouchPhase::Cancelled;
      updated_.push_back(touch);
      tell();
    }
    if (isMeantForWhatWasThere(news, seconds)) return;
    touch = std::make_shared<Touch>();
    touch->finger = news.finger;
    touch->position = news.position;
    DisplayObject* target = stage_.hitTest(news.position);
    for (DisplayObject* object = target ? target : &stage_; object; object = object->parent()) {
      // The stage holds its touches, so they must not hold it.
      const bool isStage = object == &stage_;
      touch->path.push_back(isStage
                                ? std::shared_ptr<DisplayObject>(std::shared_ptr<void>(), object)
                                : share(object));
    }
    touches_.push_back(touch);
    const bool hasHit = touch->path.size() > 1;
    if (hasHit) last_ = {news.position, seconds, touch->target()};
  } else if (!touch) {
    return;
  }
  // Strokes over a list may follow each other as quickly as two taps.
  if (last_ && (news.position - last_->position).length() > DOUBLE_TAP_DISTANCE) last_.reset();
  touch->previous = touch->position;
  touch->position = news.position;
  touch->phase = news.phase;
  touch->seconds = seconds;
  updated_.push_back(touch);
}

void TouchInput::tell() {
  if (updated_.empty()) return;
  const auto updated = std::move(updated_);
  updated_.clear();
  for (const auto& touch : touches_) {
    if (std::find(updated.begin(), updated.end(), touch) == updated.end()) {
      touch->phase = TouchPhase::Stationary;
    }
  }
  std::vector<TouchPhase> phases;
  for (const auto& touch : updated) phases.push_back(touch->phase);
  TouchEvent event(touches_);
  std::erase_if(touches_, [](const auto& touch) { return touch->isOver(); });
  changed.dispatchGuarded(event);
  for (std::size_t i = 0; i < updated.size(); ++i) {
    // Whoever has all touches cancelled meanwhile has had everyone told of it.
    if (updated[i]->phase == phases[i]) tell(*updated[i], event);
  }
  for (const auto& touch : updated) {
    if (touch->isOver()) touch->path.clear();
  }
}

void TouchInput::tell(const Touch& touch, TouchEvent& event) {
  event.stopped_ = false;
  const auto path = touch.path;
  const TouchPhase phase = touch.phase;
  for (const auto& object : path) {
    const bool isTold =
        std::find(event.told_.begin(), event.told_.end(), object.get()) != event.told_.end();
    if (isTold) continue;
    event.told_.push_back(object.get());
    object->touched.dispatchGuarded(event);
    if (event.stopped_ || touch.phase != phase) return;
  }
}

}  // namespace engine
