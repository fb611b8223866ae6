#include "screens/dialogs/levelsummary/LevelSummaryDialog.h"

#include "appearance/Dimentions.h"
#include "engine/text/TextField.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "screens/dialogs/levelsummary/LevelSummaryView2.h"
#include "screens/dialogs/levelsummary/ProgressRingBig.h"

namespace tarso {
namespace {

constexpr double BODY_PAD = 15;
constexpr double MESSAGE_GAP = 14;
constexpr double MESSAGE_BOTTOM = 26;
constexpr double HOME_BAR_SCALE = 0.7;

}  // namespace

void LevelSummaryDialog::init() {
  GenericDialog::init();
  Tracking::instance().logScreenView(getTrackingScreenName());
}

void LevelSummaryDialog::drawBody() {
  const bool isLow = Dimentions::IS_LANDSCAPE && Dimentions::ALLOW_FOR_HOME_BAR;
  const double scale = isLow ? HOME_BAR_SCALE : 1;
  const double size = ProgressRingBig::RING_SIZE * scale;
  yOffset_ += BODY_PAD;
  const auto view =
      panelView()->addChild(engine::make<LevelSummaryView2>(shouldShowLevelUpAnimation()));
  view->setScale(scale);
  view->setPosition((PANEL_WIDTH - size) / 2, yOffset_);
  yOffset_ += size + MESSAGE_GAP;
  drawMessage();
}

void LevelSummaryDialog::drawMessage() {
  const std::string message = getMessage();
  if (!message.empty()) {
    yOffset_ += addText(message, getCaptionFormat(), yOffset_)->height();
  }
  yOffset_ += MESSAGE_BOTTOM;
}

std::string LevelSummaryDialog::getMessage() const {
  const LevelModel& model = LevelModel::instance();
  const int missing = model.getPiecesRequiredForLevelUp() - model.getPiecesAvailable();
  if (missing == 1) return Lang::t("LEVEL_COLLECT_1_MORE");
  return Lang::t("LEVEL_COLLECT_N_MORE", "<NUMBER>", std::to_string(missing));
}

void LevelSummaryDialogNeedHigher::drawBody() {
  yOffset_ += BODY_PAD;
  drawIconAndTitle("IconLock3",
                   Lang::t("LEVEL_NUM_REQUIRED", "<NUMBER>", std::to_string(requiredLevel_)));
  yOffset_ += BODY_PAD;
  drawMessage();
}

std::string LevelSummaryDialogNeedHigher::getMessage() const {
  return Lang::t("LEVEL_COLLECT_MORE");
}

}  // namespace tarso
