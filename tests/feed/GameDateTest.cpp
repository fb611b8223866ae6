/*
 * Checks how the feed counts days and measures spans of time. The date helper yields milliseconds
 * in the time zone that the fixture sets, Berlin, so that the cases meet changes of the clock.
 * That zone is shared by the whole process, which is why the destructor puts UTC back. The
 * TimeSpan test is plain arithmetic and does without the fixture.
 */
#include "engine/base/Calendar.h"
#include "feed/GameDate.h"
#include "feed/TimeSpan.h"
#include "models/packs/HiddenPacks.h"
#include "persistance/store/StoreFeed.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

// Takes months from 1 to 12, while engine::millisecondsOf counts them from 0.
double date(int year, int month, int day, int hour = 0) {
  return engine::millisecondsOf({year, month - 1, day, hour});
}

class GameDateTest : public StoreFixture {
 protected:
  GameDateTest() { engine::setTimeZone("Europe/Berlin"); }
  ~GameDateTest() override { engine::setTimeZone("UTC"); }

  GameDate& dates() { return GameDate::instance(); }
};

// July 1 is 181 dates after New Year, but its midnight comes an hour early in summer time, so just
// 180 whole days have passed. By December 1 the hour is back and the count is the full 334.
TEST_F(GameDateTest, CountsDaysByTheirMidnights) {
  const std::pair<double, int> cases[] = {{date(2017, 1, 1, 23), 0},
                                          {date(2017, 1, 2), 1},
                                          {date(2016, 12, 31, 12), -1},
                                          {date(2017, 7, 1, 9), 180},  // one short in summer time
                                          {date(2017, 12, 1, 9), 334}};
  for (const auto& [moment, days] : cases) EXPECT_EQ(days, GameDate::daysSince2017(moment));
}

TEST_F(GameDateTest, GoesBackByDaysOfTheCalendar) {
  EXPECT_EQ(date(2020, 2, 29, 15), dates().getPreviousDate(1, date(2020, 3, 1, 15)));
  EXPECT_EQ(date(2020, 12, 15, 8), dates().getPreviousDate(31, date(2021, 1, 15, 8)));
  EXPECT_EQ(NOW, dates().getPreviousDate(0));
}

TEST_F(GameDateTest, OnlyTheServerAndAForcedDateConfirmADay) {
  restart("MQ");
  const double floor = date(2018, 6, 1);
  EXPECT_EQ(floor, dates().getLatestConfimedDate());
  StoreFeed::instance().setLastServerUpdate(date(2019, 3, 15, 14));
  EXPECT_EQ(date(2019, 3, 15, 14), dates().getLatestConfimedDate());
  // With March 15, 2019 confirmed, the daily pack of February is open and the one of March, a
  // month still running, is not.
  for (const auto& [id, isOpen] :
       {std::pair("mq_daily_2019_02_feb", true), std::pair("mq_daily_2018_12_dec", true),
        std::pair("mq_daily_2019_03_mar", false), std::pair("mq_daily_bonus_2018_12_dec", false),
        std::pair("mq_golden_08", false), std::pair("mq_special_promozorvane", false),
        std::pair("mq_special_cats", true)}) {
    EXPECT_EQ(isOpen, !HiddenPacks::shouldOmitPack(id)) << id;
  }
  dates().forceToday(date(2020, 1, 1));
  EXPECT_EQ(date(2020, 1, 1), dates().getToday());
  EXPECT_EQ(date(2020, 1, 1), dates().getLatestConfimedDate());
}

TEST(TimeSpan, ItsPartsKeepTheSign) {
  // 86400000 + 3600000 + 60000 + 1000 + 1, which is one of each part.
  const TimeSpan span(90061001);
  EXPECT_EQ(std::tuple(1, 1, 1, 1, 1), std::tuple(span.days(), span.hours(), span.minutes(),
                                                  span.seconds(), span.milliseconds()));
  // Fractions are rounded down, not towards zero, so -0.5 becomes -1.
  EXPECT_EQ(-1, TimeSpan(-0.5).totalMilliseconds());
  EXPECT_EQ(-1, TimeSpan::fromHours(-25).hours());
  // 30 days are 2592000000 ms, more than a signed 32-bit integer can hold.
  EXPECT_EQ(0, TimeSpan::fromDays(30).milliseconds());
}

}  // namespace
}  // namespace tarso
