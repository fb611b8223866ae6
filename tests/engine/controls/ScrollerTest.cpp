/*
 * Drives a vertical scroller by finger, wheel and calls, and checks where its content comes to
 * lie. The content is 1000 high in a window of 400, so its y runs from 0 down to -600. Movement
 * after a fling, throw or turn of the wheel needs the animation clock, which the tests advance by
 * hand in sixtieths of a second. The signals are noted by name in the order they come.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Services.h"
#include "engine/controls/Scroller.h"
#include "engine/display/Quad.h"
#include "engine/display/WheelEvent.h"

namespace engine {
namespace {

struct ScrollerTest : testing::Test {
  std::shared_ptr<Quad> content;
  std::shared_ptr<Scroller> scroller;
  std::vector<std::string> told;
  double furthest = 0;

  void SetUp() override {
    Services::dropAll();
    content = make<Quad>(100, 1000);
    scroller = make<Scroller>(content, Orientation::Vertical);
    scroller->setBounds(100, 400);
    scroller->down.add([this] { told.push_back("down"); });
    scroller->moved.add([this] { told.push_back("moved"); });
    scroller->up.add([this] { told.push_back("up"); });
    scroller->completed.add([this] { told.push_back("completed"); });
    // Keeps the highest y seen while moving, since an overshoot is gone again when the movement
    // ends.
    scroller->updated.add([this] { furthest = std::max(furthest, content->y()); });
  }

  void step(int steps = 1) {
    while (steps-- > 0) AnimationClock::stage().advance(1.0 / 60);
  }
  /// A finger from one height to another, in even steps, which stays down.
  void drag(double from, double to, int steps = 10) {
    // Both ends count, so ten steps make eleven touches, each followed by a frame from which the
    // speed can be measured.
    for (int i = 0; i <= steps; ++i) {
      scroller->drag({50, from + (to - from) * i / steps});
      step();
    }
  }
  bool isMoving() { return !scroller->hasEnded(); }
};

TEST_F(ScrollerTest, FollowsTheFingerOnceItHasLeftItsHold) {
  scroller->drag({50, 300});
  // The finger moved 40 across but only 5.9 along the list, which is not enough to leave the hold.
  scroller->drag({90, 305.9});
  EXPECT_EQ(0, content->y());
  EXPECT_FALSE(scroller->isHoldPassed());
  // The whole way of 50 counts, including the part within the hold.
  scroller->drag({50, 250});
  EXPECT_EQ(-50, content->y());
  scroller->drag({50, 299});
  EXPECT_EQ(-1, content->y()) << "a drag stays one when the finger comes back";
  scroller->drag({50, 340});
  EXPECT_EQ(20, content->y()) << "half the way beyond an end";
  // The finger is 700 above its start, 100 beyond the end at -600, and half of that is added.
  scroller->drag({50, -400});
  EXPECT_EQ(-650, content->y());
  EXPECT_EQ((Point{50, -400}), scroller->touchPoint());
  // The touch within the hold is not told as a move; the four after it are.
  EXPECT_THAT(told, testing::ElementsAre("down", "moved", "moved", "moved", "moved"));
}

TEST_F(ScrollerTest, RunsOutWithTheFingersSpeed) {
  drag(390, 290);
  // 10 per frame at 60 frames a second make 600, negative because the content moves up.
  EXPECT_NEAR(-600, scroller->speed(), 60);
  scroller->fling();
  step();
  // The content lay at -100 and goes on by about the finger's 10 per frame.
  EXPECT_NEAR(-110, content->y(), 3) << "as fast as the finger was";
  step(200);
  EXPECT_FALSE(isMoving());
  EXPECT_LT(content->y(), -250);
  EXPECT_GT(content->y(), -350);
  EXPECT_EQ("completed", told.back());

  const double rest = content->y();
  drag(300, 250);
  // These frames pass with the finger down but still, so the earlier speed must not survive.
  step(12);
  EXPECT_EQ(0, scroller->speed()) << "the finger rested";
  scroller->fling();
  step(2);
  EXPECT_EQ(rest - 50, content->y());
}

TEST_F(ScrollerTest, AJumpEndsWhatMovesByItself) {
  drag(390, 290);
  scroller->fling();
  step(3);
  scroller->jumpTo(-500);
  step(10);
  EXPECT_EQ(-500, content->y());
}

TEST_F(ScrollerTest, ComesBackFromBeyondItsEnds) {
  // The finger goes 200 beyond the top, so the content hangs at 100 when it is let go.
  drag(100, 300, 5);
  scroller->fling();
  step(60);
  EXPECT_EQ(0, content->y());
  EXPECT_FALSE(isMoving());

  content->setY(-200);
  // Forgets the 100 from the drag above, which would hide the small overshoot measured next.
  furthest = -1000;
  drag(100, 250, 5);
  scroller->fling();
  step(100);
  EXPECT_EQ(0, content->y());
  EXPECT_GT(furthest, 2) << "a little too far";
  EXPECT_LT(furthest, 40);

  content->setHeight(100);
  drag(300, 250);
  // Both ends are at 0 now, so any way is beyond them and is halved.
  EXPECT_EQ(-25, content->y());
  scroller->fling();
  step(60);
  EXPECT_EQ(0, content->y()) << "content shorter than its window";
}

TEST_F(ScrollerTest, StopsUnderATouch) {
  drag(390, 290, 5);
  scroller->fling();
  step(5);
  scroller->drag({50, 200});
  const double caught = content->y();
  step(10);
  EXPECT_EQ(caught, content->y());
  // The finger never left its hold, so letting go must not bring back the speed from before the
  // touch.
  scroller->fling();
  step(2);
  EXPECT_EQ(caught, content->y()) << "a tap is no drag";
}

TEST_F(ScrollerTest, IsThrownExactlyToAPlace) {
  // The fourth finger moves away from the place it is then thrown to, so its speed must not carry
  // the content the wrong way first.
  const struct {
    double finger, to, lowest, highest;
    int longest;
  } throws[] = {
      {-100, -300, 0, 5000, 25}, {-100, -300, 2000, 5000, 12}, {0, -260, 0, 5000, 25},
      {100, -300, 0, 5000, 25},  {-10, 0, 2000, 5000, 12},
  };
  for (const auto& [finger, to, lowest, highest, longest] : throws) {
    content->setY(-150);
    drag(200, 200 + finger, 6);
    scroller->throwTo(to, lowest, highest);
    const double from = content->y();
    double last = from;
    int steps = 0;
    for (; isMoving(); ++steps) {
      step();
      // The product is negative as soon as a frame moves against the way from start to goal.
      EXPECT_GE((content->y() - last) * (to - from), 0) << "never back nor too far";
      last = content->y();
    }
    EXPECT_EQ(to, content->y());
    EXPECT_LE(steps, longest);
    EXPECT_EQ("completed", told.back());
  }
  // One for each throw: the drags that catch the content must not add any.
  EXPECT_EQ(5, std::count(told.begin(), told.end(), "completed"));
}

TEST_F(ScrollerTest, FollowsTheWheel) {
  const auto turn = [this](double across, double up) {
    WheelEvent event = {{}, across, up};
    content->wheeled.dispatch(event);
    return event.isTaken;
  };
  EXPECT_TRUE(turn(0, -1));
  step(5);
  EXPECT_TRUE(turn(0, -1));
  step(60);
  // Each notch is worth 60. The second came while the first was still moving, so it has to add to
  // the goal and not to the place reached by then.
  EXPECT_EQ(-120, content->y());
  turn(0, -100);
  step(60);
  // 100 notches would go far beyond the end, so the goal is held at -600.
  EXPECT_EQ(-600, content->y());
  EXPECT_FALSE(turn(1, 0)) << "left to a strip around the list";
  content->setHeight(400);
  EXPECT_FALSE(turn(0, 1)) << "there is nothing to scroll";
}

TEST_F(ScrollerTest, ComesBackWhenTheContentBecomesShorter) {
  scroller->jumpTo(-600);
  content->setHeight(600);
  scroller->settle();
  step(60);
  // With a height of 600 the lowest place is 400 - 600 = -200.
  EXPECT_EQ(-200, content->y());

  drag(200, 190);
  scroller->fling();
  content->setHeight(100);
  scroller->settle();
  step(100);
  EXPECT_EQ(0, content->y()) << "though it was still running out";
}

TEST_F(ScrollerTest, KeepsItsShareOfTheWayInNewBounds) {
  content->setY(-300);
  // -300 is half of the old way of 600. The new way is 1000 - 600 = 400, and half of it gives
  // -200.
  scroller->setBounds(100, 600);
  step();
  // The content glides there, so after one frame it is still on its way.
  EXPECT_LT(content->y(), -200);
  step(30);
  EXPECT_EQ(-200, content->y());
  scroller->setBounds(100, 2000);
  step(30);
  // The window is now higher than the content, which leaves no way at all.
  EXPECT_EQ(0, content->y());
}

}  // namespace
}  // namespace engine
