/*
 * Settles where a launch's pictures come from and passes the end of their loading on to the
 * launch. The images object is made on first use, told its source, and only then asked to load.
 */
#include "game/LaunchImages.h"

#include "game/GameInitData.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/packs/PackDataManager.h"
#include "models/puzzles/PuzzleData.h"

namespace tarso {
namespace {

std::string folderOf(const GameInitData& launch) {
  if (LaunchImages::areOnServers(launch) || !launch.packData) return {};
  // One above the index: index 0 gives puzzle 1.
  const int puzzleNumber = launch.puzzleData->index + 1;
  return GoldenPuzzlePacks::assetsAreEmbedded(launch.packData->id, puzzleNumber)
             ? GoldenPuzzlePacks::getEmbeddedChallengeFolder()
             : PackDataManager::getAssetFolderByPack(*launch.packData);
}

}  // namespace

bool LaunchImages::areOnServers(const GameInitData& launch) {
  return launch.isUGCPuzzle || launch.isDailyPuzzle || launch.isSneakPeekPuzzle;
}

PuzzleImages& LaunchImages::of(GameInitData& launch) {
  if (!launch.puzzleImages) {
    launch.puzzleImages = engine::make<PuzzleImages>(launch.puzzleData);
    if (launch.createdPicture) launch.puzzleImages->importTextureFromUGC(*launch.createdPicture);
  }
  return *launch.puzzleImages;
}

void LaunchImages::load(GameInitData& launch, std::vector<ResourceData> extraImages) {
  PuzzleImages& images = of(launch);
  images.remote = areOnServers(launch);
  images.assetBundleFolder = folderOf(launch);
  // Drops both listeners before dispatching, whichever signal came, so that a load started by the
  // launch's own listeners does not meet the old pair. The launch and its images are held by
  // reference and must outlive the loading.
  const auto end = [&launch, &images](engine::Signal<>& signal) {
    images.assetsLoadedSignal.remove(&launch);
    images.assetsErrorSignal.remove(&launch);
    signal.dispatch();
  };
  images.assetsLoadedSignal.add(&launch, [&launch, end] { end(launch.assetsLoadedSignal); });
  images.assetsErrorSignal.add(&launch, [&launch, end] { end(launch.assetsErrorSignal); });
  images.loadPuzzleAssets(std::move(extraImages));
}

}  // namespace tarso
