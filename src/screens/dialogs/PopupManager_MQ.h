#pragma once

#include <any>

#include "models/packs/PackPuzzleReference.h"
#include "screens/dialogs/PopupManager.h"

namespace tarso {

class LevelSummaryDialog;
struct FeedItemModel;

/// The popups of the jigsaw edition: a new level comes before all else that may follow a puzzle.
class PopupManager_MQ : public PopupManager {
 public:
  // The player wants to see what a new level has opened.
  engine::Signal<> puzzlePacksSignal;    ///< a pack
  engine::Signal<> goldenPuzzlesSignal;  ///< a challenge of the gallery

  /// A puzzle was chosen, as in a menu: one of MenuSignalTypes with its value.
  engine::Signal<const std::string&, const std::any&> menuSignal;

  void showLevelSummaryPopup(const engine::Callback<>& closed, const std::string& type,
                             int requiredLevel) override;

  bool showPostPackPuzzleOffer(const std::string& packId, int puzzleIndex,
                               const std::string& gameModeType, const std::string& referer,
                               const Continue& callback) override;
  bool showPostDailyPuzzleOffer(const Continue& callback) override;
  bool showPostSneakPeekOffer(const std::string& packId, const Continue& callback) override;
  bool showAllPacksCompletePopup(const engine::Callback<>& /*callback*/) override { return false; }
  bool showPopupForAdsOff(const engine::Callback<>& callback) override;

  /// Once a day, a puzzle of a pack that the player doesn't have.
  bool showSneakPeekOffer(const Continue& callback);

  bool showQuizPopupIfAvailable(const engine::Callback<>& closed,
                                bool followWithBonusOffer) override;
  void showQuizReminderDialog(bool wasRight, const engine::Callback<>& closed) override;

  /// The game may not see the player's photos.
  void showPhotoReelPermissionsDialog();

 private:
  void offerSneakPeek(const FeedItemModel& item, const PackPuzzleReference& place,
                      const Continue& callback);
  void showQuiz(const std::vector<std::string>& types, double day, const engine::Callback<>& closed,
                bool followWithBonusOffer);
  void followQuiz(bool wasRight, const engine::Callback<>& closed, bool followWithBonusOffer);
  bool showPendingLevel(const Continue& callback);
  std::shared_ptr<LevelSummaryDialog> createLevelSummary(const std::string& type,
                                                         int requiredLevel);

  engine::Callback<> returnToQuiz_;  // after a look at the level
};

}  // namespace tarso
