#include "app/AfterPuzzle.h"

#include "app/PuzzleLauncher.h"
#include "engine/base/Json.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"

namespace tarso {

void AfterPuzzle::connect(GameView& view) {
  view.savePuzzleProgressSignal.add(this, [this](const engine::Json& board) {
    MidPuzzleProgressManager::savePuzzleProgress(*launch_, board);
  });
  view.clearCurrentProgressSignal.add(
      this, [this] { MidPuzzleProgressManager::clearPuzzleProgress(*launch_); });
  view.finishPuzzleSignal.addOnce(this, &AfterPuzzle::finishPackPuzzle);
  view.backSignal.add(this, [] { PuzzleLauncher::instance().exitToMenu.dispatch(); });
}

void AfterPuzzle::finishPackPuzzle() {
  bool isStored = true;
  const auto progress =
      launch_->packData ? UserData::gameProgress().getPackProgress(launch_->packData->id) : nullptr;
  if (progress) {
    const int index = launch_->puzzleData->index;
    progress->completePuzzle(index, launch_->activeGameMode.index);
    if (index + 1 < launch_->packData->totalPuzzles) progress->unlockPuzzle(index + 1);
    isStored = UserData::gameProgress().save();
  }
  if (isStored) MidPuzzleProgressManager::clearPuzzleProgress(*launch_);
}

}  // namespace tarso
