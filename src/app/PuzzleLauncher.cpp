#include "app/PuzzleLauncher.h"

#include "appconfig/packs/PackIds.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "game/PuzzleReferer.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"

namespace tarso {

PuzzleLauncher& PuzzleLauncher::instance() { return engine::service<PuzzleLauncher>(); }

void PuzzleLauncher::launchPackPuzzle(const std::string& packId, int puzzleIndex) {
  PackDataManager& packs = PackDataManager::instance();
  if (!packs.isLoaded()) packs.loadPackList();
  const auto launch = GameInitData::instantiate();
  launch->packData = packs.getPackById(packId, true);
  if (!launch->packData) throw engine::Error("There is no pack " + packId);
  launch->puzzleData = packs.getPuzzleData(packId, puzzleIndex);
  launch->activeGameMode = GameMode::getClassicModeData();
  launch->referer = PuzzleReferer::PACK_PUZZLE;
  launch->previouslyCompleted = UserData::gameProgress().hasCompletedPuzzle(packId, puzzleIndex);
  const PackIds& ids = PackIds::instance();
  if (packId != ids.starterPackId() && packId != ids.getFirstPackAfterStarter()) {
    launch->puzzleData->isLarge = true;
  }
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::setupGameViewEventListeners(GameView& gameView) {
  const auto launch = engine::share(&gameView.gameInitData());
  gameView.savePuzzleProgressSignal.add(this, [launch](const engine::Json& board) {
    MidPuzzleProgressManager::savePuzzleProgress(*launch, board);
  });
  gameView.clearCurrentProgressSignal.add(
      this, [launch] { MidPuzzleProgressManager::clearPuzzleProgress(*launch); });
  gameView.finishPuzzleSignal.addOnce(this, [this, launch] { finishPuzzle(*launch); });
  gameView.backSignal.add(this, [this] { exitToMenu.dispatch(); });
}

void PuzzleLauncher::finishPuzzle(const GameInitData& launch) const {
  if (storeCompletion(launch)) MidPuzzleProgressManager::clearPuzzleProgress(launch);
}

bool PuzzleLauncher::storeCompletion(const GameInitData& launch) const {
  if (!launch.packData) return true;
  const auto progress = UserData::gameProgress().getPackProgress(launch.packData->id);
  if (!progress) return true;
  const int index = launch.puzzleData->index;
  progress->completePuzzle(index, launch.activeGameMode.index);
  if (index + 1 < launch.packData->totalPuzzles) progress->unlockPuzzle(index + 1);
  return UserData::gameProgress().save();
}

}  // namespace tarso
