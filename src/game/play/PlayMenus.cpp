#include "game/play/PlayMenus.h"

#include "debug/Debug.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "external/API.h"
#include "external/ConnectionChecker.h"
#include "game/GameInitData.h"
#include "game/menus/PauseMenu.h"
#include "game/play/GameViewSignals.h"
#include "game/play/PlayState.h"
#include "game/play/PlayTable.h"
#include "game/play/PuzzleClue.h"
#include "game/play/PuzzleRating.h"
#include "locaisation/Lang.h"
#include "models/economy/VideoAdsModel.h"
#include "persistance/store/StoreUGC.h"
#include "resources/PuzzleImages.h"
#include "screens/PicturePreviewScreen.h"
#include "screens/dialogs/PopupManager.h"
#include "serverapi/TarsoAPI.h"
#include "sound/Sounds.h"

namespace tarso {
namespace {

void closeWith(const char* sound) {
  Sounds::playSound(sound);
  PopupManager::instance().hidePopup();
}

}  // namespace

PlayMenus::PlayMenus(PuzzleInPlay puzzle, std::shared_ptr<PuzzleRating> rating)
    : puzzle_(std::move(puzzle)), rating_(std::move(rating)) {}

PlayMenus::~PlayMenus() = default;

// The pause menu

void PlayMenus::showPauseScreen() {
  const auto menu = engine::make<PauseMenu>(*puzzle_.launch);
  const auto leaveBy = [this](engine::Signal<>& way) {
    return engine::Callback<>(this, [&way] {
      closeWith(Sounds::BACK);
      way.dispatch();
    });
  };
  GameViewSignals& ways = puzzle_.signals;
  menu->quitSignal.addOnce(leaveBy(ways.backSignal));
  menu->homeSignal.addOnce(leaveBy(ways.homeSignal));
  menu->restartSignal.addOnce(leaveBy(ways.restartSignal));
  menu->cancelSignal.addOnce(this, [] { closeWith(Sounds::AFFIRM); });
  menu->skipSignal.addOnce(this, &PlayMenus::handleSkipPuzzle);
  menu->reportSignal.addOnce(this, &PlayMenus::handleReport);
  menu->rateSignal.addOnce(this, [this] {
    rating_->showRatingsDialog({.rated = {this, &PlayMenus::showPauseScreen}});
  });
  menu->solveSignal.addOnce(this, [this] { solveSignal.dispatch(); });
  PopupManager::instance().showAsPopup(menu, {.blur = true});
}

void PlayMenus::handleReport() {
  ConnectionChecker::instance().checkInternetThen(
      {this, [this] {
         PopupManager::instance().showDialog(
             Lang::t("CONF_REPORT_TITLE"), Lang::t("CONF_REPORT_BODY"),
             ButtonData::listFromLabels({Lang::t("CTA_CANCEL"), Lang::t("CTA_CONFIRM")}),
             {this, [this](int button) {
                if (button == 1) reportPuzzle();
                // Only when the dialog has gone: it takes along whatever shows until then.
                engine::delay(0, this, &PlayMenus::showPauseScreen);
              }});
       }});
}

void PlayMenus::reportPuzzle() const {
  const std::string& code = puzzle_.launch->UGCPuzzleCode;
  API::tarsoAPI().reportUGCPuzzle(code);
  StoreUGC::instance().addRecentlyReported(code, PersistentData::now());
}

// Ways out

void PlayMenus::handleSkipPuzzle() {
  Sounds::playSound(Sounds::FINISH, 0.5);
  closeWith(Sounds::HINT_REVEAL_WORD);
  Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS = true;
  const GameInitData& launch = *puzzle_.launch;
  const bool hasNext = !launch.isDailyPuzzle && !launch.isSneakPeekPuzzle;
  VideoAdsModel::instance().showInterstitial(
      {this, [this, hasNext] {
         (hasNext ? puzzle_.signals.skipPuzzleSignal : puzzle_.signals.backSignal).dispatch();
       }});
}

void PlayMenus::handleUnratedFreeSkip() {
  Sounds::playSound(Sounds::OPEN_HINTS);
  if (!puzzle_.launch->isRatable()) return showAbandonPuzzleDialog();
  rating_->showRatingsDialog(
      {.rated = {this,
                 [this] {
                   if (puzzle_.launch->isSkippable()) showAbandonPuzzleDialog();
                 }},
       .skipped = {this, [this] { puzzle_.signals.skipPuzzleSignal.dispatch(); }}});
}

void PlayMenus::showAbandonPuzzleDialog() {
  PopupManager::instance().showDialog(
      Lang::t("CONF_FREE_SKIP_TITLE"), Lang::t("CONF_FREE_SKIP_BODY"),
      ButtonData::CONTINUE_PLAYING_NEXT_PUZZLE(),
      {this, [this](int button) {
         Sounds::playSound(Sounds::CONFIRM);
         if (button == 0) return;
         // A frame later too: the next puzzle may begin at once, with a warning.
         engine::delay(0, this, [this] { puzzle_.signals.skipPuzzleSignal.dispatch(); });
       }});
}

// The clue's picture

void PlayMenus::handleTitlePress() {
  if (!puzzle_.clue.isPicture()) return;
  if (puzzle_.state.isPlaying())
    showPicturePreview();
  else
    closePicturePreview();
}

void PlayMenus::closePicturePreview() {
  if (picturePreview_ && picturePreview_->isEnabled()) picturePreview_->exit();
}

void PlayMenus::showPicturePreview() {
  PlayTable& table = puzzle_.table;
  table.pieces().releaseAndLandAllPieces();
  if (picturePreview_ || !puzzle_.state.isPlaying()) return;
  Sounds::playSound(Sounds::FORWARD);
  const PuzzleImages& images = *puzzle_.launch->puzzleImages;
  picturePreview_ =
      engine::make<PicturePreviewScreen>(images.getClueAsset(), images.clueTextureScale());
  for (const auto& effects : {table.scene().effectsBehindTiles, table.scene().effects}) {
    effects->setAlpha(0);
    engine::tween(effects, 2).to(engine::ALPHA, 1);
  }
  Sounds::playSound(Sounds::OPEN_HINTS);
  picturePreview_->completeSignal1.addOnce(this, [this] {
    puzzle_.state.enter(GameStates::PLAYING);
    Sounds::playSound(Sounds::BACK);
  });
  picturePreview_->completeSignal2.addOnce(this, [] { PopupManager::instance().hidePopup(); });
  // Also when another popup takes its place.
  picturePreview_->removedFromStage.addOnce(this, &PlayMenus::onPicturePreviewGone);
  PopupManager::instance().showAsPopup(picturePreview_, {.blur = true});
  puzzle_.state.enter(GameStates::VIEWING_PICTURE_PREVIEW);
}

void PlayMenus::onPicturePreviewGone() {
  std::exchange(picturePreview_, nullptr)->destroy();
  if (puzzle_.state.is(GameStates::VIEWING_PICTURE_PREVIEW)) {
    puzzle_.state.enter(GameStates::PLAYING);
  }
}

}  // namespace tarso
