/*
 * Checks whom a signal tells, in which order, and what happens when listeners change the signal or
 * its owners during a dispatch. A listener is a function or a method, may have an owner, and takes
 * as many of the values as it wants. The samples write what they hear into a list, which the tests
 * compare.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {
namespace {

using testing::ElementsAre;

struct Listener : Object {
  void destroy() { markDestroyed(); }
  std::vector<std::string> heard;
  void onEvent(int value) { heard.push_back("event " + std::to_string(value)); }
  void onNothing() { heard.push_back("nothing"); }
  void onBound(const std::string& name, int value) {
    heard.push_back(name + " " + std::to_string(value));
  }
};

TEST(Signal, TellsListenersInOrderWithAsManyValuesAsTheyTake) {
  Signal<int, std::string> signal;
  const auto listener = make<Listener>();
  signal.add(listener.get(), &Listener::onNothing);
  signal.add(listener.get(), &Listener::onEvent);
  // Bound values come first and those of the signal after them, which gives onBound("bound", 7).
  signal.add(listener.get(), &Listener::onBound, std::string("bound"));
  signal.add([&](int, const std::string& text) { listener->heard.push_back(text); });
  signal.dispatch(7, "text");
  EXPECT_THAT(listener->heard, ElementsAre("nothing", "event 7", "bound 7", "text"));
}

TEST(Signal, HoldsAMethodOnceButBoundMethodsEach) {
  Signal<int> signal;
  const auto listener = make<Listener>();
  signal.add(listener.get(), &Listener::onEvent);
  // The method is already held, so this changes nothing: the listener is neither told twice nor
  // taken off after one call, as "event 2" shows below.
  signal.addOnce(listener.get(), &Listener::onEvent);
  signal.add(listener.get(), &Listener::onBound, std::string("a"));
  signal.add(listener.get(), &Listener::onBound, std::string("b"));
  signal.dispatch(1);
  EXPECT_THAT(listener->heard, ElementsAre("event 1", "a 1", "b 1"));
  // One removal takes off the method with all its bound values, both "a" and "b".
  signal.remove(listener.get(), &Listener::onBound);
  signal.dispatch(2);
  EXPECT_THAT(listener->heard, ElementsAre("event 1", "a 1", "b 1", "event 2"));
}

TEST(Signal, WalksTheListAsItWasWhenTheDispatchBegan) {
  Signal<> signal;
  std::vector<std::string> heard;
  const auto second = make<Listener>();
  signal.add([&] {
    heard.push_back("first");
    // The removal and the addition both take effect with the next dispatch, so the second listener
    // is still told this time.
    signal.remove(second.get(), &Listener::onNothing);
    signal.add([&] { heard.push_back("late"); });
  });
  signal.add(second.get(), &Listener::onNothing);
  signal.dispatch();
  EXPECT_THAT(heard, ElementsAre("first"));
  EXPECT_THAT(second->heard, ElementsAre("nothing"));
  signal.dispatch();
  // The second dispatch adds another "late", which again has to wait; only the one from the first
  // dispatch is heard.
  EXPECT_THAT(heard, ElementsAre("first", "first", "late"));
  EXPECT_THAT(second->heard, ElementsAre("nothing"));
}

TEST(Signal, RunsAOnceListenerOnceEvenWhenItDispatchesAgain) {
  Signal<> signal;
  int calls = 0;
  // It is taken off before it is called, or the inner dispatch would call it again without end.
  // The inner dispatch also uses up the second listener, which the outer one must then pass over.
  signal.addOnce([&] { signal.dispatch(); });
  signal.addOnce([&] { ++calls; });
  signal.dispatch();
  EXPECT_EQ(1, calls);
}

TEST(Signal, SkipsDeadOwnersAndKeepsLivingOnesDuringTheirCall) {
  Signal<int> signal;
  auto dying = make<Listener>();
  auto keeper = make<Listener>();
  // Gives up the last pointers to both owners and then still writes to its own. The signal has to
  // hold the keeper during the call, while the dying one is gone before its turn. The plain
  // pointer in self keeps nothing alive.
  signal.add(keeper.get(), [&, self = keeper.get()] {
    dying.reset();
    keeper.reset();
    self->heard.push_back("still here");
  });
  signal.add(dying.get(), &Listener::onEvent);
  signal.dispatch(1);
  EXPECT_FALSE(signal.hasListeners());
}

TEST(Signal, TellsADestroyedOwnerNothingMore) {
  Signal<int> signal;
  const auto first = make<Listener>(), second = make<Listener>();
  signal.add(first.get(), [&] {
    // Unlike a removal, this counts at once: the second object still exists, but its turn in the
    // running dispatch is skipped.
    second->destroy();
    first->onNothing();
  });
  signal.add(second.get(), &Listener::onEvent);
  signal.dispatch(1);
  EXPECT_THAT(second->heard, ElementsAre());
  first->destroy();
  EXPECT_FALSE(signal.hasListeners());
  signal.dispatch(2);
  EXPECT_THAT(first->heard, ElementsAre("nothing"));
}

TEST(Signal, RefusesListenersWhoseOwnerIsNotMadeYet) {
  // Static because a local struct can't use ordinary variables of the function around it.
  static Signal<> signal;
  struct Hasty : Object {
    // Inside the constructor no shared pointer owns the object yet, so the signal could not watch
    // its life.
    Hasty() { signal.add(this, &Hasty::hear); }
    void hear() {}
  };
  EXPECT_THROW(make<Hasty>(), Error);
}

TEST(Signal, AnErrorOfOneGuardedListenerSparesTheOthers) {
  Signal<int> signal;
  int sum = 0, errors = 0;
  UncaughtErrors::setReceiver([&](const UncaughtError&) { ++errors; });
  signal.add([] { throw Error("fails"); });
  signal.add([&](int value) { sum += value; });
  // The first listener's error goes to the receiver and the second still adds its 4. The plain
  // dispatch below lets the error out to the caller.
  signal.dispatchGuarded(4);
  UncaughtErrors::setReceiver({});
  EXPECT_EQ(4, sum);
  EXPECT_EQ(1, errors);
  EXPECT_THROW(signal.dispatch(4), Error);
}

TEST(Signal, AListenerRemembersWhatItChanged) {
  Signal<> signal;
  int seen = 0;
  // The counter lives in the listener itself; if each dispatch called a fresh copy, seen would
  // stay at 1.
  signal.add([&seen, calls = 0]() mutable { seen = ++calls; });
  signal.dispatch();
  signal.dispatch();
  EXPECT_EQ(2, seen);
}

TEST(Signal, MayBeDestroyedByItsListener) {
  auto signal = std::make_unique<Signal<>>();
  int calls = 0;
  // The signal is gone after this call, yet the second listener still gets its turn, so the walk
  // must not depend on the signal's own memory.
  signal->addOnce([&] { signal.reset(); });
  signal->addOnce([&] { ++calls; });
  signal->dispatch();
  EXPECT_EQ(1, calls);
}

}  // namespace
}  // namespace engine
