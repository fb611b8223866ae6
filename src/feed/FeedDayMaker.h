#pragma once

#include "feed/FeedDayModel.h"
#include "models/packs/PackPuzzleReference.h"

namespace tarso {

/// Makes up days of the feed: a card for each place, with packs and puzzles that other days don't
/// show.
class FeedDayMaker {
 public:
  /// Made up by this version of the game, with `others` beside it.
  std::shared_ptr<FeedDayModel> generateDay(double date, const FeedDaysConfig::Places& places,
                                            const FeedDays& others);

  /// Some puzzle of the player's packs, none of those in `days`. Null when there is none.
  static std::shared_ptr<FeedItemModel> generatePlayNowFeedItem(const FeedDays& days);

 private:
  /// Null when the place stays empty.
  std::shared_ptr<FeedItemModel> generateFeedItemModel(const std::string& place) const;
  std::shared_ptr<FeedItemModel> generateSneakSpecialFeedItem() const;
  static std::shared_ptr<FeedItemModel> generatePlayNowFeedItemFirst();
  std::shared_ptr<FeedItemModel> generateOwnedPackItem() const;
  std::shared_ptr<FeedItemModel> generateLockedPackItem() const;
  std::shared_ptr<FeedItemModel> generateSpecialPackItem() const;
  std::shared_ptr<FeedItemModel> generateSocialPromoItem() const;

  std::vector<std::string> packIdsOf(const std::string& type) const;

  double date_ = 0;
  FeedDays days_;  // the new one is the last
};

}  // namespace tarso
