#pragma once

#include "ui/scroller/ScrollerButton.h"

namespace tarso {

class PuzzleData;

/// One puzzle in a list of word puzzles. It draws itself when it is first shown, with the libraries
/// "Common" and "Game".
class PuzzleSelectItem : public ScrollerButton {
 public:
  static constexpr double ITEM_HEIGHT = 60;

  /// `completeStatus` is one of PuzzleCompleteStatus. The picture stands in place of the clue's
  /// text, and belongs to the row from now on.
  PuzzleSelectItem(std::string numberLabel, int completeStatus,
                   std::shared_ptr<PuzzleData> puzzleData, bool inProgress = false,
                   std::shared_ptr<engine::Image> pictureClueImage = nullptr);

  int index = 0;  ///< of the puzzle, for the owner
  const std::shared_ptr<PuzzleData>& puzzleData() const { return puzzleData_; }
  bool completed() const { return completed_; }
  bool inProgress() const { return inProgress_; }
  bool locked() const { return locked_; }

  /// Moves the clue aside.
  void setViewSelected() { moveClue(true); }
  void setViewNormal() { moveClue(false); }

  double getHeight() const override { return ITEM_HEIGHT; }
  void over() override;

 protected:
  void init() override;
  virtual void draw();
  void initBg();
  /// Whether it gets darker under a finger.
  virtual bool shouldUseFilters() const { return true; }

 private:
  std::string getClueText() const;
  void drawNumber(engine::Sprite& content);
  void drawLock(engine::Sprite& content);
  void drawClue(engine::Sprite& content);
  std::shared_ptr<engine::DisplayObject> createPicture() const;
  std::shared_ptr<engine::DisplayObject> createText(double room) const;
  void drawProgress(engine::Sprite& content);
  void moveClue(bool selected);

  const std::string numberLabel_;
  const std::shared_ptr<PuzzleData> puzzleData_;
  const bool completed_;
  const bool inProgress_;
  const bool locked_;
  std::shared_ptr<engine::Image> pictureClueImage_;
  std::shared_ptr<engine::DisplayObject> clue_;
  bool selected_ = false;
};

}  // namespace tarso
