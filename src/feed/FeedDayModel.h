#pragma once

#include "feed/FeedDaysConfig.h"
#include "feed/FeedItemModel.h"

namespace tarso {

/// A day of the feed with its cards, at most one for each of the day's places and in their order.
class FeedDayModel {
 public:
  /// A moment of the day, in milliseconds since 1970.
  explicit FeedDayModel(double date) : date(date) {}

  /// Null for an object without a date. What fills no place of its day is left out.
  static std::shared_ptr<FeedDayModel> parse(const engine::Json& object);
  engine::Json toObject() const;

  double date;
  int appVersion = 0;  ///< of the game that made the day up
  FeedItems feedItems;

  /// The first one, or null.
  std::shared_ptr<FeedItemModel> getFeedItemWithType(const std::string& type) const;
  FeedItems getFeedItemsWithType(const std::string& type) const;

  /// Puts the new card where the old one stands; the day is put in order again.
  void replaceFeedItem(const FeedItemModel& oldItem, std::shared_ptr<FeedItemModel> newItem);

 private:
  const FeedDaysConfig::Places& places() const;
  void order();
};

/// The newest first.
using FeedDays = std::vector<std::shared_ptr<FeedDayModel>>;

}  // namespace tarso
