#include "screens/dialogs/levelsummary/LevelSummaryDialogLevelUp.h"

#include "appconfig/menus/MainMenu.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/HiddenPacks.h"
#include "models/packs/PackData.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

/// Even levels open packs, the others regions of the gallery.
bool opensPack(int level) { return level % 2 == 0; }

std::shared_ptr<PackData> findOpenedPack() {
  const int level = LevelModel::instance().getLevel();
  const auto pack =
      opensPack(level) ? LevelRequirements::instance().getPackUnlockedAt(level) : nullptr;
  return pack && !HiddenPacks::shouldOmitPack(pack->id) ? pack : nullptr;
}

}  // namespace

LevelSummaryDialogLevelUp::LevelSummaryDialogLevelUp()
    : LevelSummaryDialog(Lang::t("POPUP_LEVEL_UP_TITLE"), ButtonData::CONTINUE()),
      pack_(findOpenedPack()),
      opensRegion_(!opensPack(LevelModel::instance().getLevel()) &&
                   !GoldenPuzzlePacks::instance().hasCompletedAllFrames()) {}

engine::TextFormat LevelSummaryDialogLevelUp::getTitleFormat() const {
  engine::TextFormat format = LevelSummaryDialog::getTitleFormat();
  format.size = Fonts::FONT_SIZE_SMALL;
  return format;
}

std::string LevelSummaryDialogLevelUp::getMessage() const {
  if (pack_) return Lang::t("POPUP_LEVEL_UP_PACK_UNLOCKED");
  return opensRegion_ ? Lang::t("POPUP_LEVEL_UP_CHALLENGE_UNLOCKED") : "";
}

void LevelSummaryDialogLevelUp::drawSoftClose() {
  if (!pack_ && !opensRegion_) return;
  addNoThanksButton(Lang::t(pack_ ? "POPUP_LEVEL_UP_PACK_CTA" : "POPUP_LEVEL_UP_CHALLENGE_CTA"),
                    {this, &LevelSummaryDialogLevelUp::showOpened});
}

void LevelSummaryDialogLevelUp::handleButtonPress(int /*index*/) {
  VideoAdsModel::instance().showInterstitial({this, [this](bool) { closeSignal.dispatch(); }});
}

void LevelSummaryDialogLevelUp::showOpened() {
  VideoAdsModel::instance().showInterstitial({this, [this](bool) {
                                                if (!pack_) return goldenPuzzlesSignal.dispatch();
                                                MainMenu::instance().pendingPackPresentationId =
                                                    pack_->id;
                                                puzzlePacksSignal.dispatch();
                                              }});
}

}  // namespace tarso
