#include "app/PlayerPuzzles.h"

#include <utility>

#include "app/PuzzleLauncher.h"
#include "appconfig/ServiceConfig.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/PuzzleReferer.h"
#include "models/DailyShuffle.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/StoreUGC.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/textenter/PasswordEnterScreen.h"
#include "screens/transit/TransitScreen.h"
#include "sound/Sounds.h"

namespace tarso {

using Referer = PuzzleReferer;

PlayerPuzzles::PlayerPuzzles(std::shared_ptr<RemotePuzzleFetcher> fetcher)
    : fetcher_(std::move(fetcher)) {}
PlayerPuzzles::~PlayerPuzzles() = default;

void PlayerPuzzles::init() {
  fetcher_->fetchDirectUgcSuccess.add(
      this, [this](const std::shared_ptr<PuzzleData>& puzzle, const std::string& code,
                   const std::string& referer) {
        showUGCPuzzle(puzzle, code, referer, referer == Referer::SHUFFLE);
      });
  fetcher_->fetchRandomUgcSuccess.add(this,
                                      [this](const std::string& /*set*/, const std::string& referer,
                                             const std::shared_ptr<PuzzleData>& puzzle) {
                                        showUGCPuzzle(puzzle, puzzle->code, referer);
                                      });
}

void PlayerPuzzles::loadDirectUGCPuzzle(const std::string& code, const std::string& referer) {
  fetcher_->fetchDirectUGCPuzzle(code, referer);
}

void PlayerPuzzles::showUGCPuzzle(std::shared_ptr<PuzzleData> puzzle, const std::string& code,
                                  const std::string& referer, bool isResumedShuffle,
                                  int top5Index) {
  launchSignal.dispatch(PuzzleLauncher::setupUGCPuzzleGameInitData(std::move(puzzle), code, referer,
                                                                   isResumedShuffle, top5Index));
}

// To be rated

void PlayerPuzzles::handleUserSelectUratedUGC() {
  if (unratedNeedsAccessCode && !StoreUGC::instance().isUnratedPuzzleTester()) {
    askForAccessCode();
  } else {
    warnOfUnratedPuzzles();
  }
}

void PlayerPuzzles::askForAccessCode() {
  closeAccessCode();
  accessCode_ = engine::make<PasswordEnterScreen>(ServiceConfig::instance().testerAccessCode());
  accessCode_->doneSignal.addOnce(this, [this] {
    StoreUGC::instance().setAsUnratedPuzzleTester(PersistentData::now());
    closeAccessCode();
    warnOfUnratedPuzzles();
  });
  accessCode_->backSignal.addOnce(this, &PlayerPuzzles::closeAccessCode);
  PopupManager::instance().showAsPopup(accessCode_, {.blur = true});
}

void PlayerPuzzles::closeAccessCode() {
  if (!accessCode_) return;
  PopupManager::instance().hidePopup();
  std::exchange(accessCode_, nullptr)->destroy();
}

void PlayerPuzzles::warnOfUnratedPuzzles() {
  StoreUGC& store = StoreUGC::instance();
  if (!store.hasPlayedUrated()) store.setHasPlayedUrated();
  PopupManager::instance().showUnratedWarningDialog({this, [this](int button) {
                                                       if (button == 0)
                                                         return Sounds::playSound(Sounds::BACK);
                                                       fetchRandomUnrated();
                                                       Sounds::playSound(Sounds::CONFIRM);
                                                     }});
}

void PlayerPuzzles::fetchRandomUnrated() { fetcher_->fetchRandom(Referer::UNRATED); }

// The daily shuffle

void PlayerPuzzles::handleSelectDailyShuffle() {
  const DailyShuffle& shuffle = DailyShuffle::instance();
  const std::string begun = shuffle.getInProgressPuzzleCodeWithGameMode();
  if (!begun.empty()) {
    coverSignal.dispatch(
        {this, &PlayerPuzzles::loadDirectUGCPuzzle, begun, std::string(Referer::SHUFFLE)});
  } else if (shuffle.isNextFree()) {
    fetchShuffle(false);
  } else {
    PopupManager::instance().showPreShuffleOffer({}, {this, &PlayerPuzzles::fetchShuffle, true});
  }
}

void PlayerPuzzles::fetchShuffle(bool fresh) {
  fetcher_->fetchRandom(Referer::SHUFFLE, true, fresh);
}

void PlayerPuzzles::handleGameShuffle(bool fresh) {
  TransitScreen::transitConfig = TransitConfig{.type = TransitTypes::BETWEEN_SHUFFLES};
  coverSignal.dispatch({this, &PlayerPuzzles::fetchShuffle, fresh});
}

void PlayerPuzzles::handleReshuffle() {
  DailyShuffle::instance().abandonLatestPuzzle();
  DailyShuffle::instance().setBonusPlayPending();
  handleGameShuffle(true);
}

void PlayerPuzzles::handleShufflePlayBonus() {
  coverSignal.dispatch({this, &PlayerPuzzles::fetchShuffle, true});
}

/// So that the next one is new.
void PlayerPuzzles::handleShufflePuzzleStarted() { fetcher_->resetPuzzles(); }

}  // namespace tarso
