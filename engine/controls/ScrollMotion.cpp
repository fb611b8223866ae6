#include "engine/controls/ScrollMotion.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

/// How far content glides for each point a second of its speed.
constexpr double GLIDE = 0.325;

/// A throw that begins slowly takes this long.
constexpr double LONGEST_THROW = 0.4;

/// Closer to the end than this, in points, coming back is over.
constexpr double CLOSE = 0.1;

double slopeAtStart(Easing easing) {
  constexpr double STEP = 1e-3;
  return easing(STEP) / STEP;
}

}  // namespace

double EasedMotion::move(double seconds) {
  passed_ += seconds;
  if (hasEnded()) return to_;
  return from_ + (to_ - from_) * easing_(passed_ / seconds_);
}

GlideMotion::GlideMotion(double from, double speed, double lowest, double highest,
                         double returnSeconds, Easing easing)
    : from_(from),
      distance_(speed * GLIDE),
      seconds_(std::max(returnSeconds, GLIDE * slopeAtStart(easing))),
      lowest_(lowest),
      highest_(highest),
      pull_(6 / std::max(returnSeconds, 0.05)),
      easing_(easing),
      place_(from) {
  const double target = from + distance_;
  const bool staysOutside =
      (from < lowest && target < lowest) || (from > highest && target > highest);
  if (staysOutside) turnBack(speed);
}

void GlideMotion::turnBack(double speed) {
  returning_ = true;
  passed_ = 0;
  end_ = std::clamp(place_, lowest_, highest_);
  excess_ = place_ - end_;
  speed_ = speed * SHARE_BEYOND_ENDS;
}

double GlideMotion::move(double seconds) {
  if (returning_) return comeBack(seconds);
  const double before = place_;
  passed_ += seconds;
  const double left = passed_ < seconds_ ? distance_ * (1 - easing_(passed_ / seconds_)) : 0;
  ended_ = std::abs(left) < CLOSE;
  place_ = from_ + distance_ - (ended_ ? 0 : left);
  const bool leaves = distance_ < 0 ? place_ < lowest_ : place_ > highest_;
  if (leaves) {
    ended_ = false;
    const double speed = (place_ - before) / seconds;
    place_ = std::clamp(place_, lowest_, highest_);
    turnBack(speed);
  }
  return place_;
}

double GlideMotion::comeBack(double seconds) {
  // A spring that does not swing.
  passed_ += seconds;
  const double left = (excess_ + (speed_ + pull_ * excess_) * passed_) * std::exp(-pull_ * passed_);
  ended_ = std::abs(left) < CLOSE && passed_ * pull_ > 1;
  return place_ = end_ + (ended_ ? 0 : left);
}

ThrowMotion::ThrowMotion(double from, double to, double speed)
    : from_(from), distance_(to - from), speed_(std::abs(speed)) {
  // At an even braking the way takes twice as long as at full speed.
  const double way = std::abs(distance_);
  seconds_ = speed_ * LONGEST_THROW > 2 * way ? 2 * way / speed_ : LONGEST_THROW;
  if (way == 0) seconds_ = 0;
  if (distance_ < 0) speed_ = -speed_;
}

double ThrowMotion::move(double seconds) {
  passed_ += seconds;
  if (hasEnded()) return from_ + distance_;
  // The smooth curve with this speed at its start and none at its end.
  const double share = passed_ / seconds_, left = 1 - share;
  return from_ + distance_ * share * share * (3 - 2 * share) +
         speed_ * seconds_ * share * left * left;
}

}  // namespace engine
