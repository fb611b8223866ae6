#include "models/levels/GoldenPuzzlePacks.h"

#include <algorithm>
#include <numeric>

#include "appconfig/packs/PackIds.h"
#include "engine/base/Error.h"
#include "engine/base/Services.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreGoldenPieces.h"

namespace tarso {

namespace {

constexpr char FIRST_PACK[] = "mq_golden_01";
constexpr int EMBEDDED_PUZZLES = 4;

int openPuzzles() { return LevelModel::instance().getGoldenChallengeLevel() - 1; }

std::vector<std::shared_ptr<PackData>> listedPacks() {
  std::vector<std::shared_ptr<PackData>> packs;
  for (const std::string& id : PackIds::instance().getGoldenPackIds()) {
    if (auto pack = PackDataManager::instance().getPackById(id)) packs.push_back(std::move(pack));
  }
  return packs;
}

}  // namespace

GoldenPuzzlePacks& GoldenPuzzlePacks::instance() { return engine::service<GoldenPuzzlePacks>(); }

std::vector<std::string> GoldenPuzzlePacks::getPlayableGoldenPuzzlePackIds() const {
  const std::size_t begun = (openPuzzles() + PUZZLES_PER_PACK - 1) / PUZZLES_PER_PACK;
  std::vector<std::string> ids;
  for (const auto& pack : listedPacks()) {
    if (ids.size() < begun) ids.push_back(pack->id);
  }
  return ids;
}

int GoldenPuzzlePacks::getGoldenPackIndex() const { return openPuzzles() / PUZZLES_PER_PACK; }

int GoldenPuzzlePacks::getIndexWithinGoldenPacks(const std::string& packId) const {
  const auto ids = PackIds::instance().getGoldenPackIds();
  const auto found = std::find(ids.begin(), ids.end(), packId);
  return found == ids.end() ? -1 : static_cast<int>(found - ids.begin());
}

int GoldenPuzzlePacks::getTotalGoldenPuzzles() const {
  return PUZZLES_PER_PACK * static_cast<int>(listedPacks().size());
}

bool GoldenPuzzlePacks::stillDoingFirstPack() const { return openPuzzles() < PUZZLES_PER_PACK; }

bool GoldenPuzzlePacks::hasCompletedAllFrames() const {
  return openPuzzles() > getTotalGoldenPuzzles();
}

bool GoldenPuzzlePacks::isReady() const {
  return openPuzzles() > StoreGoldenPieces::instance().getPuzzlesCompleted();
}

bool GoldenPuzzlePacks::shouldShowGoldenChallenge(const std::string& packId,
                                                  int puzzleIndex) const {
  return getIndexWithinGoldenPacks(packId) < getGoldenPackIndex() ||
         puzzleIndex < openPuzzles() % PUZZLES_PER_PACK;
}

std::vector<int> GoldenPuzzlePacks::getPuzzleOrder(const std::string& packId) const {
  const std::string orderId = packId == FIRST_PACK ? "starter" : "others";
  StoreGoldenPieces& store = StoreGoldenPieces::instance();
  if (const auto order = store.getPuzzleOrder(orderId)) return *order;
  std::vector<int> order(PUZZLES_PER_PACK);
  std::iota(order.begin(), order.end(), 0);
  store.setPuzzleOrder(orderId, order);
  return order;
}

PackPuzzleReference GoldenPuzzlePacks::getPackPuzzleRefereceFromRegion(
    const std::string& regionId) const {
  for (const auto& pack : listedPacks()) {
    const auto& regions = pack->puzzleRegions;
    const auto found = std::find(regions.begin(), regions.end(), regionId);
    if (found != regions.end()) return {pack->id, static_cast<int>(found - regions.begin()), 0};
  }
  throw engine::Error("NO REGION IN PACKS: " + regionId);
}

int GoldenPuzzlePacks::getCompleteStatus(const PackPuzzleReference& puzzle) const {
  const auto progress = UserData::gameProgress().getPackProgress(puzzle.packId);
  return progress ? progress->getPuzzleCompleteStatus(puzzle.puzzleIndex, puzzle.modeIndex)
                  : PuzzleCompleteStatus::UNKNOWN;
}

bool GoldenPuzzlePacks::assetsAreEmbedded(const std::string& packId, int puzzleNumber) {
  return packId == FIRST_PACK && puzzleNumber <= EMBEDDED_PUZZLES;
}

void GoldenPuzzlePacks::setPending(bool isPending) {
  pendingRegionPresentation_ = isPending;
  pendingPresentationUpdated.dispatch();
}

}  // namespace tarso
