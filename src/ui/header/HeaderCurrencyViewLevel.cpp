/*
 * Shows a level number with a ring to its left, and turns pieces into levels by itself while they
 * land. The shown level, its pieces and its target are the view's own copies: a refresh takes them
 * from LevelModel, and each landing piece moves them on until the end of the flight brings a new
 * refresh. Refreshes are refused while pieces fly and after a tap on the view.
 */
#include "ui/header/HeaderCurrencyViewLevel.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Random.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "models/levels/LevelModel.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "ports/Dialogs.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "sound/Sounds.h"
#include "ui/header/ProgressRingGolden.h"

namespace tarso {

namespace {
constexpr double RING_GAP = 5;  // between the ring and the text
}

void HeaderCurrencyViewLevel::init() {
  HeaderCurrencyView::init();
  // The base class sends this signal before it calls handleFinalCoinHit(), so the flag is down
  // when the final refresh tests it.
  currencyAnimationFinishedSignal.add(this, [this] { ignoreDataRefresh_ = false; });
}

void HeaderCurrencyViewLevel::initView() {
  donutView_ =
      addChild(inverse() ? engine::make<ProgressRingGolden>(0, Dimentions::HEADER_HEIGHT,
                                                            Colours::BLACK, 0.4, Colours::MID_GRAY)
                         : engine::make<ProgressRingGolden>(0, Dimentions::HEADER_HEIGHT,
                                                            Colours::WHITE, 0.2, Colours::GRAY));
  levelText_ = addChild(engine::make<engine::TextField>(
      WIDTH - PAD_RIGHT, getHeight(), "",
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, inverse() ? Colours::BLACK : Colours::WHITE,
                           engine::HorizontalAlign::Right, engine::VerticalAlign::Centre, true)));
  levelText_->setTouchable(false);
}

void HeaderCurrencyViewLevel::listenForDataUpdates() {
  // The level rises before this view hears of the pieces, since its model listens already.
  LevelModel::instance();
  StoreGoldenPieces::instance().piecesUpdatedSignal.add(
      this, &HeaderCurrencyViewLevel::handleCurrecnyUpdate);
}

void HeaderCurrencyViewLevel::setHeight(double height) {
  HeaderCurrencyView::setHeight(height);
  levelText_->setHeight(height);
  donutView_->centerWithin(height);
  refreshViewFromData();
}

/// Pieces that still fly would be counted twice; the view is refreshed when they have landed.
void HeaderCurrencyViewLevel::refreshViewFromData() {
  if (ignoreDataRefresh_ || itemsInFlight() > 0) return;
  const LevelModel& model = LevelModel::instance();
  // Target and level come first, because updateDisplayedValue() reckons from them.
  targetPieces_ = model.getPiecesRequiredForLevelUp();
  showLevel(model.getLevel());
  updateDisplayedValue(model.getPiecesAvailable());
}

void HeaderCurrencyViewLevel::showLevel(int level) {
  displayedLevel_ = level;
  levelText_->setText(Lang::t("LEVEL_NUM_SHORT", "<NUMBER>", std::to_string(level)));
  // The ring's x is its middle: for letters that begin at 50 and a ring 30 wide it becomes 50 - 15
  // - 5 = 30.
  donutView_->setX(levelText_->x() + levelText_->textBounds().left() -
                   donutView_->getRingSize() / 2 - RING_GAP);
}

void HeaderCurrencyViewLevel::updateDisplayedValue(int items) {
  // The pieces count from the start of the shown level. If that level takes 20 and 23 arrive, the
  // level rises by one, 3 remain, and the ring shows 3 of the next target.
  const LevelModel::Gain gain = LevelModel::getLevelsToIncreaseAndRemainder(displayedLevel_, items);
  if (gain.levelsToIncrease > 0) {
    // The level goes first, since the new target is taken from it.
    showLevel(displayedLevel_ + gain.levelsToIncrease);
    targetPieces_ = LevelModel::piecesReqiuredToLevelUpFrom(displayedLevel_);
  }
  displayedPieces_ = gain.remainder;
  donutView_->update(displayedPieces_, targetPieces_);
}

void HeaderCurrencyViewLevel::incrementDisplayedValue(int byAmount) {
  // Adds to what is shown and doesn't ask the model, so a new level appears with the very piece
  // that completes the old one.
  updateDisplayedValue(displayedPieces_ + byAmount);
}

void HeaderCurrencyViewLevel::handleCurrencyViewPress() {
  // Set before the popup opens, so that a refresh it brings about is refused already.
  ignoreDataRefresh_ = true;
  Sounds::playSound(Sounds::FORWARD);
  Dialogs::instance().showLevelSummaryPopup(isStarterPack ? "default_starer_pack" : "auto");
}

std::shared_ptr<engine::DisplayObject> HeaderCurrencyViewLevel::getCoinGraphic() const {
  constexpr std::array SHAPES = {"GoldenPiece", "GoldenPiece2", "GoldenPiece3", "GoldenPiece4"};
  return Atlases::mcCommon().createImage(SHAPES[engine::Random::instance().index(SHAPES.size())]);
}

engine::Point HeaderCurrencyViewLevel::getBesierDestination() const {
  return donutView_->position() + engine::Point{0, donutView_->ringContent()->y()};
}

double HeaderCurrencyViewLevel::getStagger(int itemsToAdd) const {
  // At 0.05 the base class lets every second piece sound; at the slower rates each one is heard.
  if (itemsToAdd > 100) return 0.05;
  return itemsToAdd > 50 ? 0.1 : 0.2;
}

}  // namespace tarso
