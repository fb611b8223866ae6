/*
 * Keeps the state of the news in two key-value stores: "news" for what was read, received and last
 * checked, "newslocal" for the reminders still to come. The getters check the type of what they
 * find and fall back to an empty list, -1 or an empty text. Setters replace a whole record under
 * its key, so adding to a list means reading it, appending and storing it again. Reminders are
 * pruned on the way, because saveNotification() rebuilds their list from getNotifications().
 */
#include "persistance/store/StoreNews.h"

#include <algorithm>

#include "engine/base/Calendar.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/KeyValueStore.h"
#include "persistance/store/PersistentData.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr char RECENTLY_READ[] = "news_recently_read";
constexpr char READ_IDS[] = "recentlyReadNewsIds";
constexpr char RECEIVED[] = "news_received";
constexpr char LATEST_ID[] = "latestReceivedNewsId";
constexpr char LAST_CHECKED[] = "news_last_checked";
constexpr char HOUR[] = "lastChecked";
constexpr char NOTIFICATIONS[] = "news_notifications";

// The length of a leap year, so a reminder set for the same day next year stays within it.
constexpr double LONGEST_WAIT = 366 * DateUtils::MILLIS_PER_DAY;

bool holdsId(const Json& list, int newsId) {
  return std::any_of(list.begin(), list.end(), [&](const Json& entry) {
    return engine::looselyEqual(member(entry, "id"), newsId);
  });
}

Json stamped(const char* name, const Json& value, double timestamp) {
  return {{name, {{"value", value}, {"timestamp", timestamp}}}};
}

}  // namespace

StoreNews& StoreNews::instance() { return engine::service<StoreNews>(); }

StoreNews::StoreNews()
    : news_(engine::KeyValueStore::open("news")),
      notifications_(engine::KeyValueStore::open("newslocal")) {}

Json StoreNews::getRecentlyReadNewsIds() const {
  const Json& read = member(news_->get(RECENTLY_READ), READ_IDS);
  return read.is_array() ? read : Json::array();
}

// Reads the raw record, since getRecentlyReadNewsIds() turns a missing list into an empty one and
// here the two differ: without a list everything counts as read, with an empty one nothing does.
bool StoreNews::hasReadNewsId(int newsId) const {
  const Json& read = member(news_->get(RECENTLY_READ), READ_IDS);
  return !read.is_array() || holdsId(read, newsId);
}

void StoreNews::addRecentlyReadNewsId(int newsId, double timestamp) {
  Json read = getRecentlyReadNewsIds();
  // A repeated id keeps its place and its first timestamp.
  if (newsId == -1 || holdsId(read, newsId)) return;
  read.push_back({{"id", newsId}, {"timestamp", timestamp}});
  news_->set(RECENTLY_READ, {{READ_IDS, std::move(read)}});
}

int StoreNews::getLatestRecievedNewsId() const {
  const Json& id = member(member(news_->get(RECEIVED), LATEST_ID), "value");
  return id.is_number() ? engine::toWhole(id) : -1;
}

void StoreNews::setLatestRecievedNewsId(int newsId, double timestamp) {
  if (newsId != -1) news_->set(RECEIVED, stamped(LATEST_ID, newsId, timestamp));
}

std::string StoreNews::getLastChecked() const {
  const Json& hour = member(member(news_->get(LAST_CHECKED), HOUR), "value");
  return hour.is_string() ? hour.get<std::string>() : std::string();
}

void StoreNews::setLastCheckedNow() {
  // One reading of the clock serves both the text and the stamp, so they can't fall into different
  // hours.
  const double now = PersistentData::now();
  news_->set(LAST_CHECKED, stamped(HOUR, getFormattedDateHour(now), now));
}

// Numbers aren't padded: year 2024, month 3, day 5, hour 7 give "2024-3-5_7". Such texts can be
// compared for equality, but don't sort by time.
std::string StoreNews::getFormattedDateHour(double date) {
  const engine::LocalTime time = engine::localTime(date);
  return std::to_string(time.year) + "-" + std::to_string(time.month) + "-" +
         std::to_string(time.day) + "_" + std::to_string(time.hour);
}

std::vector<NewsNotification> StoreNews::getNotifications() const {
  std::vector<NewsNotification> coming;
  const double now = PersistentData::now();
  const Json& stored = notifications_->get(NOTIFICATIONS);
  if (!stored.is_array()) return coming;
  for (const Json& entry : stored) {
    const double date = engine::toNumber(member(entry, "timestamp"));
    // Both bounds are exclusive, and a date that is NaN fails them too.
    if (date > now && date < now + LONGEST_WAIT) {
      coming.push_back({date, engine::toText(member(entry, "message"))});
    }
  }
  return coming;
}

void StoreNews::saveNotification(double date, const std::string& message) {
  Json list = Json::array();
  for (const NewsNotification& coming : getNotifications()) {
    list.push_back({{"timestamp", coming.date}, {"message", coming.message}});
  }
  // The new date isn't checked here; one that has passed is stored, but the next read leaves it
  // out.
  list.push_back({{"timestamp", date}, {"message", message}});
  notifications_->set(NOTIFICATIONS, std::move(list));
  notifications_->flush();
}

const Json& StoreNews::toObject() const { return news_->values(); }

// Leaves an empty list of read ids instead of none, so hasReadNewsId() then answers false, unlike
// in a store that was never written.
void StoreNews::clearAll() {
  news_->set(RECENTLY_READ, {{READ_IDS, Json::array()}});
  news_->set(RECEIVED, stamped(LATEST_ID, -1, 0));
  news_->set(LAST_CHECKED, stamped(HOUR, "", 0));
}

}  // namespace tarso
