#include "screens/challenges/ChallengeGalleryScreen.h"

#include <algorithm>
#include <cmath>

#include "appconfig/DevBuild.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "external/Tracking.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "models/levels/FramesManager.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "ports/AppMain.h"
#include "screens/challenges/ChallengeTooltip.h"
#include "screens/challenges/FrameScroller.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/RegionUnlockedDialog.h"
#include "sound/Sounds.h"
#include "ui/AdminButton.h"
#include "ui/AdminButtonHolder.h"
#include "ui/GlobalLayers.h"
#include "ui/MenuGround.h"
#include "ui/UIFactory.h"
#include "ui/scroller/MenuLabel.h"

namespace tarso {

using D = Dimentions;
using engine::make;

namespace {

constexpr double TAB_BAR = 45;
constexpr double LABEL_GAP = 15;

}  // namespace

void ChallengeGalleryScreen::init() {
  Sprite::init();
  addChild(make<MenuGround>());
  label_ = addChild(make<MenuLabel>(engine::toUpper(Lang::t("MENU_CHALLENGES"))));
  if (DevBuild::instance().adminMode()) addAdminButtons();
  addedToStage.addOnce(this, &ChallengeGalleryScreen::layOut);
  AppMain::instance().resizeSignal.add(this, &ChallengeGalleryScreen::layOut);
  Tracking::instance().logScreenView("s_challenges");
}

void ChallengeGalleryScreen::destroy() {
  removeTooltip();
  if (scroller_) scroller_->destroy();
  Sprite::destroy();
}

/// Pieces, and as many as the next level takes, which may open a region.
void ChallengeGalleryScreen::addAdminButtons() {
  constexpr double WIDTH = 55, HEIGHT = 30, STEP = 35;
  const struct {
    const char* label;
    int pieces;
    bool opensRegion = false;
  } gifts[] = {{"+1 PIECE", 1},
               {"+10 PIECES", 10},
               {"+100 PIECES", 100},
               {"+1000 PIECES", 1000},
               {"+REGION", LevelModel::instance().getPiecesRequiredForLevelUp(), true}};
  adminButtons_ = addChild(make<AdminButtonHolder>());
  double y = 0;
  for (const auto& gift : gifts) {
    const auto button = UIFactory::createAdminButton(gift.label, WIDTH, HEIGHT, true);
    button->setY(std::exchange(y, y + STEP));
    button->released.add(this, [this, gift] {
      SoftCurrency::instance().earn(gift.pieces);
      Sounds::playSound(Sounds::GET_COIN);
      gift.opensRegion ? refreshPageSignal.dispatch() : layOut();
    });
    adminButtons_->addButton(button);
  }
}

void ChallengeGalleryScreen::layOut() {
  removeTooltip();
  const double bottom = D::GAME_HEIGHT - TAB_BAR - (D::ALLOW_FOR_HOME_BAR ? D::HOME_BAR_HEIGHT : 0);
  const double heading = D::IS_LANDSCAPE ? 0 : label_->getHeight() + LABEL_GAP;
  const double room = bottom - D::HEADER_HEIGHT - FrameView::OUTER_FRAME_HEIGHT - heading;
  const double x = D::GAME_WIDTH / 2 - FrameView::FRAME_SIZE / 2;
  const double y = D::HEADER_HEIGHT + std::max(0.0, room / 2);
  label_->setVisible(!D::IS_LANDSCAPE);
  label_->setPosition(x, y);
  redrawScroller();
  scroller_->setPosition(x, y + heading);
  if (!adminButtons_) return;
  constexpr double GAP = 10;
  adminButtons_->setY(D::HEADER_HEIGHT + GAP);
  addChild(adminButtons_);  // above the frames
}

void ChallengeGalleryScreen::redrawScroller() {
  constexpr double SHARE_OF_THE_EDGE = 0.6;
  if (scroller_) scroller_->destroy();
  const double edge = D::GAME_WIDTH / 2 - FrameView::FRAME_SIZE / 2;
  scroller_ = addChild(make<FrameScroller>(std::floor(edge * SHARE_OF_THE_EDGE)));
  scroller_->readyToShow.add(this, &ChallengeGalleryScreen::onReady);
  scroller_->regionSelected.add(this, &ChallengeGalleryScreen::showTooltip);
  scroller_->regionDeselected.add(this, &ChallengeGalleryScreen::removeTooltip);
  const auto frames = FramesManager::getFrameIdsToShow();
  scroller_->addFrames(frames);
  scroller_->scrollToStartingPosition();
  if (frames.empty()) onReady();
}

void ChallengeGalleryScreen::onReady() {
  if (std::exchange(isReady_, true)) return;
  readyToShowSingal.dispatch();
  presentNewRegion();
}

void ChallengeGalleryScreen::presentNewRegion() {
  GoldenPuzzlePacks& packs = GoldenPuzzlePacks::instance();
  const std::string region = FramesManager::getLatestUnlocked();
  if (!packs.pendingRegionPresentation() || region.empty()) return;
  const auto dialog = make<RegionUnlockedDialog>(region);
  dialog->buttonPressed.addOnce(this, [this, region](int) {
    PopupManager::instance().hidePopup();
    Sounds::playSound(Sounds::CONFIRM);
    scroller_->showRegionPresentation(region);
  });
  PopupManager::instance().showAsPopup(dialog, {.blur = true});
  packs.consumePendingRegionPresentation();
}

// The chosen region

void ChallengeGalleryScreen::showTooltip(const RegionChoice& choice) {
  removeTooltip();
  tooltip_ = GlobalLayers::instance().secondaryScreenHolder->addChild(
      make<ChallengeTooltip>(choice.regionCode));
  tooltip_->setPosition(tooltip_->parent()->toLocal(choice.anchor));
  tooltip_->setHangDirection(choice.hangDirection);
  tooltip_->selected.addOnce(this, [this, region = choice.regionCode] {
    Sounds::playSound(Sounds::CONFIRM);
    selectChallengeSignal.dispatch(
        GoldenPuzzlePacks::instance().getPackPuzzleRefereceFromRegion(region));
  });
}

void ChallengeGalleryScreen::removeTooltip() {
  if (tooltip_) std::exchange(tooltip_, nullptr)->destroy();
}

}  // namespace tarso
