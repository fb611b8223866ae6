/*
 * Moves animations on by the time that has passed and drops those that have ended. Members are
 * held weakly through add() or owned through keep(), as the delayed calls and tweens made here
 * are. A step works on a copy of the list, so members may come and go while it runs.
 */
#include "engine/motion/AnimationClock.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/motion/DelayedCall.h"
#include "engine/motion/Tween.h"

namespace engine {
namespace {

// A type of its own, so that its service is another clock than the stage's.
class OverlayClock : public AnimationClock {};

}  // namespace

AnimationClock& AnimationClock::stage() { return service<AnimationClock>(); }

AnimationClock& AnimationClock::overlay() { return service<OverlayClock>(); }

void AnimationClock::add(const std::shared_ptr<Animated>& member) {
  if (!contains(member.get())) members_.push_back({member, nullptr, member.get()});
}

void AnimationClock::keep(std::shared_ptr<Animated> member) {
  // An entry made by add() has to go first, or the member would be listed twice and advanced twice
  // a step.
  remove(member.get());
  members_.push_back({member, member, member.get()});
}

void AnimationClock::remove(const Animated* member) {
  // The count tells advance() whether anything has left since its step began.
  removals_ += std::erase_if(members_, [member](const Member& held) { return held.is(member); });
}

bool AnimationClock::contains(const Animated* member) const {
  return std::any_of(members_.begin(), members_.end(),
                     [member](const Member& held) { return held.is(member); });
}

std::shared_ptr<DelayedCall> AnimationClock::delayCall(double seconds, Callback<> call,
                                                       const ListenerIdentity& method) {
  auto delayed = make<DelayedCall>(seconds, std::move(call), method);
  keep(delayed);
  return delayed;
}

Tween& AnimationClock::tween(const std::shared_ptr<Object>& target, double seconds) {
  const auto tween = make<Tween>(target, seconds);
  keep(tween);
  return *tween;
}

template <class T, class Condition>
void AnimationClock::stopIf(Condition condition) {
  std::vector<std::shared_ptr<Animated>> stopped;  // freed last: what they hold may stop others
  for (const Member& member : members_) {
    // Members held only weakly have a null `kept`, so they are passed over and go on.
    auto* const wanted = dynamic_cast<T*>(member.kept.get());
    if (!wanted || !condition(*wanted)) continue;
    wanted->cancel();
    stopped.push_back(member.kept);
  }
  // Removing within the loop above would invalidate its iteration.
  for (const auto& member : stopped) remove(member.get());
}

void AnimationClock::cancelDelays(const Object* owner) {
  stopIf<DelayedCall>([owner](const DelayedCall& call) { return call.belongsTo(owner); });
}

void AnimationClock::cancelDelaysOf(const ListenerIdentity& method) {
  stopIf<DelayedCall>([&](const DelayedCall& call) { return call.calls(method); });
}

void AnimationClock::stopTweens(const Object* target) {
  stopIf<Tween>([target](const Tween& tween) { return tween.moves(target); });
}

void AnimationClock::advance(double seconds) {
  seconds_ += seconds;
  // Members added during the step are not in this copy and first move in the next one.
  const std::vector<Member> members = members_;
  const unsigned removals = removals_;
  for (const Member& held : members) {
    const std::shared_ptr<Animated> member = held.member.lock();
    // If one member removes another that comes later, the count differs and the search finds it
    // gone, so it is skipped. While nothing has left, the search is spared.
    const bool hasLeft = removals_ != removals && !contains(member.get());
    if (!member || hasLeft) continue;
    guard([&] { member->advance(seconds); });
  }
  std::erase_if(members_, [](const Member& held) {
    const auto member = held.member.lock();
    return !member || member->hasEnded();
  });
  // Listeners hear of the frame after the members have moved and the ended ones are gone.
  frame.dispatchGuarded(seconds);
}

Tween& tween(const std::shared_ptr<Object>& target, double seconds) {
  return AnimationClock::stage().tween(target, seconds);
}

void stopTweens(const Object* target) { AnimationClock::stage().stopTweens(target); }

}  // namespace engine
