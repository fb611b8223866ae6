#pragma once

#include "feed/FeedItemModel.h"
#include "ui/scroller/ScrollerButton.h"

namespace tarso {

/// Makes the card for an item of the feed.
struct FeedItemViewCreator {
  /// Null for an item that shows nothing. The card's button id tells what a press on it means; its
  /// extra data is the pack of a pack's card, and the engine::Callback<> to follow of a
  /// promotion's.
  static std::shared_ptr<ScrollerButton> createFeedItemView(const FeedItemModel& item, double date);
};

}  // namespace tarso
