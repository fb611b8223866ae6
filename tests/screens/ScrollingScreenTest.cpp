#include <gmock/gmock.h>

#include "engine/controls/ListArranger.h"
#include "engine/display/Quad.h"
#include "screens/ScrollingScreen.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

using engine::make;
using engine::Point;

struct PlainRow : ScrollerButton {
  void init() override {
    ScrollerButton::init();
    addChild(make<engine::Quad>(307, 60));
    setSize(307, 60);
  }
};

struct PlainList : ScrollingScreen {
  PlainList(int count, std::string& told) : count(count), told(told) {}

  void addItems() override {
    for (int i = 0; i < count; ++i) {
      rows.push_back(make<PlainRow>());
      rows.back()->triggered.add([this, i] { told += std::to_string(i); });
      list().add(rows.back());
    }
    updateListSize();
  }
  void keepRows(std::size_t count) {
    for (; rows.size() > count; rows.pop_back()) list().remove(rows.back().get());
    updateListSize();
  }
  void handleBackGesture() override { told += "back"; }

  int count;
  std::string& told;
  std::vector<std::shared_ptr<PlainRow>> rows;
};

struct PlainStrip : PlainList {
  using PlainList::PlainList;
  engine::Orientation getListOrientation() const override {
    return engine::Orientation::Horizontal;
  }
};

/// Rows stand at 61, 130, 199 and so on.
struct ScrollingScreenTest : WidgetFixture {
  std::shared_ptr<PlainList> show(int count = 10) {
    told.clear();
    const auto list = stage().addChild(make<PlainList>(count, told));
    driver().wait(0.2);
    return list;
  }
  void swipe(Point from, Point to) {
    driver().press(1, from);
    driver().move(1, to);
    driver().lift(1);
  }
  std::string told;
};

TEST_F(ScrollingScreenTest, LaysOutAColumnThatScrollsToItsEnd) {
  const auto list = show();
  EXPECT_EQ(list->rows[0]->globalPosition(), (Point{6, 61}));
  EXPECT_EQ(list->rows[2]->globalPosition(), (Point{6, 199}));
  for (const auto& [wanted, reached] :
       {std::pair(100.0, 0.0), {-100000.0, -194.0}, {-50.0, -50.0}}) {
    list->scrollTo(wanted);
    EXPECT_EQ(list->getScrollingContentPosition(), reached);
  }
  const auto shortList = show(2);
  shortList->scrollTo(-50);
  EXPECT_EQ(shortList->getScrollingContentPosition(), 0);
}

TEST_F(ScrollingScreenTest, ATapChoosesARowAndADragDoesNot) {
  const auto list = show();
  driver().press(1, {200, 150});
  EXPECT_TRUE(list->rows[1]->isOver());
  driver().move(1, {300, 155});
  driver().lift(1);
  EXPECT_EQ(told, "1");
  EXPECT_FALSE(list->rows[1]->filter());

  driver().press(1, {200, 150});
  driver().move(1, {200, 143});
  EXPECT_FALSE(list->rows[1]->isOver());
  driver().move(1, {200, 150});
  driver().lift(1);
  EXPECT_EQ(told, "1");
}

TEST_F(ScrollingScreenTest, ASecondFingerChoosesNothing) {
  const auto list = show();
  driver().press(1, {100, 80});
  driver().press(2, {100, 150});
  EXPECT_FALSE(list->rows[1]->isOver());
  driver().lift(2);
  driver().lift(1);
  EXPECT_EQ(told, "0");
}

TEST_F(ScrollingScreenTest, AThrownListRunsOnAndComesToRest) {
  const auto list = show(100);
  driver().drag({200, 500}, {200, 300}, 0.1);
  const double atLift = list->getScrollingContentPosition();
  EXPECT_LT(atLift, -150);
  driver().wait(0.2);
  EXPECT_LT(list->getScrollingContentPosition(), atLift - 50);
  driver().wait(5);
  const double rest = list->getScrollingContentPosition();
  driver().wait(0.5);
  EXPECT_EQ(list->getScrollingContentPosition(), rest);
  EXPECT_EQ(told, "");
}

