#include "screens/dialogs/PopupManager_MQ.h"

#include "appconfig/menus/MainMenu.h"
#include "appconfig/packs/PackIds.h"
#include "external/WebExits.h"
#include "game/PuzzleReferer.h"
#include "gamemodes/GameModeTypes.h"
#include "models/levels/LevelModel.h"
#include "screens/dialogs/levelsummary/LevelSummaryDialogLevelUp.h"
#include "sound/Sounds.h"

namespace tarso {

using engine::make;

namespace {

constexpr int PUZZLE_BEFORE_RATING_MQ = 8;

}  // namespace

// Levels

std::shared_ptr<LevelSummaryDialog> PopupManager_MQ::createLevelSummary(const std::string& type,
                                                                        int requiredLevel) {
  LevelModel& levels = LevelModel::instance();
  if (type.starts_with("need_higher_level")) {
    return make<LevelSummaryDialogNeedHigher>(requiredLevel);
  }
  const bool isNew = type == "level_up" || (type == "auto" && levels.pendingPresentation());
  if (!isNew) return make<LevelSummaryDialog>();
  levels.resetPendingPresentation();
  const auto dialog = make<LevelSummaryDialogLevelUp>();
  dialog->puzzlePacksSignal.add(this, [this] {
    hidePopup();
    Sounds::playSound(Sounds::CONFIRM);
    puzzlePacksSignal.dispatch();
  });
  return dialog;
}

void PopupManager_MQ::showLevelSummaryPopup(const engine::Callback<>& closed,
                                            const std::string& type, int requiredLevel) {
  hidePopup();
  const auto dialog = createLevelSummary(type, requiredLevel);
  dialog->closeSignal.addOnce(this, [this, closed] {
    hidePopup();
    Sounds::playSound(Sounds::BACK);
    closed();
  });
  showAsPopup(dialog, {.blur = true});
}

bool PopupManager_MQ::showPendingLevel(const Continue& callback) {
  if (!LevelModel::instance().pendingPresentation()) return false;
  showLevelSummaryPopup([callback] { callback(false); }, "auto", 0);
  return true;
}

// After a puzzle

bool PopupManager_MQ::showPostPackPuzzleOffer(const std::string& packId, int puzzleIndex,
                                              const std::string& gameModeType,
                                              const std::string& referer,
                                              const Continue& callback) {
  const PackIds& packs = PackIds::instance();
  if (packs.isGoldenPack(packId) || gameModeType == GameModeTypes::GOLDEN) return false;
  if (showPendingLevel(callback)) return true;
  const bool asksForRating =
      packId != packs.starterPackId() && gameModeType == GameModeTypes::STANDARD &&
      puzzleIndex == PUZZLE_BEFORE_RATING_MQ && referer != PuzzleReferer::FEED_PACK_PUZZLE;
  if (!asksForRating) return false;
  WebExits& exits = WebExits::instance();
  if (!exits.nativeRaterSupported() || !MainMenu::instance().shouldUseNativeRater()) {
    return showRatingsPopup(callback);
  }
  exits.rateAppNative();
  return false;
}

bool PopupManager_MQ::showPostDailyPuzzleOffer(const Continue& callback) {
  return showPendingLevel(callback) || PopupManager::showPostDailyPuzzleOffer(callback);
}

bool PopupManager_MQ::showPostSneakPeekOffer(const std::string& /*packId*/,
                                             const Continue& callback) {
  return showPendingLevel(callback);
}

bool PopupManager_MQ::showPopupForAdsOff(const engine::Callback<>& callback) {
  callback();
  return false;
}

}  // namespace tarso
