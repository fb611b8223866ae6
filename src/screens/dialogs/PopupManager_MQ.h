#pragma once

#include "screens/dialogs/PopupManager.h"

namespace tarso {

class LevelSummaryDialog;

/// The popups of the jigsaw edition: a new level comes before all else that may follow a puzzle.
class PopupManager_MQ : public PopupManager {
 public:
  engine::Signal<> puzzlePacksSignal;  ///< the player wants to see the pack that has opened

  void showLevelSummaryPopup(const engine::Callback<>& closed, const std::string& type,
                             int requiredLevel) override;

  bool showPostPackPuzzleOffer(const std::string& packId, int puzzleIndex,
                               const std::string& gameModeType, const std::string& referer,
                               const Continue& callback) override;
  bool showPostDailyPuzzleOffer(const Continue& callback) override;
  bool showPostSneakPeekOffer(const std::string& packId, const Continue& callback) override;
  bool showAllPacksCompletePopup(const engine::Callback<>& /*callback*/) override { return false; }
  bool showPopupForAdsOff(const engine::Callback<>& callback) override;

  bool showQuizPopupIfAvailable(const engine::Callback<>& closed,
                                bool followWithBonusOffer) override;
  void showQuizReminderDialog(bool wasRight, const engine::Callback<>& closed) override;

 private:
  void followQuiz(bool wasRight, const engine::Callback<>& closed, bool followWithBonusOffer);
  bool showPendingLevel(const Continue& callback);
  std::shared_ptr<LevelSummaryDialog> createLevelSummary(const std::string& type,
                                                         int requiredLevel);
};

}  // namespace tarso
