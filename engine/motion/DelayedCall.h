#pragma once

#include "engine/motion/AnimationClock.h"

namespace engine {

/// One call after a time of its clock. Made by AnimationClock::delay(), which also keeps it.
class DelayedCall : public Object, public Animated {
 public:
  DelayedCall(double seconds, Callback<> call, const ListenerIdentity& method)
      : left_(seconds), call_(std::move(call)), method_(method) {}

  void cancel() { ended_ = true; }
  bool belongsTo(const Object* owner) const { return call_.belongsTo(owner); }

  bool calls(const ListenerIdentity& method) const { return method_ == method; }

  void advance(double seconds) override;
  bool hasEnded() const override { return ended_; }

 private:
  double left_;
  bool ended_ = false;
  Callback<> call_;
  ListenerIdentity method_;
};

}  // namespace engine
