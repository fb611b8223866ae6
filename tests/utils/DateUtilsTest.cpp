/*
 * Checks reading, writing and comparing of days in local time. The tests run in Berlin time, whose
 * clock changes make some days shorter or longer than 24 hours. Months given to millisecondsOf()
 * count from 0, so 4 is May.
 */
#include <gtest/gtest.h>

#include "engine/base/Calendar.h"
#include "utils/DateUtils.h"

namespace tarso {

struct DateUtilsTest : testing::Test {
  void SetUp() override { engine::setTimeZone("Europe/Berlin"); }
  // The time zone is shared by the whole process and would otherwise carry over into later tests.
  void TearDown() override { engine::setTimeZone("UTC"); }
};

TEST_F(DateUtilsTest, DaysAreReadBackAsTheyWereWritten) {
  const std::optional<double> date = DateUtils::stringToDate("2019-5-1");
  ASSERT_TRUE(date);
  EXPECT_EQ(*date, engine::millisecondsOf({2019, 4, 1}));
  EXPECT_EQ(DateUtils::dateToString(*date), "2019-05-01");
  EXPECT_EQ(DateUtils::formatDate(*date), "May 1, 2019");
  // A day past the end of the month rolls over: 32 January is 1 February.
  EXPECT_EQ(DateUtils::dateToString(*DateUtils::stringToDate("2019-01-32")), "2019-02-01");
}

TEST_F(DateUtilsTest, WhatIsNoDayIsNoDate) {
  // The whole text has to be a date, so missing parts, trailing letters, a negative month and a
  // year too large are refused.
  for (const char* text :
       {"", "2019", "2019-05", "2019-05-", "soon", "2019-05-01x", "2019--1-2", "99999999999-1-1"}) {
    EXPECT_FALSE(DateUtils::stringToDate(text)) << text;
  }
}

TEST_F(DateUtilsTest, ADayLastsFromMidnightToMidnight) {
  const double early = engine::millisecondsOf({2019, 4, 1, 0, 1});
  const double late = engine::millisecondsOf({2019, 4, 1, 23, 59});
  EXPECT_TRUE(DateUtils::datesAreEqual(early, late));
  // One hour after 23:59 it is 00:59 on the next day.
  EXPECT_FALSE(DateUtils::datesAreEqual(late, late + DateUtils::MILLIS_PER_HOUR));
  EXPECT_FALSE(DateUtils::datesAreEqual({}, {}));
}

TEST_F(DateUtilsTest, AddingDaysKeepsTheTimeOfDayWhenTheClocksChange) {
  const double date = engine::millisecondsOf({2019, 2, 30, 23, 30}) + 0.5;
  const double next = DateUtils::addDays(date, 1);
  EXPECT_EQ(next, engine::millisecondsOf({2019, 2, 31, 23, 30}) + 0.5);
  // Clocks went forward on 31 March 2019, so this day has 23 hours; adding 24 would end at 00:30.
  EXPECT_EQ(next - date, 23 * DateUtils::MILLIS_PER_HOUR);
  EXPECT_EQ(DateUtils::addDays(next, -1), date);
}

}  // namespace tarso
