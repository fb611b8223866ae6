#include "external/NewsController.h"

#include <cmath>
#include <string>

#include "appconfig/AppConfig.h"
#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "external/API.h"
#include "models/Top5.h"
#include "notifications/LocalNotifications.h"
#include "persistance/store/PersistentData.h"
#include "persistance/store/StoreNews.h"
#include "serverapi/TarsoAPI.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr int FIRST_PLAUSIBLE_YEAR = 2000;
constexpr int SECONDS_PER_DAY = 86400;

bool hasArticles(const Json& reply) {
  const Json& articles = member(reply, "news_items");
  return articles.is_array() && !articles.empty();
}

/// "version: 40500 and above" is for 40500; not a number when there is none.
double lowestVersion(const std::string& bounds) {
  const std::size_t sign = bounds.find(": ");
  if (sign == std::string::npos) return NAN;
  const std::string number = bounds.substr(sign + 2, bounds.find(' ', sign + 2) - sign - 2);
  return number.empty() ? NAN : engine::toNumber(number);
}

/// Two days after the article's own.
void remindOf(const Json& article) {
  const Json& text = member(member(article, "extra_data"), "notification_text");
  if (!engine::isTruthy(text)) return;
  const double days =
      std::floor(engine::toNumber(member(article, "seconds_until_live")) / SECONDS_PER_DAY);
  if (!std::isfinite(days)) return;
  if (!(lowestVersion(article.at("version_bounds")) <= AppConfig::APP_VERSION)) return;
  LocalNotifications::instance().queueNewsNotification((days + 2) * SECONDS_PER_DAY,
                                                       engine::toText(text), true);
}

}  // namespace

NewsController& NewsController::instance() { return engine::service<NewsController>(); }

bool NewsController::shouldCheck() const {
  const double now = PersistentData::now();
  return engine::localTime(now).year < FIRST_PLAUSIBLE_YEAR ||
         StoreNews::instance().getLastChecked() != StoreNews::getFormattedDateHour(now);
}

int NewsController::getLatestReceivedArticleId() const {
  return StoreNews::instance().getLatestRecievedNewsId();
}

bool NewsController::hasReadLatestReceivedArticle() const {
  const int latest = getLatestReceivedArticleId();
  return latest == -1 || StoreNews::instance().hasReadNewsId(latest) ||
         Top5::instance().hasCompletedAnyPuzzles();
}

void NewsController::getNewsAndScheduleNotifications(bool markAsRead) {
  if (markAsRead) {
    StoreNews::instance().addRecentlyReadNewsId(getLatestReceivedArticleId(),
                                                PersistentData::now());
  }
  API::tarsoAPI().getNewsArticles(
      "android", std::to_string(AppConfig::APP_VERSION),
      {this, [this, markAsRead](const Json& reply) { receive(reply, markAsRead); }},
      {this, [this] { failureSignal.dispatch(); }});
}

/// An error in the reply goes on as a failure of the request; what was recorded before it stays.
void NewsController::receive(const Json& reply, bool markAsRead) {
  if (!hasArticles(reply)) return failureSignal.dispatch();
  const Json& articles = reply["news_items"];
  for (const Json& article : articles) {
    const Json& puzzles = member(member(member(article, "extra_data"), "value"), "puzzles");
    if (puzzles.is_array()) Top5::instance().parseTop5PuzzleData(puzzles);
  }
  const int latest = engine::toWhole(articles.front().at("id"));
  const double now = PersistentData::now();
  StoreNews& store = StoreNews::instance();
  store.setLatestRecievedNewsId(latest, now);
  store.setLastCheckedNow();
  if (markAsRead) {
    store.addRecentlyReadNewsId(latest, now);
    const Json& upcoming = member(reply, "upcoming");
    if (!upcoming.is_null()) remindOf(upcoming);
  }
  successSignal.dispatch(articles);
}

void NewsController::getNewsAdmin(int index) {
  API::tarsoAPI().getNewsArticlesAdmin(index,
                                       {this,
                                        [this](const Json& reply) {
                                          hasArticles(reply)
                                              ? successSignal.dispatch(reply["news_items"])
                                              : failureSignal.dispatch();
                                        }},
                                       {this, [this] { failureSignal.dispatch(); }});
}

}  // namespace tarso
