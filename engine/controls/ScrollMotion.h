#pragma once

#include "engine/motion/Easing.h"

namespace engine {

/// Beyond its ends content moves this share of the way that it would go.
constexpr double SHARE_BEYOND_ENDS = 0.5;

/// How scrolled content moves by itself: where it is after each step.
class ScrollMotion {
 public:
  virtual ~ScrollMotion() = default;
  virtual double move(double seconds) = 0;
  virtual bool hasEnded() const = 0;
};

/// From one place to another in a given time.
class EasedMotion : public ScrollMotion {
 public:
  EasedMotion(double from, double to, double seconds, Easing easing)
      : from_(from), to_(to), seconds_(seconds), easing_(easing) {}
  double move(double seconds) override;
  bool hasEnded() const override { return passed_ >= seconds_; }

 private:
  double from_, to_, seconds_;
  Easing easing_;
  double passed_ = 0;
};

/// Runs out from the finger's speed. At an end of the range it goes a little too far and comes
/// back.
class GlideMotion : public ScrollMotion {
 public:
  /// `returnSeconds` is about how long it takes to come back.
  GlideMotion(double from, double speed, double lowest, double highest, double returnSeconds,
              Easing easing);
  double move(double seconds) override;
  bool hasEnded() const override { return ended_; }

 private:
  void turnBack(double speed);
  double comeBack(double seconds);

  double from_, distance_, seconds_;
  double lowest_, highest_;
  double pull_;
  Easing easing_;
  double place_;
  double passed_ = 0;
  bool returning_ = false;
  bool ended_ = false;
  double end_ = 0, excess_ = 0, speed_ = 0;  // when it turned back
};

/// Begins with a speed and comes to rest exactly at a place, without going too far.
class ThrowMotion : public ScrollMotion {
 public:
  /// `speed` is towards the place.
  ThrowMotion(double from, double to, double speed);
  double move(double seconds) override;
  bool hasEnded() const override { return passed_ >= seconds_; }

 private:
  double from_, distance_, speed_, seconds_;
  double passed_ = 0;
};

}  // namespace engine