TEST_F(ScrollingScreenTest, ASwipeToTheRightGoesBackFromTheLeftHalf) {
  struct Case {
    Point from, way;
    const char* told;
  };
  for (const Case& c : {Case{{159, 150}, {26, 39}, "back"},
                        {{160, 150}, {26, 0}, "1"},
                        {{100, 150}, {25, 0}, "1"},
                        {{100, 150}, {100, 40}, ""}}) {
    const auto list = show();
    swipe(c.from, c.from + c.way);
    EXPECT_EQ(told, c.told) << c.from.x << " by " << c.way.x << ", " << c.way.y;
    list->destroy();
  }
}

TEST_F(ScrollingScreenTest, AfterASwipeThatIsIgnoredTheListGoesOnWorking) {
  const auto list = show();
  swipe({50, 300}, {150, 335});
  EXPECT_EQ(told, "back");
  EXPECT_GT(list->getScrollingContentPosition(), 0);
  driver().wait(1);
  EXPECT_EQ(list->getScrollingContentPosition(), 0);
  driver().tap({100, 150});
  driver().tap({100, 220});
  EXPECT_EQ(told, "back12");
}

TEST_F(ScrollingScreenTest, ASuspendedTouchChoosesNothingAndIsForgotten) {
  const auto list = show();
  driver().press(1, {100, 150});
  driver().suspend();
  driver().resume();
  EXPECT_FALSE(list->rows[1]->isOver());
  driver().tap({100, 220});
  EXPECT_EQ(told, "2");
}

TEST_F(ScrollingScreenTest, ShowsOnlyRowsThatCanBeSeen) {
  const auto list = show(50);
  const auto& rows = list->rows;
  list->scrollTo(-121);  // the first row ends at the upper edge
  EXPECT_FALSE(rows[0]->visible());
  EXPECT_TRUE(rows[1]->visible());
  list->scrollTo(-120);
  EXPECT_TRUE(rows[0]->visible());
  const int first = 8;  // at 613, so that 45 take it to the lower edge
  list->scrollTo(-45);
  EXPECT_FALSE(rows[first]->visible());
  list->scrollTo(-46);
  EXPECT_TRUE(rows[first]->visible());
}

TEST_F(ScrollingScreenTest, ComesBackWhenItHasLostMostOfItsRows) {
  const auto list = show(50);
  list->scrollTo(-100000);
  list->keepRows(5);
  driver().wait(1);
  EXPECT_EQ(list->getScrollingContentPosition(), 0);
  EXPECT_TRUE(list->rows[0]->visible());
  driver().tap({100, 150});
  EXPECT_EQ(told, "1");
}

TEST_F(ScrollingScreenTest, FollowsTheWheel) {
  const auto list = show(50);
  driver().wheel({100, 300}, -3);
  driver().wait(1);
  EXPECT_EQ(list->getScrollingContentPosition(), -180);
  EXPECT_FALSE(list->rows[0]->visible());
}

TEST_F(ScrollingScreenTest, AStripGoesSidewaysAndNeverBack) {
  const auto strip = stage().addChild(make<PlainStrip>(10, told));
  driver().wait(0.2);
  strip->scrollTo(-100);
  swipe({100, 100}, {150, 100});
  EXPECT_EQ(told, "");
  EXPECT_GE(strip->getScrollingContentPosition(), -50);
  driver().wait(1);
  strip->scrollTo(-100000);
  const engine::Point last = strip->rows.back()->globalPosition();
  EXPECT_LT(last.x + 307, 320 - 130);
}

TEST_F(ScrollingScreenTest, KeepsItsShareOfTheWayInAnotherWindow) {
  const auto list = show(50);
  list->scrollTo(-100000);
  resize(1136, 640);
  driver().wait(1);
  const double reached = list->getScrollingContentPosition();
  list->scrollTo(-100000);
  EXPECT_NEAR(reached, list->getScrollingContentPosition(), 1);
}

}  // namespace tarso
