/*
 * Moves the clock through March 2024 to see how days without adverts are counted, extended and
 * merged with the cloud's history. The remaining days are worked out from the history's entries,
 * so tests can add days by writing entries to the cloud.
 */
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "persistance/store/StoreNoAdDays.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class StoreNoAdDaysTest : public StoreFixture {
 protected:
  StoreNoAdDays& store() { return StoreNoAdDays::instance(); }
  void goTo(int day, int hour, int minute = 0, int second = 0, int millisecond = 0) {
    engine::Time::instance().set(
        engine::millisecondsOf({2024, 2, day, hour, minute, second, millisecond}));
  }
};

TEST_F(StoreNoAdDaysTest, DaysRunFromTheEndOfTodayAndFurtherOnesFollow) {
  goTo(1, 10);
  EXPECT_EQ(-1, store().getDays());
  store().addDays(3);
  EXPECT_EQ(3, store().getDays());
  goTo(2, 10);
  // The first three days last until the end of 4 March, these two until the end of the 6th. From
  // the 2nd at ten that is 4 days and 14 hours, and a day begun counts whole: 5.
  store().addDays(2);
  EXPECT_EQ(5, store().getDays());
  goTo(6, 23, 59, 59, 998);
  EXPECT_EQ(1, store().getDays());
  goTo(6, 23, 59, 59, 999);
  EXPECT_EQ(0, store().getDays());
  EXPECT_FALSE(store().hasTimeRemaining());
  goTo(7, 0);
  EXPECT_EQ(-1, store().getDays());
  store().addDays(1);
  EXPECT_EQ(1, store().getDays());
}

TEST_F(StoreNoAdDaysTest, DaysEarnedOnTwoDevicesAddUp) {
  goTo(1, 10);
  store().addDays(3);
  cloud->objects["noAdDays"] = engine::writeJson(
      {{"history", {{{"t", engine::millisecondsOf({2024, 2, 2, 12})}, {"d", 4}}, {{"d", "x"}}}}});
  // 3 days of its own and 4 from the cloud. The damaged entry adds nothing, yet stays in the
  // history as its third.
  EXPECT_EQ(7, store().getDays());
  EXPECT_EQ(3u, cloud->get("noAdDays")["history"].size());
}

TEST_F(StoreNoAdDaysTest, DaysThatWereBoughtOneByOneAllCount) {
  goTo(1, 10);
  store().addDays(1);
  const engine::Json day = cloud->get("noAdDays")["history"][0];
  // Equal entries are separate purchases and must not be merged into one.
  cloud->objects["noAdDays"] = engine::writeJson({{"history", {day, day}}});
  EXPECT_EQ(2, store().getDays());
}

}  // namespace
}  // namespace tarso
