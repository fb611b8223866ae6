#include "app/PuzzleOutcome.h"

#include <algorithm>

#include "app/PackLoader.h"
#include "app/PuzzleLauncher.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Json.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "models/DailyShuffle.h"
#include "models/Top5.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/Achievements.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "persistance/store/StoreUGC.h"
#include "utils/StringUtils.h"

namespace tarso {

namespace {

/// The menu offers this pack to go on with; empty for none.
void setMostRecentPack(const std::string& packId) {
  IUserExtras& extras = UserData::extras();
  const engine::Json value = packId.empty() ? engine::Json() : engine::Json(packId);
  if (extras.getExtraData(UserExtras::MOST_RECENT_PACK) == value) return;
  extras.setExtraData(UserExtras::MOST_RECENT_PACK, value);
  UserData::instance().saveUserData();
}

bool saveUserProgress() {
  bool isStored = false;
  PuzzleLauncher::instance().saveUserProgress.dispatch(isStored);
  return isStored;
}

}  // namespace

void PuzzleOutcome::keepBoard(const engine::Json& board) const {
  MidPuzzleProgressManager::savePuzzleProgress(*launch_, board);
  if (mayBeRecentPack()) setMostRecentPack(launch_->packData->id);
}

void PuzzleOutcome::clearBoard() const { MidPuzzleProgressManager::clearPuzzleProgress(*launch_); }

void PuzzleOutcome::finishPackPuzzle() const {
  const auto progress = this->progress();
  const bool wasComplete = progress && progress->isComplete();
  if (progress) {
    progress->completePuzzle(index(), mode());
    if (!isLast()) progress->unlockPuzzle(index() + 1);
  }
  if (saveUserProgress()) clearBoard();
  const bool isComplete = progress && progress->isComplete();
  if (isComplete && !wasComplete) PackLoader::instance().newlyCompletedPack = launch_->packData;
  updateMostRecentPack(isComplete);
  track();
  Achievements::awardForTimeOfDay();
  if (isComplete) Achievements::awardPackCompleteAchievement();
}

void PuzzleOutcome::updateMostRecentPack(bool isPackComplete) const {
  const std::string& pack = launch_->packData->id;
  const bool isDone = isPackComplete && PackIds::instance().isEligibleToBeRecentPack(pack);
  if (isDone || isLast()) {
    setMostRecentPack({});
  } else if (!isPackComplete && mayBeRecentPack()) {
    setMostRecentPack(pack);
  }
}

/// How far beginners come.
void PuzzleOutcome::track() const {
  const PackIds& ids = PackIds::instance();
  const std::string& pack = launch_->packData->id;
  const bool isStarter = pack == ids.starterPackId();
  if (!isStarter && pack != ids.getFirstPackAfterStarter() &&
      pack != ids.getSecondPackAfterStarter()) {
    return;
  }
  const std::string number = std::to_string(index());
  Tracking::instance().logEvent("finish_pack_puzzle",
                                {{"puzzle", pack + "_" + StringUtils::zeroPad(number, 2)}});
  if (isStarter && index() < 10) Tracking::instance().logEvent("finish_starter_" + number);
}

void PuzzleOutcome::finishSinglePuzzle() const {
  const auto progress = launch_->previouslyCompleted ? nullptr : this->progress();
  if (progress) progress->completePuzzle(index(), mode());
  if (!progress || UserData::gameProgress().save()) clearBoard();
}

void PuzzleOutcome::finishShuffle() const {
  // A code that was asked for may have the letters of a mode behind it, the puzzle's own has none.
  DailyShuffle::instance().completePuzzleWithCode(launch_->puzzleData->code);
  if (StoreUGC::instance().flush()) clearBoard();
  if (launch_->referer == PuzzleReferer::SHUFFLE) {
    Achievements::awardForCompletedDailyPuzzles(
        DailyShuffle::instance().getNumCompletedShufflesAllTime());
  }
  Achievements::awardForTimeOfDay();
}

void PuzzleOutcome::finishTop5Puzzle() const {
  Top5::instance().completePuzzleWithCode(launch_->UGCPuzzleCode);
  if (StoreUGC::instance().flush()) clearBoard();
}

void PuzzleOutcome::finishOtherPuzzle() const {
  clearBoard();
  Achievements::awardForTimeOfDay();
}

void PuzzleOutcome::skipPackPuzzle() const {
  if (const auto progress = this->progress()) {
    if (!progress->isPuzzleComplete(index(), mode())) progress->completePuzzle(index(), mode());
    if (!isLast()) progress->unlockPuzzle(index() + 1);
  }
  saveUserProgress();
}

std::shared_ptr<PackProgress> PuzzleOutcome::progress() const {
  return launch_->packData ? UserData::gameProgress().getPackProgress(launch_->packData->id)
                           : nullptr;
}

int PuzzleOutcome::index() const { return launch_->puzzleData->index; }

/// A puzzle that is played in its own mode counts for the first one.
int PuzzleOutcome::mode() const { return std::max(launch_->activeGameMode.index, 0); }

bool PuzzleOutcome::isLast() const { return index() + 1 >= launch_->packData->totalPuzzles; }

/// The pack of a day's puzzle is not in the menu before the month is over.
bool PuzzleOutcome::mayBeRecentPack() const {
  return launch_->packData && !launch_->isDailyPuzzle &&
         !PuzzleReferer::isFeedReferer(launch_->referer) &&
         PackIds::instance().isEligibleToBeRecentPack(launch_->packData->id);
}

}  // namespace tarso
