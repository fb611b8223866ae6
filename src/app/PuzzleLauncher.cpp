#include "app/PuzzleLauncher.h"

#include <algorithm>
#include <utility>

#include "app/AfterPuzzle.h"
#include "app/PackLoader.h"
#include "app/commands/CommandQueue.h"
#include "app/loading/LoadParcelCommand.h"
#include "appconfig/DevBuild.h"
#include "appconfig/PlatformConfig.h"
#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/TutorialLevels.h"
#include "engine/base/Calendar.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "external/Tracking.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/GameView.h"
#include "game/PuzzleReferer.h"
#include "locaisation/Lang.h"
#include "models/DailyShuffle.h"
#include "models/economy/VideoAdsModel.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "ports/BusyOverlay.h"
#include "ports/Dialogs.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "screens/transit/TransitScreen.h"
#include "services/adverts/VideoAds.h"
#include "utils/packs/PackUtils.h"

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

/// Its place in a pack, and whether the player was there before.
void setPackPuzzle(GameInitData& launch, const std::shared_ptr<PackData>& pack, int index) {
  launch.packData = pack;
  launch.puzzleData->index = index;
  if (!pack) return;
  if (pack->isArchive() && pack->date) {
    engine::LocalTime day = engine::localTime(*pack->date);
    day.day = index + 1;
    launch.date = engine::millisecondsOf(day);
  }
  const auto progress = UserData::gameProgress().getPackProgress(pack->id);
  launch.previouslyCompleted =
      progress && progress->isPuzzleComplete(index, std::max(launch.activeGameMode.index, 0));
}

bool isNextLocked(const GameInitData& launch) {
  const int next = launch.puzzleData->index + 1;
  const auto progress = PackLoader::instance().currentPackProgress();
  return next < launch.packData->totalPuzzles && !(progress && progress->isPuzzleUnlocked(next));
}

/// From one puzzle to the next of the same look the board's ground stays. Nothing: the plain cover.
std::optional<TransitConfig> chooseCover(GameInitData& launch) {
  const bool sameGround = launch.getBgTextureName() == Backgrounds::instance().getBgTextureName();
  if (!sameGround || launch.isJigsaw() || !Atlases::instance().isLoaded(Atlases::GAME_ASSETS)) {
    return std::nullopt;
  }
  const int side = GameConfig::instance().getPlayAreaSize(launch.getPlayAreaNeeds());
  if (launch.isFirstPuzzle()) return TransitConfig{.hideHeader = true, .rows = side, .cols = side};
  const int index = launch.puzzleData->index;
  return TransitConfig{.type = TransitTypes::BETWEEN_PACK_PUZZLES,
                       .headerText = launch.packData->getPackName(),
                       .puzzleNumber = index + 1,
                       .hideCurrency = launch.comesBefore(TutorialLevels::getLevelCurrency() + 1),
                       .rows = side,
                       .cols = side};
}

/// The player stays at his table when he begins again.
TransitConfig chooseCoverOfRestart(GameInitData& launch) {
  if (!launch.packData) return {};
  return chooseCover(launch).value_or(TransitConfig{.headerText = launch.packData->getPackName()});
}

/// Only before a look at a pack that the player doesn't have, when he comes to it afresh.
bool isVideoDue(const GameInitData& launch) {
  VideoAds& adverts = VideoAds::instance();
  return launch.referer == PuzzleReferer::FEED_SNEAK_PEEK && !launch.restarted &&
         ((adverts.enabled() && adverts.hasRewardedVideo()) || PlatformConfig::IS_SIMULATOR) &&
         MidPuzzleProgressManager::loadPuzzleProgress(launch).is_null() &&
         !VideoAdsModel::instance().noAdsVIP();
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
  if (!PackLoader::instance().setCurrentPackAndProgressById(packId)) return failToLaunch(referer);
  currentPuzzleIndex = puzzleIndex;
  currentGameModeIndex = modeIndex;
  if (GoldenPuzzlePacks::assetsAreEmbedded(packId, puzzleIndex + 1)) {
    launchCurrenctPuzzle(referer);
  } else {
    downloadThenLaunchCurrentPuzzle(referer);
  }
}

void PuzzleLauncher::downloadThenLaunchCurrentPuzzle(const std::string& referer) {
  checkAndDownloadParcel({this, &PuzzleLauncher::launchCurrenctPuzzle, referer},
                         {this, &PuzzleLauncher::failToLaunch, referer});
}

void PuzzleLauncher::failToLaunch(const std::string& referer) {
  if (referer == PuzzleReferer::SMART_PLAY && !std::exchange(isLastTry_, false)) {
    launchSmartPlay(false);
  } else if (referer == PuzzleReferer::CHALLENGES) {
    exitToMenu.dispatch();
    Dialogs::instance().showDialog(Lang::OOPS(), Lang::t("ERROR_INTERNET_BODY"));
  } else {
    homeSignal.dispatch();
  }
}

