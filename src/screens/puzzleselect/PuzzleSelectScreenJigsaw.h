#pragma once

#include "screens/puzzleselect/PuzzleSelectScreen.h"

namespace tarso {

class AdminButtonHolder;

/// The puzzles of a pack of the jigsaw edition: two pictures a line. Of several game modes the
/// player chooses one first. An admin has buttons to finish the pack.
class PuzzleSelectScreenJigsaw : public PuzzleSelectScreen {
 public:
  using PuzzleSelectScreen::PuzzleSelectScreen;
  ~PuzzleSelectScreenJigsaw() override;

 protected:
  void draw() override;
  void onResize() override;
  int getNumRows() const override { return 2; }
  void addBg() override;
  std::shared_ptr<PuzzleSelectItem> createPuzzleSelectItem(
      const std::shared_ptr<PuzzleData>& puzzle, int index) override;
  void promptForGameMode(const PuzzleSelectItem& row) override;

 private:
  std::vector<int> statusesOf(int index) const;

  void addAdminButtons();
  /// Completes every mode, or only the first, but for as many as are to be left.
  void adminFinishAll(int numToLeaveIncomplete, bool onlyMode1, bool earnCoins);
  void refresh();

  std::shared_ptr<AdminButtonHolder> adminButtons_;  // or none
};

}  // namespace tarso
