#include "game/play/PlayerMadePuzzle.h"

#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/play/GameViewSignals.h"
#include "locaisation/Lang.h"
#include "models/DailyShuffle.h"
#include "models/puzzles/PuzzleDataParser.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/StoreUGC.h"
#include "ports/Dialogs.h"

namespace tarso {

void PlayerMadePuzzle::warn(bool boardIsDamaged) {
  Dialogs& popups = Dialogs::instance();
  const engine::Callback<int> leave(this, [this](int button) {
    if (button == 0) signals_.backSignal.dispatch();
  });
  if (boardIsDamaged) {
    popups.showDialog(Lang::OOPS(), Lang::t("ERROR_LOADING_PUZZLE_BODY"), {Lang::t("CTA_OK")},
                      leave);
  } else if (launch_->isUGCPuzzle && launch_->puzzleData->removed) {
    popups.showDialog(Lang::t("ERROR_UGC_REMOVED_TITLE"), Lang::t("ERROR_UGC_REMOVED_BODY"),
                      {Lang::t("CTA_OK")}, {this, &PlayerMadePuzzle::leaveRemoved});
  } else if (launch_->isUGCPuzzle && isReported()) {
    popups.showDialog(Lang::t("CONF_PLAY_REPORTED_TITLE"), Lang::t("CONF_PLAY_REPORTED_BODY"),
                      {Lang::t("CTA_LEAVE"), Lang::t("CTA_CONTINUE_ANYWAY")}, leave);
  }
}

bool PlayerMadePuzzle::isReported() const {
  const PuzzleData& puzzle = *launch_->puzzleData;
  return puzzle.innapropriate > 0 ||
         StoreUGC::instance().hasReportedUGCPuzzle(launch_->UGCPuzzleCode) ||
         (GameConfig::instance().shouldWarnOnUnmoderated() && !puzzle.moderated);
}

void PlayerMadePuzzle::leaveRemoved() {
  if (launch_->referer == PuzzleReferer::SHUFFLE) DailyShuffle::instance().abandonLatestPuzzle();
  signals_.backSignal.dispatch();
}

void PlayerMadePuzzle::recordStart() const {
  const std::string& referer = launch_->referer;
  if (referer == PuzzleReferer::UNRATED) Tracking::instance().logEvent("play_unrated");
  if (referer != PuzzleReferer::SHUFFLE && referer != PuzzleReferer::UGC_COLLECTION &&
      referer != PuzzleReferer::NEWS) {
    return;
  }
  const PuzzleData& puzzle = *launch_->puzzleData;
  std::string clue, modeCode;
  if (const auto* classic = dynamic_cast<const PuzzleData_Classic*>(&puzzle)) clue = classic->clue;
  if (const auto* mq = dynamic_cast<const PuzzleData_MQ*>(&puzzle); mq && !mq->gameModes.empty()) {
    const GameMode mode = GameMode::parse(mq->gameModes.front(), 0);
    modeCode = PuzzleDataParser::instance().getGameModeCode(mode.type, mode.size);
  }
  DailyShuffle::instance().startDailyShufflePuzzle(puzzle.code, clue, modeCode, referer);
  Tracking::instance().logEvent("play_shuffle");
}

}  // namespace tarso
