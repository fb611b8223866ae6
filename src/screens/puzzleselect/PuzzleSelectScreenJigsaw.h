#pragma once

#include "screens/puzzleselect/PuzzleSelectScreen.h"

namespace tarso {

/// The puzzles of a pack of the jigsaw edition: two pictures a line. Of several game modes the
/// player chooses one first.
class PuzzleSelectScreenJigsaw : public PuzzleSelectScreen {
 public:
  using PuzzleSelectScreen::PuzzleSelectScreen;

 protected:
  int getNumRows() const override { return 2; }
  void addBg() override;
  std::shared_ptr<PuzzleSelectItem> createPuzzleSelectItem(
      const std::shared_ptr<PuzzleData>& puzzle, int index) override;
  void promptForGameMode(const PuzzleSelectItem& row) override;

 private:
  std::vector<int> statusesOf(int index) const;
};

}  // namespace tarso
