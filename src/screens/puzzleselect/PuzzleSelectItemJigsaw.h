#pragma once

#include <vector>

#include "screens/puzzleselect/PuzzleSelectItem.h"

namespace tarso {

/// One jigsaw in a list of two columns: its picture, its region, and how far each of its game modes
/// is. Subclasses fill in the steps of draw().
class PuzzleSelectItemJigsaw : public PuzzleSelectItem {
 public:
  static constexpr double ITEM_HEIGHT = 201;
  static constexpr double PAD = 10;

  /// One PuzzleCompleteStatus a game mode.
  PuzzleSelectItemJigsaw(std::shared_ptr<PuzzleData> puzzleData,
                         std::vector<int> gameModeCompleteStatus,
                         std::shared_ptr<engine::Image> thumbnailImage = nullptr);

  /// Only the first two count.
  void refreshProgresView(std::vector<int> gameModeCompleteStatus);

  double getHeight() const override { return ITEM_HEIGHT; }
  double getWidth() const override;

 protected:
  void draw() override;

  // In the order in which they are called.
  virtual void initHeaderText() {}
  virtual void initRegionText();
  virtual void initImageHolder();
  virtual void initImage();
  virtual void drawModeIcons();
  virtual void drawProgressIndicator();

  virtual double getImageY() const { return 32; }
  /// The game mode, or several joined with "-", whose icons stand on the picture; or none.
  virtual std::string getGameModeTypeToDisplay() const;
  virtual bool shouldIncludeGameModeIcon(const std::string& type) const;

  /// Fills the square with a picture, which is cut to it.
  void showImage(const std::shared_ptr<engine::Image>& image);
  const std::shared_ptr<engine::Sprite>& imageHolder() const { return imageHolder_; }

 private:
  std::vector<int> gameModeCompleteStatus_;
  const std::shared_ptr<engine::Image> thumbnailImage_;
  std::shared_ptr<engine::Sprite> imageHolder_;
  std::shared_ptr<engine::Sprite> progress_;
};

}  // namespace tarso
