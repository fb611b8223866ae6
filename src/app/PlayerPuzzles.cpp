#include "app/PlayerPuzzles.h"

#include <utility>

#include "app/PuzzleLauncher.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/PuzzleReferer.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {

PlayerPuzzles::PlayerPuzzles(std::shared_ptr<RemotePuzzleFetcher> fetcher)
    : fetcher_(std::move(fetcher)) {}

void PlayerPuzzles::init() {
  fetcher_->fetchDirectUgcSuccess.add(
      this, [this](const std::shared_ptr<PuzzleData>& puzzle, const std::string& code,
                   const std::string& referer) {
        showUGCPuzzle(puzzle, code, referer, referer == PuzzleReferer::SHUFFLE);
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

void PlayerPuzzles::handleSelectDailyShuffle() {}
void PlayerPuzzles::handleUserSelectUratedUGC() {}
void PlayerPuzzles::handleGameShuffle(bool /*fresh*/) {}
void PlayerPuzzles::handleReshuffle() {}
void PlayerPuzzles::handleShufflePlayBonus() {}
void PlayerPuzzles::handleShufflePuzzleStarted() { fetcher_->resetPuzzles(); }
void PlayerPuzzles::fetchRandomUnrated() { fetcher_->fetchRandom(PuzzleReferer::UNRATED); }

}  // namespace tarso
