/*
 * Keeps the feed's days, the quiz answers by date and the time of the last update as three
 * separate values, created in init. Each setter writes its whole value back, and the getters check
 * the shape of what is stored before they use it.
 */
#include "persistance/store/StoreFeed.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/store/values/TimestampValue.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

StoreFeed& StoreFeed::instance() { return engine::service<StoreFeed>(); }

void StoreFeed::init() {
  PersistentData::init();
  days_ = std::make_shared<TimestampValue>(Json{{"days", Json::array()}});
  quizResults_ = std::make_shared<TimestampValue>(Json::object());
  lastServerUpdate_ = std::make_shared<TimestampValue>(-1);
  addDataValue("feed_data", days_);
  addDataValue("feed_quiz_results", quizResults_);
  addDataValue("feed_last_server_update", lastServerUpdate_);
}

std::vector<Json> StoreFeed::getFeed() const {
  const Json stored = days_->getValue();
  const Json& list = member(stored, "days");
  if (!list.is_array()) return {};
  std::vector<Json> days;
  // Drops days without a text date, which the sort below relies on: it reads the date unchecked.
  std::copy_if(list.begin(), list.end(), std::back_inserter(days),
               [](const Json& day) { return member(day, "date").is_string(); });
  // Dates written year first sort as text in order of time, so "2019-05-02" comes before
  // "2019-05-01" here. Days with the same date keep their stored order.
  std::stable_sort(days.begin(), days.end(), [](const Json& one, const Json& other) {
    return one["date"].get_ref<const std::string&>() > other["date"].get_ref<const std::string&>();
  });
  return days;
}

void StoreFeed::setFeed(const std::vector<Json>& days) { days_->setValue({{"days", days}}); }

int StoreFeed::getQuizResult(double date, int index) const {
  const Json results = quizResults_->getValue();
  const Json& day = member(results, DateUtils::dateToString(date));
  const bool isKnown = day.is_array() && index >= 0 && index < static_cast<int>(day.size());
  return isKnown ? engine::toWhole(day[index]) : NOT_ANSWERED;
}

void StoreFeed::setQuizResult(double date, int result, int index) {
  Json results = quizResults_->getValue();
  if (!results.is_object()) results = Json::object();
  Json& day = results[DateUtils::dateToString(date)];
  // A new day starts as null and becomes a list here. It is then filled up to the index: answer 2
  // of an empty day adds three NOT_ANSWERED, and the last is overwritten.
  if (!day.is_array()) day = Json::array();
  while (static_cast<int>(day.size()) <= index) day.push_back(NOT_ANSWERED);
  day[index] = result;
  quizResults_->setValue(results);
}

std::optional<double> StoreFeed::getLastServerUpdate() const {
  const double time = engine::toNumber(lastServerUpdate_->getValue());
  // The default of -1 passes and gives a time just before 1970, while 0 counts as no date.
  if (time == 0 || !std::isfinite(time)) return {};
  return time;
}

void StoreFeed::setLastServerUpdate(double date) { lastServerUpdate_->setValue(date); }

}  // namespace tarso
