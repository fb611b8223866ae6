#pragma once

#include "feed/FeedItemModel.h"
#include "models/packs/PackPuzzleReference.h"
#include "screens/puzzleselect/PuzzleSelectItemRemote.h"

namespace engine {
class TextField;
}

namespace tarso {

/// A puzzle in the feed: half as wide as the screen, with a heading above its picture and what it
/// shows below. Made anew when its item has changed.
class PuzzleSelectItemFeed : public PuzzleSelectItemRemote {
 public:
  double getHeight() const override { return height_; }
  /// To be as high as its neighbour. Before it is first shown.
  void setMinHeight(double height) { height_ = std::max(height_, height); }

 protected:
  PuzzleSelectItemFeed(std::shared_ptr<PuzzleData> puzzle, std::vector<int> statuses)
      : PuzzleSelectItemRemote(std::move(puzzle), std::move(statuses)) {}

  /// Without anything in it while the item has no data.
  static std::shared_ptr<PuzzleData> puzzleOf(const FeedItemModel& item);
  static PackPuzzleReference placeOf(const FeedItemModel& item);

  void init() override;

  struct Heading {
    std::string text;
    double width;
    double size;
  };
  virtual Heading heading() const = 0;
  virtual std::string getCaptionText() const;

  void initHeaderText() override;
  void initRegionText() override;  // the caption stands in its place
  double getImageY() const override { return 36; }
  std::string getGameModeTypeToDisplay() const override;

 private:
  std::shared_ptr<engine::TextField> createCaption() const;

  std::shared_ptr<engine::TextField> caption_;
  double height_ = 0;
};

/// The puzzle of a day, or its second one. Without data it has not arrived yet.
class PuzzleSelectItemFeedDailyPuzzle : public PuzzleSelectItemFeed {
 public:
  PuzzleSelectItemFeedDailyPuzzle(const FeedItemModel& item, double date);

 protected:
  Heading heading() const override;
  std::string getCaptionText() const override;
  void updateThumbnailResourceData() override;
  std::string cacheBucket() const override;

 private:
  const double date_;
  const bool isBonus_;
};

/// A puzzle of one of the player's packs.
class PuzzleSelectItemFeedPlayNow : public PuzzleSelectItemFeed {
 public:
  explicit PuzzleSelectItemFeedPlayNow(const FeedItemModel& item);

 protected:
  Heading heading() const override;
  std::string getCaptionText() const override;
  void updateThumbnailResourceData() override;

 private:
  bool isOfTheArchive() const;  ///< which tells of the puzzle's day instead

  const PackPuzzleReference place_;
};

}  // namespace tarso
