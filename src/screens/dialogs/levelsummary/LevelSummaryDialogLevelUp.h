#pragma once

#include "screens/dialogs/levelsummary/LevelSummaryDialog.h"

namespace tarso {

class PackData;

/// A new level, and the pack or the challenge that it has opened.
class LevelSummaryDialogLevelUp : public LevelSummaryDialog {
 public:
  LevelSummaryDialogLevelUp();

  // The player wants to see it; the screen that he comes to presents it.
  engine::Signal<> puzzlePacksSignal;
  engine::Signal<> goldenPuzzlesSignal;

 protected:
  std::string getTrackingScreenName() const override { return "s_level_up"; }
  bool shouldShowLevelUpAnimation() const override { return true; }
  double getTopPadding() const override { return 18; }
  double getPaddingUnderTitle() const override { return 0; }
  engine::TextFormat getTitleFormat() const override;
  std::string getMessage() const override;
  void drawSoftClose() override;
  void handleButtonPress(int index) override;

 private:
  void showOpened();

  const std::shared_ptr<PackData> pack_;  // or none
  const bool opensRegion_;
};

}  // namespace tarso
