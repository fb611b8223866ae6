#pragma once

#include <memory>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"
#include "engine/base/Signal.h"

namespace engine {

class DelayedCall;
class Tween;

/// Something that moves with a clock.
class Animated {
 public:
  virtual ~Animated() = default;
  virtual void advance(double seconds) = 0;
  /// Once true, the clock forgets it.
  virtual bool hasEnded() const { return false; }
};

/// Moves tweens, delayed calls and movies in steps of time, then tells that a frame has come. What
/// is added during a step moves from the next step on; what leaves does so at once.
class AnimationClock : public Object {
 public:
  /// The clock by which the game moves: 60 steps a second, standing still while the game is
  /// suspended or its rendering is paused.
  static AnimationClock& stage();

  /// The clock of the layer above the stage, which goes on while the stage stands still.
  static AnimationClock& overlay();

  /// Held weakly: it stops moving when nobody else holds it.
  void add(const std::shared_ptr<Animated>& member);
  /// Held until it has ended, when nothing else keeps it.
  void keep(std::shared_ptr<Animated> member);
  void remove(const Animated* member);
  bool contains(const Animated* member) const;

  /// `listener` is a method or lambda after its owner, or a lambda alone: clock.delay(0.1, this,
  /// &Screen::layOut). A delay of 0 is over at the next step. The call can be cancelled by what is
  /// returned, or by its owner.
  template <class... Listener>
  std::shared_ptr<DelayedCall> delay(double seconds, Listener&&... listener) {
    const ListenerIdentity method = methodOf(listener...);
    return delayCall(seconds, Callback<>(std::forward<Listener>(listener)...), method);
  }
  void cancelDelays(const Object* owner);
  /// Only those that call this method of the owner, with whatever values.
  template <class Owner, class Method>
  void cancelDelays(const Owner* owner, Method method) {
    cancelDelaysOf(ListenerIdentity(static_cast<const Object*>(owner), method));
  }

  /// See Tween. The target is held weakly.
  Tween& tween(const std::shared_ptr<Object>& target, double seconds);
  /// Values stay where they are and no end is told.
  void stopTweens(const Object* target);

  void advance(double seconds);
  double seconds() const { return seconds_; }

  /// After everything has moved.
  Signal<double> frame;

 private:
  struct Member {
    std::weak_ptr<Animated> member;
    std::shared_ptr<Animated> kept;
    const Animated* address;  // to be found by; another one may live there when it is dead

    bool is(const Animated* other) const { return address == other && !member.expired(); }
  };

  template <class Owner, class Method, class... Bound>
  static ListenerIdentity methodOf(const Owner& owner, const Method& method, const Bound&...) {
    if constexpr (std::is_member_function_pointer_v<Method>) {
      return ListenerIdentity(static_cast<const Object*>(owner), method);
    }
    return {};
  }
  template <class Function>
  static ListenerIdentity methodOf(const Function&) {
    return {};
  }

  std::shared_ptr<DelayedCall> delayCall(double seconds, Callback<> call,
                                         const ListenerIdentity& method);
  void cancelDelaysOf(const ListenerIdentity& method);
  template <class T, class Condition>
  void stopIf(Condition condition);

  std::vector<Member> members_;
  unsigned removals_ = 0;
  double seconds_ = 0;
};

/// On the stage's clock.
template <class... Listener>
std::shared_ptr<DelayedCall> delay(double seconds, Listener&&... listener) {
  return AnimationClock::stage().delay(seconds, std::forward<Listener>(listener)...);
}
Tween& tween(const std::shared_ptr<Object>& target, double seconds);
void stopTweens(const Object* target);

}  // namespace engine
