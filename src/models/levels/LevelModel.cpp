#include "models/levels/LevelModel.h"

#include "appconfig/packs/PackIds.h"
#include "engine/base/Lists.h"
#include "engine/base/Services.h"
#include "external/Tracking.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelRequirements.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "utils/NumberUtils.h"

namespace tarso {

namespace {

struct Requirement {
  int fromLevel;
  int pieces;
};

/// Each row holds up to the next one's level.
constexpr Requirement PIECE_REQUIREMENTS[] = {{1, 40},   {2, 35},   {3, 40},  {5, 50},   {8, 60},
                                              {11, 70},  {14, 80},  {17, 90}, {20, 100}, {23, 115},
                                              {30, 120}, {41, 125}, {48, 130}};

constexpr int MILESTONES[] = {2, 3, 4, 5, 10, 25, 50, 75, 100};
constexpr int MOST_LEVELS_AT_ONCE = 10000;

}  // namespace

LevelModel& LevelModel::instance() { return engine::service<LevelModel>(); }

void LevelModel::init() {
  StoreGoldenPieces::instance().piecesUpdatedSignal.add(this, &LevelModel::onPiecesUpdated);
}

int LevelModel::getLevel() const { return StoreGoldenPieces::instance().getLevel(); }
int LevelModel::getPiecesAvailable() const {
  return StoreGoldenPieces::instance().getPiecesAvailable();
}

int LevelModel::piecesReqiuredToLevelUpFrom(int level) {
  int pieces = 0;
  for (const Requirement& row : PIECE_REQUIREMENTS) {
    if (row.fromLevel <= level) pieces = row.pieces;
  }
  return pieces;
}

LevelModel::Gain LevelModel::getLevelsToIncreaseAndRemainder(int startingLevel, int newPieces) {
  Gain gain{0, newPieces};
  while (gain.levelsToIncrease < MOST_LEVELS_AT_ONCE) {
    const int needed = piecesReqiuredToLevelUpFrom(startingLevel + gain.levelsToIncrease);
    if (gain.remainder < needed) break;
    gain.remainder -= needed;
    ++gain.levelsToIncrease;
  }
  return gain;
}

int LevelModel::getCumTotalForLevel(int targetLevel) {
  int total = 0;
  for (int level = 1; level < targetLevel; ++level) total += piecesReqiuredToLevelUpFrom(level);
  return total;
}

void LevelModel::onPiecesUpdated(int available) {
  const Gain gain = getLevelsToIncreaseAndRemainder(getLevel(), available);
  if (gain.levelsToIncrease == 0) return;
  StoreGoldenPieces::instance().levelUp(available - gain.remainder, gain.levelsToIncrease);
  pendingPresentation_ = true;

  GoldenPuzzlePacks& golden = GoldenPuzzlePacks::instance();
  if (LevelRequirements::instance().shouldUnlockGoldenRegionAt(getLevel()) &&
      !golden.hasCompletedAllFrames()) {
    golden.setPendingPresentation();
  }
  if (!StoreSpecialCodes::instance().hasCheated()) logLevelUp();
  checkAndUnlockLeveledPacks();
}

void LevelModel::logLevelUp() const {
  const std::string level = NumberUtils::zeroPad(getLevel(), 3);
  Tracking::instance().logEvent("mq_level_up", {{"level_num", level}});
  if (engine::contains(MILESTONES, getLevel())) {
    Tracking::instance().logEvent("mq_level_up_" + level);
  }
}

void LevelModel::checkAndUnlockLeveledPacks() {
  for (const auto& pack : PackDataManager::instance().getPackList()) {
    if (PackIds::instance().isLevelLockedPrefix(PackIds::getPrefix(pack->id)) &&
        UserData::gameProgress().packIsLocked(pack->id) &&
        getLevel() >= LevelRequirements::instance().getRequiredLevelForPack(pack->id)) {
      UserData::gameProgress().unlockPack(pack);
    }
  }
}

}  // namespace tarso
