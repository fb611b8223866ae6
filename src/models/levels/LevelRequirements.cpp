#include "models/levels/LevelRequirements.h"

#include "appconfig/Edition.h"
#include "appconfig/packs/PackIds.h"
#include "appconfig/packs/PackIds_MQ.h"
#include "engine/base/Services.h"
#include "models/packs/HiddenPacks.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

namespace {

constexpr const char* CLASSIC = PackIds_MQ::PREFIX_MQ_CLASSIC;
constexpr const char* DESTINATION = PackIds_MQ::PREFIX_MQ_DESTINATION;

// How many packs of a family need a level.
constexpr int CLASSIC_PACKS = 80;
constexpr int DESTINATION_PACKS = 78;

/// By the pack's place in its family: the first two are free.
int levelOfClassic(int index) { return index < 2 || index >= CLASSIC_PACKS ? 0 : 4 * (index - 1); }
int levelOfDestination(int index) { return index >= DESTINATION_PACKS ? 0 : 2 + 4 * index; }

}  // namespace

LevelRequirements& LevelRequirements::instance() {
  return engine::service<LevelRequirements>(
      &constructByEdition<LevelRequirements, LevelRequirements, LevelRequirements,
                          LevelRequirements_MQ>);
}

int LevelRequirements_MQ::getRequiredLevelForPack(const std::string& packId) const {
  const std::string& prefix = PackIds::getPrefix(packId);
  if (prefix != CLASSIC && prefix != DESTINATION) return 0;
  const int index = PackUtils::instance().getIndexWithinPacksWithSamePrefix(packId);
  return prefix == CLASSIC ? levelOfClassic(index) : levelOfDestination(index);
}

std::shared_ptr<PackData> LevelRequirements_MQ::getPackUnlockedAt(int level) const {
  const PackUtils& packs = PackUtils::instance();
  for (int i = 0; i < CLASSIC_PACKS; ++i) {
    if (levelOfClassic(i) == level) return packs.getPackWithinType(CLASSIC, i);
  }
  for (int i = 0; i < DESTINATION_PACKS; ++i) {
    if (levelOfDestination(i) == level) return packs.getPackWithinType(DESTINATION, i);
  }
  return nullptr;
}

int LevelRequirements_MQ::getHighestLevelThatUnlocksAPack() const {
  const auto destinations = PackIds::instance().getAllPacksWithPrefix(DESTINATION);
  for (auto id = destinations.rbegin(); id != destinations.rend(); ++id) {
    if (!HiddenPacks::shouldOmitPack(*id)) return getRequiredLevelForPack(*id);
  }
  return -1;
}

}  // namespace tarso
