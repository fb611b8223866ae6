#include "app/PuzzleLauncher.h"

#include <utility>

#include "app/AfterPuzzle.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/GameView.h"
#include "game/PuzzleReferer.h"
#include "models/DailyShuffle.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/UserData.h"

namespace tarso {

namespace {

/// What the puzzle's list has in that place, else the standard mode.
GameMode chooseMode(const PuzzleData_MQ& puzzle, int index) {
  if (index < 0 || index >= static_cast<int>(puzzle.gameModes.size())) {
    return GameMode::getStandardModeData();
  }
  try {
    return GameMode::parse(puzzle.gameModes[index], index);
  } catch (const engine::Error&) {
    return GameMode::getStandardModeData();
  }
}

GameMode chooseMode(const PuzzleData& puzzle, int index) {
  const auto* jigsaw = dynamic_cast<const PuzzleData_MQ*>(&puzzle);
  if (jigsaw) return chooseMode(*jigsaw, std::max(index, 0));
  GameMode mode = GameMode::getClassicModeData();
  if (puzzle.defaultSize != -1) mode.size = puzzle.defaultSize;
  return mode;
}

/// Beginners keep the small play area for two packs.
void applyIsLargeAsNeeded(const GameInitData& launch) {
  const PackIds& ids = PackIds::instance();
  const bool isForBeginners =
      launch.packData && (launch.packData->id == ids.starterPackId() ||
                          launch.packData->id == ids.getFirstPackAfterStarter());
  if (!isForBeginners) launch.puzzleData->isLarge = true;
}

}  // namespace

PuzzleLauncher& PuzzleLauncher::instance() { return engine::service<PuzzleLauncher>(); }

std::shared_ptr<GameInitData> PuzzleLauncher::createGameInitData(
    std::shared_ptr<PuzzleData> puzzleData, int gameModeIndex) {
  const auto launch = GameInitData::instantiate();
  launch->puzzleData = puzzleData ? std::move(puzzleData) : PuzzleData::instantiate();
  launch->activeGameMode = chooseMode(*launch->puzzleData, gameModeIndex);
  return launch;
}

std::shared_ptr<GameInitData> PuzzleLauncher::setupUGCPuzzleGameInitData(
    std::shared_ptr<PuzzleData> puzzleData, const std::string& puzzleCode,
    const std::string& referer, bool isResumedShuffle, int top5Index) {
  const auto launch = createGameInitData(std::move(puzzleData));
  launch->isUGCPuzzle = true;
  launch->referer = referer;
  launch->isResumedShuffle = isResumedShuffle;
  launch->top5Index = top5Index;
  applyIsLargeAsNeeded(*launch);
  launch->previouslyCompleted = DailyShuffle::instance().hasCompletedPuzzle(puzzleCode);
  launch->UGCPuzzleCode = puzzleCode;
  return launch;
}

void PuzzleLauncher::launchPackPuzzle(const std::string& packId, int puzzleIndex, int modeIndex,
                                      const std::string& referer) {
  currentPuzzleIndex = puzzleIndex;
  currentGameModeIndex = modeIndex;
  PackDataManager& packs = PackDataManager::instance();
  if (!packs.isLoaded()) packs.loadPackList();
  const auto pack = packs.getPackById(packId, true);
  if (!pack) throw engine::Error("There is no pack " + packId);
  const auto launch = createGameInitData(packs.getPuzzleData(packId, puzzleIndex), modeIndex);
  launch->packData = pack;
  launch->referer = referer.empty() ? PuzzleReferer::PACK_PUZZLE : referer;
  launch->previouslyCompleted = UserData::gameProgress().hasCompletedPuzzle(packId, puzzleIndex);
  applyIsLargeAsNeeded(*launch);
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::launchCurrenctPuzzle(const std::string& /*referer*/) {}

void PuzzleLauncher::launchSmartPlay(bool /*includeUndownloaded*/,
                                     const std::string& /*previousPuzzleReferer*/) {
  gotoPacksRootSignal.dispatch();
}

void PuzzleLauncher::launchDailyPuzzle(std::shared_ptr<PuzzleData> /*puzzleData*/, double /*date*/,
                                       bool /*isBonus*/, const std::string& /*referer*/) {}

void PuzzleLauncher::launchSneakPeekPuzzle(std::shared_ptr<PuzzleData> /*puzzleData*/,
                                           const std::string& /*packId*/, int /*puzzleIndex*/,
                                           int /*modeIndex*/, const std::string& /*referer*/) {}

// Until there is an editor they would open an empty table.
void PuzzleLauncher::launchCreatePuzzleUGC() {}
void PuzzleLauncher::launchCreateJigsawPuzzleUGC() {}

void PuzzleLauncher::handlePuzzleRestart(bool clearData) {
  if (clearData) MidPuzzleProgressManager::clearPuzzleProgress(*currentGameInitData);
  if (currentGameInitData->referer == PuzzleReferer::SHUFFLE) {
    currentGameInitData->isResumedShuffle = true;
  }
  currentGameInitData->restarted = true;
  launchSignal.dispatch(currentGameInitData);
}

void PuzzleLauncher::checkAndDownloadParcel(const engine::Callback<>& success,
                                            const engine::Callback<>& /*failure*/,
                                            bool /*forceDownload*/, bool /*forceSecondaryServer*/) {
  success();
}

void PuzzleLauncher::maybeShowVideoThen(const GameInitData& /*launch*/,
                                        const engine::Callback<>& /*busyTouched*/,
                                        const engine::Callback<>& next) {
  next();
}

void PuzzleLauncher::setupGameViewEventListeners(GameView& gameView) {
  afterPuzzle_ = engine::make<AfterPuzzle>(engine::share(&gameView.gameInitData()));
  afterPuzzle_->connect(gameView);
}

}  // namespace tarso