void PuzzleLauncher::launchCurrenctPuzzle(const std::string& referer) {
  PackLoader& loader = PackLoader::instance();
  const auto puzzle =
      loader.ensureCurrentPuzzlesLoaded() ? loader.puzzleAt(currentPuzzleIndex) : nullptr;
  if (!puzzle) return failToLaunch(referer);
  const auto launch = createGameInitData(puzzle, currentGameModeIndex);
  setPackPuzzle(*launch, loader.currentPackData(), currentPuzzleIndex);
  launch->referer = referer.empty() ? PuzzleReferer::PACK_PUZZLE : referer;
  launch->isEditMode = DevBuild::instance().shouldUseGameViewDev();
  launch->nextPuzzleLocked = isNextLocked(*launch);
  applyIsLargeAsNeeded(*launch);
  TransitScreen::transitConfig = chooseCover(*launch);
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::launchSmartPlay(bool includeUndownloaded,
                                     const std::string& previousPuzzleReferer) {
  const auto puzzle = PackUtils::instance().getSmartPlayPuzzleReferennce(includeUndownloaded);
  if (puzzle) {
    isLastTry_ = !includeUndownloaded;
    launchPackPuzzle(puzzle->packId, puzzle->puzzleIndex, puzzle->modeIndex,
                     PuzzleReferer::SMART_PLAY);
  } else if (previousPuzzleReferer.empty()) {
    gotoPacksRootSignal.dispatch();
  } else if (PuzzleReferer::isFeedReferer(previousPuzzleReferer)) {
    exitToMenu.dispatch();
  } else {
    homeSignal.dispatch();
  }
}

void PuzzleLauncher::launchDailyPuzzle(std::shared_ptr<PuzzleData> puzzleData, double date,
                                       bool isBonus, const std::string& referer) {
  const auto launch = createGameInitData(std::move(puzzleData), 0);
  const std::string archive = PackIds::instance().getArchivePackId(date, isBonus);
  setPackPuzzle(*launch, PackDataManager::instance().getPackById(archive, true),
                engine::localTime(date).day - 1);
  launch->date = date;
  launch->isDailyPuzzle = true;
  launch->isBonusDailyPuzzle = isBonus;
  launch->referer = referer;
  Tracking::instance().logEvent(
      "start_daily_puzzle",
      referer.empty() ? Tracking::Parameters() : Tracking::Parameters{{"referer", referer}});
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::launchSneakPeekPuzzle(std::shared_ptr<PuzzleData> puzzleData,
                                           const std::string& packId, int puzzleIndex,
                                           int modeIndex, const std::string& referer) {
  const auto launch = createGameInitData(std::move(puzzleData), modeIndex);
  setPackPuzzle(*launch, PackDataManager::instance().getPackById(packId, true), puzzleIndex);
  launch->isSneakPeekPuzzle = true;
  launch->referer = referer;
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::launchCreatePuzzleUGC() {
  const auto launch = beginPlayersPuzzle();
  launch->puzzleData->isLarge = true;
  launchSignal.dispatch(launch);
}

void PuzzleLauncher::launchCreateJigsawPuzzleUGC() {
  const auto launch = beginPlayersPuzzle();
  launch->puzzleData->gameType = GameTypes::JIGSAW;
  launchSignal.dispatch(launch);
}

std::shared_ptr<GameInitData> PuzzleLauncher::beginPlayersPuzzle() {
  currentPuzzleIndex = -1;
  const auto launch = createGameInitData();
  launch->isEditMode = true;
  launch->isUGCPuzzle = true;
  launch->referer = PuzzleReferer::PUZZLE_EDITOR;
  return launch;
}

void PuzzleLauncher::handlePuzzleRestart(bool clearData) {
  GameInitData& launch = *currentGameInitData;
  if (clearData) MidPuzzleProgressManager::clearPuzzleProgress(launch);
  if (launch.referer == PuzzleReferer::SHUFFLE) launch.isResumedShuffle = true;
  launch.restarted = true;
  TransitScreen::transitConfig = chooseCoverOfRestart(launch);
  launchSignal.dispatch(currentGameInitData);
}

void PuzzleLauncher::checkAndDownloadParcel(const engine::Callback<>& success,
                                            const engine::Callback<>& failure, bool forceDownload,
                                            bool forceSecondaryServer) {
  stopWaitingForParcel();
  const auto command = engine::make<LoadParcelCommand>(PackLoader::instance().currentPackData(),
                                                       forceDownload, forceSecondaryServer);
  command->downloadStarted.add(this, [this] { downloadStarted.dispatch(); });
  command->progress.add(this, [this](int percent) { downloadProgress.dispatch(percent); });
  const auto queue = engine::make<CommandQueue>();
  queue->push(command);
  queue->completed.addOnce(success);
  queue->failed.addOnce(failure);
  parcelQueue_ = queue;
  queue->start();  // what follows may stop the wait at once
}

void PuzzleLauncher::stopWaitingForParcel() {
  if (parcelQueue_) std::exchange(parcelQueue_, nullptr)->destroy();
}

void PuzzleLauncher::maybeShowVideoThen(const GameInitData& launch,
                                        const engine::Callback<>& busyTouched,
                                        const engine::Callback<>& next) {
  if (!isVideoDue(launch)) return next();
  BusyOverlay::instance().show({.showBlackScreen = true}, busyTouched);
  if (!VideoAds::instance().enabled()) return;
  VideoAds::instance().showRewardedVideo({}, {}, {this, [next] {
                                                    BusyOverlay::instance().hide();
                                                    next();
                                                  }});
  VideoAdsModel::instance().resetInterstitialTimer();
}

void PuzzleLauncher::setupGameViewEventListeners(GameView& gameView) {
  PackLoader::instance().newlyCompletedPack = nullptr;
  afterPuzzle_ = engine::make<AfterPuzzle>(engine::share(&gameView.gameInitData()));
  afterPuzzle_->connect(gameView);
}

}  // namespace tarso
