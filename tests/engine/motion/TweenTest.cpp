/*
 * Moves a simple object with tweens and delayed calls and checks its values frame by frame. Time
 * passes when a test advances the stage's animation clock, in steps of a sixtieth of a second, so
 * every expected number follows from a count of frames. Services are dropped before each test,
 * which leaves no tween or call of an earlier one on the clock.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "engine/motion/DelayedCall.h"
#include "engine/motion/Tween.h"

namespace engine {
namespace {

using testing::ElementsAre;

struct Thing : Object {
  double x() const { return x_; }
  void setX(double x) { x_ = x; }
  double y() const { return y_; }
  void setY(double y) { y_ = y; }
  void onCall() { ++calls; }
  double x_ = 0, y_ = 0;
  int calls = 0;
};
constexpr Property X = property<&Thing::x, &Thing::setX>;
constexpr Property Y = property<&Thing::y, &Thing::setY>;

struct MotionTest : testing::Test {
  std::shared_ptr<Thing> thing = make<Thing>();
  void SetUp() override { Services::dropAll(); }
  void step(int times = 1) {
    while (times-- > 0) AnimationClock::stage().advance(1.0 / 60);
  }
};

TEST_F(MotionTest, TweensBeginWhereThingsAreWhenTheDelayIsOver) {
  std::vector<std::string> told;
  tween(thing, 0.1)
      .to(X, 100)
      .delay(0.1)
      .ease(ease::linear)
      .onStart([&] { told.push_back("start"); })
      .onEnd([&] { told.push_back("end"); });
  step(5);
  // The delay of 0.1 seconds is 6 frames, and 5 have passed. The tween must read its starting
  // value after this, so it runs from 50 and not from 0.
  thing->setX(50);
  EXPECT_TRUE(told.empty());
  step(4);
  // After 9 frames, 3 of the tween's 6 are over: halfway from 50 to 100 is 75.
  EXPECT_NEAR(75, thing->x(), 1e-9);
  step(3);
  EXPECT_EQ(100, thing->x());
  EXPECT_THAT(told, ElementsAre("start", "end"));
}

TEST_F(MotionTest, ChainsOfTweensKeepTheirFrames) {
  int words = 0;
  std::function<void()> next = [&] {
    ++words;
    tween(thing, 0.05).to(X, words).onEnd(thing.get(), [&] { next(); });
  };
  next();
  step(60);
  // A tween of 0.05 seconds takes 3 frames, so 60 frames end 20 of them, and the first word was
  // counted before any. If each link lost a frame, there would be 16.
  EXPECT_EQ(21, words);
}

TEST_F(MotionTest, ATweenWithoutTimeEndsOnTheNextStep) {
  tween(thing, 0).to(X, 5).onEnd(thing.get(), &Thing::onCall);
  EXPECT_EQ(0, thing->x());
  step();
  EXPECT_EQ(5, thing->x());
  EXPECT_EQ(1, thing->calls);
}

TEST_F(MotionTest, PathsGoThroughTheirPoints) {
  // Two points make two legs from (0, 0), so half the time reaches the first point.
  tween(thing, 1).through(X, Y, {{50, 100}, {100, 0}}).ease(ease::linear);
  step(30);
  EXPECT_NEAR(50, thing->x(), 1e-6);
  EXPECT_NEAR(100, thing->y(), 1e-6);
  step(30);
  EXPECT_EQ(0, thing->y());
}

TEST_F(MotionTest, StoppedTweensAndDeadTargetsTellNoEnd) {
  const auto listener = make<Thing>();
  tween(thing, 0.1).to(X, 10).onEnd(listener.get(), &Thing::onCall);
  step(2);
  const double reached = thing->x();
  stopTweens(thing.get());
  step(10);
  EXPECT_EQ(reached, thing->x());
  tween(thing, 0.1).to(X, 10).onEnd(listener.get(), &Thing::onCall);
  // Lets go of the last reference; a tween that kept its target alive would run on and tell its
  // end.
  thing.reset();
  step(10);
  EXPECT_EQ(0, listener->calls);
}

TEST_F(MotionTest, DelayedCallsCanBeCancelledOneByOneOrByOwner) {
  const auto other = make<Thing>();
  const auto one = delay(0.1, thing.get(), &Thing::onCall);
  delay(0.1, thing.get(), &Thing::onCall);
  delay(0.1, other.get(), &Thing::onCall);
  one->cancel();
  // A tenth of a second is 6 frames; the seventh allows for rounding in the sum.
  step(7);
  EXPECT_EQ(1, thing->calls);
  EXPECT_EQ(1, other->calls);
  delay(0, thing.get(), &Thing::onCall);
  delay(0, other.get(), &Thing::onCall);
  AnimationClock::stage().cancelDelays(thing.get());
  step();
  EXPECT_EQ(1, thing->calls);
  EXPECT_EQ(2, other->calls);
}

TEST_F(MotionTest, DelayedCallsOfOneMethodCanBeCancelledTogether) {
  delay(0, thing.get(), &Thing::onCall);
  delay(0, thing.get(), &Thing::onCall);
  delay(0, thing.get(), &Thing::setX, 5.0);
  // Names the method too, so the delayed setX of the same owner survives.
  AnimationClock::stage().cancelDelays(thing.get(), &Thing::onCall);
  step();
  EXPECT_EQ(0, thing->calls);
  EXPECT_EQ(5, thing->x());
}

TEST_F(MotionTest, AnErrorEndsOneCallAndTheClockGoesOn) {
  int errors = 0;
  UncaughtErrors::setReceiver([&](const UncaughtError&) { ++errors; });
  // Due in the same step as the call after it, which must still be made.
  delay(0, [] { throw Error("fails"); });
  delay(0, thing.get(), &Thing::onCall);
  step();
  EXPECT_EQ(1, thing->calls);
  EXPECT_EQ(1, errors);
  // The receiver refers to a local variable and must not outlive this test.
  UncaughtErrors::setReceiver({});
}

}  // namespace
}  // namespace engine
