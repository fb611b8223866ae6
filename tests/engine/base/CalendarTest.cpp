/*
 * Checks the conversion between milliseconds and local time, with months counted from 0. The time
 * zone holds for the whole process, so each test sets its own first.
 */
#include <gtest/gtest.h>

#include <cstdlib>

#include "engine/base/Calendar.h"

namespace engine {
namespace {

TEST(Calendar, KeepsTheTimeOfDayOverClockChanges) {
  setTimeZone("Europe/Berlin");
  const LocalTime before = {2026, 2, 28, 9, 30};
  LocalTime after = before;
  after.day += 1;  // summer time begins that night
  EXPECT_EQ(23 * 3600 * 1000, millisecondsOf(after) - millisecondsOf(before));
  EXPECT_EQ(9, localTime(millisecondsOf(after)).hour);
  EXPECT_EQ(0, localTime(millisecondsOf(after)).weekday);
}

TEST(Calendar, RollsOverMonthsAndYears) {
  setTimeZone("UTC");
  EXPECT_EQ(29, daysInMonth(2024, 1));
  EXPECT_EQ(31, daysInMonth(2026, 11));
  // Month 12 is the January after, and its day 0 is the last of December 2026.
  const LocalTime time = localTime(millisecondsOf({2026, 12, 0}));
  EXPECT_EQ(2026, time.year);
  EXPECT_EQ(11, time.month);
  EXPECT_EQ(31, time.day);
  // One millisecond before the epoch belongs to the second before it, so the remainder must not be
  // negative.
  EXPECT_EQ(999, localTime(-1).millisecond);
}

TEST(Calendar, NoticesThatThePlayerHasTravelled) {
  setTimeZone("UTC");
  EXPECT_EQ(0, localTime(0).hour);
  ::setenv("TZ", "Asia/Tokyo", 1);
  // The zone was changed in the environment, not through setTimeZone(), and must be noticed all
  // the same.
  EXPECT_EQ(9, localTime(0).hour);
  setTimeZone("UTC");
}

}  // namespace
}  // namespace engine
