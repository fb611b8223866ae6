#include "feed/GameDate.h"

#include <algorithm>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "feed/TimeSpan.h"
#include "persistance/store/StoreFeed.h"
#include "utils/DateUtils.h"

namespace tarso {

namespace {

double midnightOf(double date) {
  const engine::LocalTime day = engine::localTime(date);
  return engine::millisecondsOf({day.year, day.month, day.day});
}

}  // namespace

GameDate& GameDate::instance() { return engine::service<GameDate>(); }

double GameDate::getToday() const {
  return forcedToday_ ? *forcedToday_ : engine::Time::instance().wallMilliseconds();
}

double GameDate::getPreviousDate(int daysAgo, std::optional<double> date) const {
  return DateUtils::addDays(date ? *date : getToday(), -daysAgo);
}

double GameDate::getLatestConfimedDate() const {
  double latest = *DateUtils::stringToDate(AppConfig::MIN_CONFIRMED_DATE);
  if (const auto update = StoreFeed::instance().getLastServerUpdate()) {
    latest = std::max(latest, *update);
  }
  return forcedToday_ ? std::max(latest, *forcedToday_) : latest;
}

int GameDate::daysSince(double startDate, double date) {
  return TimeSpan::fromDates(midnightOf(startDate), midnightOf(date)).days();
}

int GameDate::daysSince2017(double date) {
  return daysSince(engine::millisecondsOf({2017, 0, 1}), date);
}

}  // namespace tarso
