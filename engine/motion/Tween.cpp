/*
 * Carries an object's properties along curves while a clock hands in steps of time. The paths are
 * gathered first with an open starting value, which is read from the target when the delay runs
 * out. Each step then turns the time passed into an eased share, sets every path at that share and
 * tells the listeners, any of which may cancel the tween.
 */
#include "engine/motion/Tween.h"

#include <algorithm>

namespace engine {
namespace {

/// The smoothest curve through values at equal distances of time; through two it is a straight
/// line.
double along(const std::vector<double>& values, double share) {
  // Each value weighs 1 at its own place and 0 at the others. Three values at share 0.25 stand at
  // place 0.5 and weigh 0.375, 0.75 and -0.125.
  const auto last = static_cast<double>(values.size() - 1);
  if (share == 1) return values.back();
  double sum = 0;
  for (std::size_t i = 0; i < values.size(); ++i) {
    double weight = 1;
    for (std::size_t j = 0; j < values.size(); ++j) {
      if (j != i) {
        weight *= (share * last - static_cast<double>(j)) /
                  (static_cast<double>(i) - static_cast<double>(j));
      }
    }
    sum += weight * values[i];
  }
  return sum;
}

}  // namespace

Tween::Tween(const std::shared_ptr<Object>& target, double seconds)
    : target_(target), seconds_(seconds) {}

Tween& Tween::to(const Property& property, double value) {
  // The 0 only holds the place of the starting value until begin() fills it in.
  paths_.push_back({property, {0, value}});
  return *this;
}

Tween& Tween::through(const Property& x, const Property& y, std::vector<Point> points) {
  Path across = {x, {0}}, down = {y, {0}};
  for (const Point& point : points) {
    across.values.push_back(point.x);
    down.values.push_back(point.y);
  }
  paths_.push_back(std::move(across));
  paths_.push_back(std::move(down));
  return *this;
}

Tween& Tween::ease(Easing easing) {
  easing_ = easing;
  return *this;
}

Tween& Tween::delay(double seconds) {
  left_ = seconds;
  return *this;
}

void Tween::begin(Object& target) {
  begun_ = true;
  for (Path& path : paths_) path.values.front() = path.property.get(target);
  start_();
}

void Tween::advance(double seconds) {
  const std::shared_ptr<Object> target = target_.lock();
  if (ended_ || !target) return;
  if (!begun_) {
    left_ -= seconds;
    if (left_ > CLOCK_TOLERANCE) return;
    // With 0.01 s of delay left, a step of 0.016 s moves the tween by 0.006 s.
    seconds =
        std::min(seconds, std::max(0.0, -left_));  // what is left of this step after the delay
    begin(*target);
    if (ended_) return;
  }
  passed_ += seconds;
  // A tween of 0 seconds is at its last step at once, so the division below never meets a zero.
  const bool isLast = passed_ >= seconds_ - CLOCK_TOLERANCE;
  const double share = isLast ? 1 : easing_(passed_ / seconds_);
  for (const Path& path : paths_) path.property.set(*target, along(path.values, share));
  step_();
  // A listener that cancels during the last step also prevents the end from being told.
  if (!isLast || ended_) return;
  ended_ = true;
  end_();
}

}  // namespace engine
