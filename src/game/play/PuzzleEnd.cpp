#include "game/play/PuzzleEnd.h"

#include "appconfig/packs/TutorialLevels.h"
#include "engine/display/gestures/TapGesture.h"
#include "game/GameInitData.h"
#include "game/play/GameViewSignals.h"
#include "game/play/PlayState.h"
#include "game/play/PlayTable.h"
#include "game/play/PuzzleClue.h"
#include "models/economy/SoftCurrency.h"
#include "models/puzzles/PuzzleData.h"
#include "screens/results/ResultsScreen.h"
#include "sound/Sounds.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {
namespace {

constexpr double SECONDS_UNTIL_CLUE_IS_TOLD = 2.1;

}  // namespace

PuzzleEnd::PuzzleEnd(PuzzleInPlay puzzle) : puzzle_(std::move(puzzle)) {}

PuzzleEnd::~PuzzleEnd() = default;

void PuzzleEnd::begin() {
  const int reward = SoftCurrency::instance().getCurrencyReward(*puzzle_.launch);
  results_ = ResultsScreens::instance().create(*puzzle_.launch, reward);
  results_->readyToContinueSignal.addOnce(this, &PuzzleEnd::letGoOn);
  showCoins();
  engine::delay(ResultsScreen::BUILD_DELAY, this, &PuzzleEnd::showBoard);
}

/// As long as the results show nothing to press, a tap on the finished puzzle leads to the next.
void PuzzleEnd::letGoOn() {
  puzzle_.signals.finishPuzzleSignal.dispatch();
  tap_ = engine::make<engine::TapGesture>(*puzzle_.table.scene().mainArea);
  tap_->recognised.addOnce(this, [this] {
    Sounds::playSound(Sounds::FORWARD);
    puzzle_.signals.nextSignal.dispatch();
  });
}

void PuzzleEnd::showCoins() const {
  const bool knowsCoins = !puzzle_.launch->isStarterPack() ||
                          puzzle_.launch->puzzleData->index >= TutorialLevels::getLevelCurrency();
  if (knowsCoins) puzzle_.header.enterCurrencyView();
}

void PuzzleEnd::showBoard() {
  puzzle_.table.utils().undoPieceModifications(true);
  fitBoard();
  const PuzzleClue& clue = puzzle_.clue;
  if (clue.isMystery() && !clue.isRevealed()) {
    engine::delay(SECONDS_UNTIL_CLUE_IS_TOLD, this, &PuzzleEnd::tellMysteryClue);
  }
}

void PuzzleEnd::tellMysteryClue() {
  puzzle_.clue.reveal();
  puzzle_.header.revealText(puzzle_.clue.text());
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
}

bool PuzzleEnd::fitBoard() {
  const auto bounds = results_ ? results_->getResultsContentBounds() : std::nullopt;
  if (bounds) puzzle_.table.zoomAndPanForResults(*bounds);
  return bounds.has_value();
}

void PuzzleEnd::handleBackPress() {
  if (results_ && !results_->readyToContinue()) return;
  Sounds::playSound(Sounds::BACK);
  puzzle_.signals.backSignal.dispatch();
}

void PuzzleEnd::update() {
  if (results_ && puzzle_.state.is(GameStates::FINISHED)) results_->update();
}

void PuzzleEnd::destroy() {
  if (results_) results_->destroy();
  markDestroyed();
}

}  // namespace tarso
