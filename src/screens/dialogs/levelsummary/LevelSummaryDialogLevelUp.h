#pragma once

#include "screens/dialogs/levelsummary/LevelSummaryDialog.h"

namespace tarso {

class PackData;

/// A new level, and the pack that it has opened.
class LevelSummaryDialogLevelUp : public LevelSummaryDialog {
 public:
  LevelSummaryDialogLevelUp();

  /// The player wants to see the pack, which the menu then presents.
  engine::Signal<> puzzlePacksSignal;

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
  void showPack();

  const std::shared_ptr<PackData> pack_;  // or none
};

}  // namespace tarso
