#pragma once

#include <optional>

#include "engine/base/Signal.h"
#include "feed/FeedDayModel.h"

namespace tarso {

/// The jigsaw edition's feed: the cards of today and of the two days before. They are made up here
/// and kept; the servers add each day's two puzzles, and those that give a glimpse of locked packs.
///
///     feed.feedUpdated.add(this, &HomeScreen::showPuzzles);
///     feed.getFeed();  // tells at once, and again whenever something has arrived
class FeedModel : public engine::Object {
 public:
  static FeedModel& instance();

  static constexpr int daysToShow = 3;

  engine::Signal<const FeedDays&> feedUpdated;
  engine::Signal<> serverUpdateFailed;

  /// Asks the servers when something is missing, always with the first flag and never for the
  /// day's puzzles with the second. Tells the feed before it returns.
  void getFeed(bool forceRefreshFromServer = false, bool forceLocalOnly = false);

  // Of the feed that was told last.

  /// The first one of that day; of today without a date. Null when there is none.
  std::shared_ptr<FeedItemModel> getFeedItem(const std::string& type,
                                             std::optional<double> date = {}) const;
  /// Of all days.
  FeedItems getFeedItemsWithType(const std::string& type) const;

 private:
  FeedDays getFeedInstant(double today) const;
  static bool regeneratePlayNowsThatArentAvailableOnThisDevice(const FeedDays& days);
  bool needsServerUpdate() const;

  void updateFromServer();
  void handleReply(const engine::Json& reply);
  void mergeFeedDaysFromServer(const FeedDays& serverDays);

  /// One puzzle at a time, until one fails; `hasNews` when one has arrived since the feed was told.
  void checkAndFillSneakPeekItems(bool hasNews = false);

  void tell() { feedUpdated.dispatch(days_); }

  FeedDays days_;
};

}  // namespace tarso
