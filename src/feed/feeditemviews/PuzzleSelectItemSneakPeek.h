#pragma once

#include "feed/feeditemviews/PuzzleSelectItemFeed.h"

namespace tarso {

class WatchVideoButton;

/// A puzzle of a pack that the player doesn't have. A video pays for it, unless he has begun it or
/// sees no adverts.
class PuzzleSelectItemSneakPeek : public PuzzleSelectItemFeed {
 public:
  explicit PuzzleSelectItemSneakPeek(const FeedItemModel& item);

  /// A server has told which puzzle it is, and this device knows its pack.
  bool hasPuzzle() const { return hasPuzzle_; }
  /// It can be played now. Never before checkAndUpdateEnabled().
  bool enabled() const { return enabled_; }
  void checkAndUpdateEnabled(bool videoReady);

 protected:
  void init() override;
  void draw() override;
  Heading heading() const override;
  std::string getCaptionText() const override;
  void updateThumbnailResourceData() override;
  std::string getGameModeTypeToDisplay() const override;

 private:
  const std::string type_;
  const PackPuzzleReference place_;
  const bool hasPuzzle_;
  const bool needsVideo_;
  bool enabled_ = false;
  std::shared_ptr<WatchVideoButton> videoButton_;  // or none
};

}  // namespace tarso
