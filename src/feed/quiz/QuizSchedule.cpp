/*
 * Reads the packaged questions once and picks those of a day by arithmetic alone, so no record of
 * what was asked is needed.
 */
#include "feed/quiz/QuizSchedule.h"

#include <chrono>

#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace tarso {
namespace {

/// Of the calendar, so that no clock change makes two days one.
long dayNumber(double date) {
  const engine::LocalTime time = engine::localTime(date);
  // The months of LocalTime count from 0, those of chrono from 1.
  const std::chrono::year_month_day day =
      std::chrono::year(time.year) / static_cast<int>(time.month + 1) / static_cast<int>(time.day);
  return std::chrono::sys_days(day).time_since_epoch().count();
}

}  // namespace

QuizSchedule& QuizSchedule::instance() { return engine::service<QuizSchedule>(); }

void QuizSchedule::init() {
  Object::init();
  if (const auto file = engine::Files::packaged().readJson("quiz.json")) {
    for (const engine::Json& question : engine::member(*file, "questions")) {
      questions_.push_back(QuizData::parse(question));
    }
  }
  if (questions_.size() < 2) throw engine::Error("the package has no quiz");
}

const QuizData& QuizSchedule::getQuizData(double date, int index) const {
  const long count = static_cast<long>(questions_.size());
  // With 5 questions, day 3 gets places 6 % 5 = 1 and 2, day 4 gets 3 and 4, and day 5 begins
  // again at 0.
  const long place = (2 * dayNumber(date) + index) % count;
  // Days before 1970 are negative, and so is their remainder: day -1 with 5 questions gives -2,
  // which becomes 3.
  return questions_[place < 0 ? place + count : place];
}

}  // namespace tarso
