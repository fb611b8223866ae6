#pragma once

#include "screens/puzzleselect/PuzzleSelectScreen.h"

namespace tarso {

/// Puzzles of players that belong together, such as those that an article of the news presents.
class PuzzleSelectScreenUGC : public PuzzleSelectScreen {
 public:
  PuzzleSelectScreenUGC(std::string title, std::vector<std::shared_ptr<PuzzleData>> puzzles);
  /// The collection that was shown last, for the way back to it.
  PuzzleSelectScreenUGC();

  /// Sent instead of selectSignal: the puzzle, its code, how it was reached (a PuzzleReferer), its
  /// place in the list, and whether it was left half-done.
  engine::Signal<const std::shared_ptr<PuzzleData>&, const std::string&, const std::string&, int,
                 bool>
      selectUGCSignal;

 protected:
  std::string getHeaderText() const override { return title_; }
  int getCompleteStatusOfPuzzleAt(int index) const override;
  bool isPuzzleInProgress(int index) const override;
  void scrollAsNeeded() override {}
  void showUpdateDialogIfRequired() override {}
  void handlePuzzleSelect(const PuzzleSelectItem& row) override;

 private:
  const std::string title_;
};

}  // namespace tarso
