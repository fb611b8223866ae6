#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"

namespace engine {
class KeyValueStore;
}

namespace tarso {

/// A reminder of news, which the device shows at its time: milliseconds since 1970.
struct NewsNotification {
  double date = 0;
  std::string message;
};

/// What this device has fetched and its player has read of the news. Articles have whole numbers as
/// ids, -1 for none.
class StoreNews : public engine::Object {
 public:
  static StoreNews& instance();

  /// Also true until the first article was recorded: old news are no news to a new player.
  bool hasReadNewsId(int newsId) const;
  engine::Json getRecentlyReadNewsIds() const;  ///< objects {id, timestamp} in the order read
  void addRecentlyReadNewsId(int newsId, double timestamp);

  int getLatestRecievedNewsId() const;
  void setLatestRecievedNewsId(int newsId, double timestamp);

  /// The hour in which the news were last fetched, as getFormattedDateHour() writes it.
  std::string getLastChecked() const;
  void setLastCheckedNow();
  static std::string getFormattedDateHour(double date);

  /// Forgets those whose time has passed, or is more than a year ahead: such a date is damaged.
  void saveNotification(double date, const std::string& message);
  std::vector<NewsNotification> getNotifications() const;

  /// Scheduled reminders stay.
  void clearAll();
  const engine::Json& toObject() const;

  StoreNews();

 private:
  // Written when the game closes: at worst an article is offered twice.
  const std::shared_ptr<engine::KeyValueStore> news_;
  const std::shared_ptr<engine::KeyValueStore> notifications_;
};

}  // namespace tarso
