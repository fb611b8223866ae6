#include "appconfig/packs/PackIds.h"

#include <algorithm>

#include "appconfig/Edition.h"
#include "appconfig/packs/PackIds_KT.h"
#include "appconfig/packs/PackIds_LQX.h"
#include "appconfig/packs/PackIds_MQ.h"
#include "engine/base/Lists.h"
#include "engine/base/Services.h"

namespace tarso {

namespace {

const PackFamily NO_FAMILY;

}  // namespace

PackIds& PackIds::instance() {
  return engine::service<PackIds>(
      &constructByEdition<PackIds, PackIds_KT, PackIds_LQX, PackIds_MQ>);
}

const PackFamily& PackIds::family(std::string_view prefix) const {
  for (const PackFamily& family : table_.families) {
    if (family.prefix == prefix) return family;
  }
  return NO_FAMILY;
}

const PackFamily& PackIds::familyOf(std::string_view packId) const {
  const auto& families = table_.families;
  const auto found =
      std::find_if(families.rbegin(), families.rend(),
                   [&](const PackFamily& family) { return packId.starts_with(family.prefix); });
  return found == families.rend() ? NO_FAMILY : *found;
}

std::vector<std::string> PackIds::prefixes() const {
  std::vector<std::string> prefixes;
  for (const PackFamily& family : table_.families) prefixes.push_back(family.prefix);
  return prefixes;
}

std::vector<std::string> PackIds::getAllPacksWithPrefix(std::string_view prefix) const {
  std::vector<std::string> ids;
  std::copy_if(packIds().begin(), packIds().end(), std::back_inserter(ids),
               [&](const std::string& id) { return id.starts_with(prefix); });
  return ids;
}

int PackIds::getIndexWithinPacksOfSamePrefix(std::string_view packId) const {
  const PackFamily& family = familyOf(packId);
  const auto first = std::find_if(packIds().begin(), packIds().end(),
                                  [&](const std::string& id) { return &familyOf(id) == &family; });
  if (first == packIds().end()) return 0;
  const auto found = std::find(first, packIds().end(), packId);
  return static_cast<int>(found - first) - (found == packIds().end() ? 1 : 0);
}

bool PackIds::shouldStartUnlocked(std::string_view packId) const {
  return familyOf(packId).startsUnlocked || engine::contains(startUnlockedPackIds(), packId);
}

bool PackIds::isGoldenPrefix(std::string_view prefix) const { return family(prefix).golden; }
bool PackIds::isArchivePrefix(std::string_view prefix) const { return family(prefix).archive; }
bool PackIds::isBonusArchivePrefix(std::string_view prefix) const {
  return family(prefix).bonusArchive;
}
bool PackIds::isSecretPrefix(std::string_view prefix) const { return family(prefix).secret; }
bool PackIds::isLevelLockedPrefix(std::string_view prefix) const {
  return family(prefix).levelLocked;
}
bool PackIds::isPremiumPackPrefix(std::string_view prefix) const {
  return prefix == table_.premiumPrefix;
}

bool PackIds::packUsesLargeBgs(std::string_view packId) const {
  return familyOf(packId).usesLargeBgs;
}
bool PackIds::packSupportsJigsawPuzzles(std::string_view) const { return table_.supportsJigsaws; }
bool PackIds::packSupportsWordPuzzles(std::string_view packId) const {
  return table_.supportsWords && !familyOf(packId).jigsawsOnly;
}

std::vector<std::string> PackIds::getGoldenPackIds() const {
  std::vector<std::string> ids;
  std::copy_if(
      table_.goldenPackIds.begin(), table_.goldenPackIds.end(), std::back_inserter(ids),
      [&](const std::string& id) { return !engine::contains(omitFromUserBuildPackIds(), id); });
  return ids;
}

int PackIds::getCoinTier(std::string_view packId) const { return familyOf(packId).coinTier; }

}  // namespace tarso
