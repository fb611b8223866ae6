#pragma once

#include <vector>

#include "engine/geometry/Point.h"
#include "engine/motion/AnimationClock.h"
#include "engine/motion/Easing.h"
#include "engine/motion/Property.h"

namespace engine {

/// Steps of 1/60 s add up to a little less or more than what was asked for.
constexpr double CLOCK_TOLERANCE = 1e-6;

/// Moves properties of one object to new values.
///
///     tween(card_, 0.3).to(Y, 40).to(ALPHA, 1).delay(0.1).ease(ease::strongOut).onEnd(this,
///     &A::show);
///
/// Values begin where they are when the delay is over. Several tweens may move one object; a new
/// one stops none. An object that nobody else holds any more is no longer moved, and no end is
/// told.
class Tween : public Object, public Animated {
 public:
  Tween(const std::shared_ptr<Object>& target, double seconds);

  Tween& to(const Property& property, double value);
  /// On a smooth way through all the points, the last of which is the end.
  Tween& through(const Property& x, const Property& y, std::vector<Point> points);
  Tween& ease(Easing easing);
  Tween& delay(double seconds);

  /// Each takes a method or lambda after its owner, or a lambda alone.
  template <class... Listener>
  Tween& onStart(Listener&&... listener) {
    start_ = Callback<>(std::forward<Listener>(listener)...);
    return *this;
  }
  template <class... Listener>
  Tween& onStep(Listener&&... listener) {
    step_ = Callback<>(std::forward<Listener>(listener)...);
    return *this;
  }
  template <class... Listener>
  Tween& onEnd(Listener&&... listener) {
    end_ = Callback<>(std::forward<Listener>(listener)...);
    return *this;
  }

  void cancel() { ended_ = true; }
  bool moves(const Object* target) const { return target_.lock().get() == target; }

  void advance(double seconds) override;
  bool hasEnded() const override { return ended_ || target_.expired(); }

 private:
  struct Path {
    Property property;
    std::vector<double> values;  // the first is where it began
  };

  void begin(Object& target);

  std::weak_ptr<Object> target_;
  double seconds_;
  double left_ = 0;  // of the delay
  double passed_ = 0;
  bool begun_ = false;
  bool ended_ = false;
  Easing easing_ = ease::quadOut;
  std::vector<Path> paths_;
  Callback<> start_, step_, end_;
};

}  // namespace engine
