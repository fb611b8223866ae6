#include "notifications/LocalNotifications.h"

#include <algorithm>
#include <array>

#include "appconfig/Edition.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/device/Notifications.h"
#include "feed/GameDate.h"
#include "feed/quiz/QuizQuestions.h"
#include "feed/quiz/QuizSchedule.h"
#include "locaisation/Lang.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreNews.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Authorisation;
using engine::Notifications;

namespace {

// Days after which the player is reminded.
constexpr std::array NOTIFICATION_TIMING_DAILY = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13};
constexpr std::array NOTIFICATION_TIMING_FUTURE = {20, 21, 22, 30, 31,  32, 40,
                                                   41, 42, 50, 90, 120, 200};

constexpr int LAST_SHORT_TERM_DAY = 14;
constexpr int FIRST_NEWS_ID = 1000;  // above those of all reminders
constexpr double TEST_HASTE = 10000;

std::string payloadFor(const char* action) { return engine::writeJson({{"action", action}}); }

std::string reminderOf(int day, const std::string& product) {
  return (day == 2 ? "Collect your free coins in " : "Play the daily puzzle for ") + product + ".";
}

}  // namespace

LocalNotifications& LocalNotifications::instance() {
  return engine::service<LocalNotifications>(
      &constructByEdition<LocalNotifications, LocalNotifications, LocalNotifications_LQX,
                          LocalNotifications_MQ>);
}

void LocalNotifications::init(bool enabled) {
  enabled_ = enabled;
  if (isEnabled()) Notifications::instance().selected.add(this, &LocalNotifications::onSelected);
  clearBadgeCount();
}

bool LocalNotifications::isEnabled() const {
  return enabled_ && Notifications::instance().isSupported();
}

void LocalNotifications::clearBadgeCount() {
  if (isEnabled()) Notifications::instance().setBadge(0);
}

bool LocalNotifications::hasAuthorisation() const {
  return Notifications::instance().isSupported() &&
         Notifications::instance().authorisation() == Authorisation::Authorised;
}

bool LocalNotifications::shouldPrompt() const {
  return isEnabled() && Notifications::instance().authorisation() == Authorisation::NotDetermined;
}

bool LocalNotifications::shouldQueue() const { return isEnabled() && hasAuthorisation(); }

void LocalNotifications::refreshLocalNotifications() {
  if (Settings::instance().remindersEnabled()) {
    queueDailyNotifications();
  } else {
    queueReengagmentNotifications();
  }
}

void LocalNotifications::queueDailyNotifications() {
  std::vector<int> days(NOTIFICATION_TIMING_FUTURE.begin(), NOTIFICATION_TIMING_FUTURE.end());
  days.insert(days.end(), NOTIFICATION_TIMING_DAILY.begin(), NOTIFICATION_TIMING_DAILY.end());
  queue(std::move(days), false);
}

void LocalNotifications::queueReengagmentNotifications() {
  queue({NOTIFICATION_TIMING_FUTURE.begin(), NOTIFICATION_TIMING_FUTURE.end()}, false);
}

void LocalNotifications::testReminders() {
  queueDailyNotifications();
  queue(days_, true);
}

void LocalNotifications::queue(std::vector<int> days, bool testTiming) {
  if (!isEnabled()) return;
  days_ = std::move(days);
  testTiming_ = testTiming;
  if (hasAuthorisation()) {
    schedule(PersistentData::now());
  } else {
    requestAuthorisation();
  }
}

void LocalNotifications::requestAuthorisation() {
  if (!shouldPrompt()) return;
  Notifications::instance().authorisationChanged.remove(this);
  Notifications::instance().authorisationChanged.addOnce(
      this, &LocalNotifications::onAuthorisationChanged);
  Notifications::instance().requestAuthorisation();
}

void LocalNotifications::onAuthorisationChanged() {
  authorisationChanged.dispatch();
  if (hasAuthorisation()) schedule(PersistentData::now());
}

void LocalNotifications::queueNewsNotification(double seconds, const std::string& message,
                                               bool markAsRead, bool testTiming) {
  // One moment for all: five days ahead must not have become four when the reminders are chosen.
  const double now = PersistentData::now();
  const double date = now + seconds * DateUtils::MILLIS_PER_SECOND;
  const auto stored = StoreNews::instance().getNotifications();
  // Each fetch of the same article comes to a later date.
  const bool isKnown = std::any_of(stored.begin(), stored.end(),
                                   [&](const auto& other) { return other.message == message; });
  if (!isKnown) StoreNews::instance().saveNotification(date, message);
  if (!isEnabled()) return;

  testTiming_ = testTiming;
  if (markAsRead && !hasAuthorisation()) {
    requestAuthorisation();
  } else {
    schedule(now);
  }
}

void LocalNotifications::schedule(double now) {
  Notifications& device = Notifications::instance();
  device.cancelAll();
  const auto send = [&](engine::Notification notification) {
    if (testTiming_) notification.time = now + (notification.time - now) / TEST_HASTE;
    notification.sound = "fx05";
    notification.icon = "ic_tarso_notif";
    notification.count = 1;
    device.schedule(notification);
  };
  std::vector<int> days = days_;
  int newsId = FIRST_NEWS_ID;
  for (const NewsNotification& news : StoreNews::instance().getNotifications()) {
    std::erase(days, static_cast<int>((news.date - now) / DateUtils::MILLIS_PER_DAY));
    send({.id = newsId++,
          .body = news.message,
          .payload = payloadFor("news_screen"),
          .time = news.date});
  }
  for (int id = 0; const int day : days) {
    send({.id = id++,
          .title = headerFor(day),
          .body = messageFor(day),
          .payload = payloadFor("daily_reminder"),
          .time = DateUtils::addDays(now, day)});
  }
}

void LocalNotifications::onSelected(const std::string& payload) {
  const auto chosen = engine::parseJson(payload);
  if (!chosen) return;
  const auto textOf = [&](const char* name) {
    const engine::Json& value = engine::member(*chosen, name);
    return value.is_null() ? std::string() : engine::toText(value);
  };
  action = textOf("action");
  actionValue = textOf("actionValue");
  notificationSelected.dispatch();
}

std::string LocalNotifications::headerFor(int /*day*/) const { return "Reminder"; }

std::string LocalNotifications::messageFor(int day) const { return reminderOf(day, "Tarso Vormi"); }

std::string LocalNotifications_LQX::messageFor(int day) const { return reminderOf(day, "Tarso"); }

std::string LocalNotifications_MQ::headerFor(int day) const {
  return Lang::t(day <= LAST_SHORT_TERM_DAY ? "REMINDER_D1_2_QUIZ_HEADER"
                                            : "REMINDER_D7_PLUS_QUIZ_HEADER");
}

std::string LocalNotifications_MQ::messageFor(int day) const {
  const double date = DateUtils::addDays(GameDate::instance().getToday(), day);
  const QuizData& quiz = QuizSchedule::instance().getQuizData(date, 0);
  auto answers = QuizQuestions::getAnswers(quiz);
  if (engine::random() > 0.5) std::rotate(answers.begin(), answers.begin() + 1, answers.end());
  return QuizQuestions::getQuestion(quiz) + "\na) " + answers[0] + "   b) " + answers[1];
}

}  // namespace tarso
