#include "models/levels/FramesManager.h"

#include <algorithm>

#include "appconfig/packs/FramesData.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Lists.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"

namespace tarso {

namespace {

/// The regions of the golden packs up to the given one, in the order in which they open.
std::vector<std::string> regionsInOrder(int lastPackIndex) {
  const auto ids = PackIds::instance().getGoldenPackIds();
  const std::size_t count = std::clamp<int>(lastPackIndex + 1, 0, ids.size());
  std::vector<std::string> regions;
  for (std::size_t i = 0; i < count; ++i) {
    const auto pack = PackDataManager::instance().getPackById(ids[i]);
    if (!pack) continue;
    for (const int puzzle : GoldenPuzzlePacks::instance().getPuzzleOrder(ids[i])) {
      const std::string region = pack->getPuzzleRegion(puzzle);
      if (!region.empty()) regions.push_back(region);
    }
  }
  return regions;
}

/// Those that the gallery may show: to the end of the pack after the one that is opening.
std::vector<std::string> regionsInSight() {
  return regionsInOrder(GoldenPuzzlePacks::instance().getGoldenPackIndex() + 1);
}

}  // namespace

std::vector<std::string> FramesManager::getUnlockedRegions() {
  const int openPuzzles = LevelModel::instance().getGoldenChallengeLevel() - 1;
  const int openingPack = GoldenPuzzlePacks::instance().getGoldenPackIndex();
  const std::size_t openBefore = regionsInOrder(openingPack - 1).size();
  const std::size_t open = openBefore + openPuzzles % GoldenPuzzlePacks::PUZZLES_PER_PACK;
  std::vector<std::string> regions = regionsInOrder(openingPack);
  regions.resize(std::min(regions.size(), open));
  return regions;
}

std::string FramesManager::getLatestUnlocked() {
  const auto regions = getUnlockedRegions();
  return regions.empty() ? std::string() : regions.back();
}

bool FramesManager::frameContainsUnlockedRegions(const std::string& frameId,
                                                 const std::vector<std::string>& unlockedRegions) {
  const FrameModel* frame = FramesData::getFrameData(frameId);
  return frame && std::any_of(unlockedRegions.begin(), unlockedRegions.end(),
                              [&](const auto& region) { return frame->containsRegion(region); });
}

std::vector<std::string> FramesManager::getFrameIdsToShow() {
  const auto unlocked = getUnlockedRegions();
  std::vector<std::string> frames;
  int closedFrames = 0;
  for (const std::string& region : regionsInSight()) {
    const std::string& id = FramesData::getFrameFromRegionId(region).id;
    if (engine::contains(frames, id)) continue;
    frames.push_back(id);
    if (!frameContainsUnlockedRegions(id, unlocked) && ++closedFrames == 2) break;
  }
  return frames;
}

int FramesManager::getLevelForFirstRegion(const std::string& frameId) {
  const FrameModel* frame = FramesData::getFrameData(frameId);
  const auto regions = regionsInSight();
  const auto first = std::find_if(regions.begin(), regions.end(), [&](const auto& region) {
    return frame && frame->containsRegion(region);
  });
  if (first == regions.end()) return -5;
  const int position = static_cast<int>(first - regions.begin()) + 1;
  return 2 * position - 3;
}

}  // namespace tarso
