/*
 * Checks gestures that are recognised from the touches of a stage: pushing, spreading and turning
 * with fingers or the wheel, and repeated taps. The tests feed the stage's touch input, call
 * deliver to pass the touches on, and watch the signals of a gesture attached to the camera.
 * Touches are given in points while gestures answer in pixels, two to a point with this fixture's
 * sizes. What the wheel sets going also needs the animation clock to advance.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/display/gestures/TapGesture.h"
#include "engine/display/gestures/TransformGesture.h"

namespace engine {
namespace {

using testing::ElementsAre;

struct GesturesTest : testing::Test {
  std::shared_ptr<Stage> stage = make<Stage>();
  std::shared_ptr<Sprite> camera = stage->addChild(make<Sprite>());
  std::shared_ptr<Quad> board = camera->addChild(make<Quad>(300, 300));
  TouchInput& fingers = stage->touches();

  void SetUp() override {
    stage->setStageSize(300, 300);
    // A stage of 300 points in a viewport of 600 pixels gives two pixels a point, on which the
    // expected offsets below depend.
    stage->setViewport({0, 0, 600, 600});
  }
  // The finger comes down at the given time and lifts 0.1 seconds later, so the pause before a
  // following tap is 0.1 shorter than the difference of their times.
  void tap(double x, double at) {
    fingers.began(1, {x, 10});
    fingers.deliver(at);
    fingers.ended(1, {x, 10});
    fingers.deliver(at + 0.1);
  }
};

TEST_F(GesturesTest, PushesAndSpreadsInPixelsSinceTheLastChange) {
  const auto gesture = make<TransformGesture>(*camera);
  std::vector<std::string> told;
  gesture->began.add([&] { told.push_back("began"); });
  gesture->ended.add([&] { told.push_back("ended"); });
  gesture->cancelled.add([&] { told.push_back("cancelled"); });
  Point offset;
  double scale = 0;
  gesture->changed.add([&](const TransformGesture& now) {
    offset = now.offset();
    scale = now.scale();
  });
  fingers.began(1, {100, 100});
  fingers.deliver(0);
  // One point is too little to begin the gesture; the ten points of the later move are enough.
  fingers.moved(1, {101, 100});
  fingers.deliver(0);
  EXPECT_TRUE(told.empty()) << "a trembling finger";
  fingers.moved(1, {110, 100});
  fingers.deliver(0);
  fingers.moved(1, {113, 104});
  fingers.deliver(0);
  // From (110, 100) to (113, 104) is 3 and 4 points, so 6 and 8 pixels. The earlier way from 100
  // to 110 isn't in it, as an offset counts from the last change.
  EXPECT_EQ((Point{6, 8}), offset);
  fingers.began(2, {213, 104});
  fingers.deliver(0);
  // The fingers were 100 points apart and are now 200, hence a scale of 2.
  fingers.moved(2, {313, 104});
  fingers.deliver(0);
  EXPECT_EQ(2, scale);
  // The distance becomes 0, which would give a scale of 0 and can't be divided by afterwards; 1 is
  // expected instead.
  fingers.moved(2, {113, 104});
  fingers.deliver(0);
  EXPECT_EQ(1, scale) << "both in one place, as in a corner of the window, make nothing vanish";
  fingers.ended(1, {113, 104});
  fingers.ended(2, {313, 104});
  fingers.deliver(0);
  fingers.began(1, {100, 100});
  fingers.deliver(0);
  fingers.moved(1, {150, 100});
  fingers.deliver(0);
  // Tells "cancelled" in place of "ended", and does so without another deliver.
  fingers.cancelAll();
  EXPECT_THAT(told, ElementsAre("began", "ended", "began", "cancelled"));
}

TEST_F(GesturesTest, AFingerThatComesOrGoesMovesNothing) {
  const auto gesture = make<TransformGesture>(*camera);
  Point moved;
  gesture->changed.add([&](const TransformGesture& now) { moved = moved + now.offset(); });
  bool isMoving = true;
  gesture->ended.add([&](const TransformGesture& now) {
    isMoving = now.offset() != Point{} || now.scale() != 1 || now.rotation() != 0;
  });
  for (int finger = 1; finger <= 3; ++finger) fingers.began(finger, {finger * 50.0, 100});
  fingers.deliver(0);
  // The first move, of 20 points, begins the gesture and adds nothing to the sum. The second, from
  // 120 to 121, adds one point, which is 2 pixels.
  for (const double y : {120, 121}) {
    for (int finger = 1; finger <= 3; ++finger) fingers.moved(finger, {finger * 50.0, y});
    fingers.deliver(0);
  }
  EXPECT_EQ((Point{0, 2}), moved);
  // The middle of the remaining fingers lies elsewhere than that of all three, but this jump must
  // not count as a movement.
  fingers.ended(1, {50, 121});
  fingers.deliver(0);
  EXPECT_EQ((Point{0, 2}), moved);
  // Both remaining fingers go 10 points down, so 20 pixels join the 2 from before.
  fingers.moved(2, {100, 131});
  fingers.moved(3, {150, 131});
  fingers.deliver(0);
  EXPECT_EQ((Point{0, 22}), moved);
  for (const int finger : {2, 3}) fingers.ended(finger, {});
  fingers.deliver(0);
  EXPECT_FALSE(isMoving);
}

TEST_F(GesturesTest, TheWheelSpreadsAboutThePointer) {
  const auto gesture = make<TransformGesture>(*camera);
  std::vector<std::string> told;
  double scale = 1, furthest = 1;
  gesture->began.add([&] { told.push_back("began"); });
  gesture->changed.add([&](const TransformGesture& now) {
    EXPECT_EQ((Point{80, 60}), now.location());
    EXPECT_TRUE(now.isWheel());
    // Each change gives the factor since the last one, so the product is the whole spread.
    scale *= now.scale();
  });
  gesture->ended.add([&] { told.push_back("ended"); });
  // Two turns forward reach about 1.32, and two turns back undo them, so the product returns to 1.
  // Sixty steps let each spread run out, which is why every turn has its own beginning and end.
  for (const double turns : {1, 1, -2}) {
    fingers.wheel({{40, 30}, 0, turns});
    fingers.deliver(0);
    for (int i = 0; i < 60; ++i) AnimationClock::stage().advance(1.0 / 60);
    furthest = std::max(furthest, scale);
  }
  EXPECT_NEAR(furthest, 1.32, 0.01);
  EXPECT_NEAR(scale, 1, 1e-6);
  EXPECT_THAT(told, ElementsAre("began", "ended", "began", "ended", "began", "ended"));
}

TEST_F(GesturesTest, AFingerIsNoWheelEvenAfterAnErrorOfWhoFollowedOne) {
  const auto gesture = make<TransformGesture>(*camera);
  bool isWheel = true;
  gesture->changed.add([&](const TransformGesture& now) {
    isWheel = now.isWheel();
    // The error strikes in the middle of a wheel's spread. Nothing of that may cling to the finger
    // that follows.
    if (isWheel) throw Error("fails");
  });
  fingers.wheel({{40, 30}, 0, 1});
  fingers.deliver(0);
  AnimationClock::stage().advance(1.0 / 60);
  fingers.began(1, {100, 100});
  fingers.deliver(0);
  fingers.moved(1, {150, 100});
  fingers.deliver(0);
  EXPECT_FALSE(isWheel);
}

TEST_F(GesturesTest, ADoubleTapIsQuickAndInOnePlace) {
  const auto gesture = make<TapGesture>(*camera, 2);
  int recognised = 0;
  gesture->recognised.add([&] { ++recognised; });
  board->touched.add([](TouchEvent& event) { event.stopPropagation(); });
  tap(10, 0);
  tap(12, 0.3);
  EXPECT_EQ(1, recognised) << "though the board keeps its touches to itself";
  tap(10, 10);
  // Too late after the tap at 10, and the next one, though soon enough, is 190 points away.
  tap(10, 10.8);
  tap(200, 11);
  EXPECT_EQ(1, recognised);
  tap(10, 20);
  // Lands 24 points beside the first tap and still counts as the same place.
  tap(34, 20.3);
  EXPECT_EQ(2, recognised) << "fingers don't aim well";
  for (const double at : {30.0, 30.3}) {
    fingers.began(1, {10, 10});
    fingers.deliver(at);
    // Ten points away from where it came down is too far for a tap, even if the finger lifts where
    // it began.
    fingers.moved(1, {20, 10});
    fingers.deliver(at);
    fingers.ended(1, {10, 10});
    fingers.deliver(at);
  }
  EXPECT_EQ(2, recognised) << "it went away and came back";
}

}  // namespace
}  // namespace engine
