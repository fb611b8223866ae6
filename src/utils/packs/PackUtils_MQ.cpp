/*
 * Supplies the prefixes from which the base class offers packs, and finds the next puzzle for
 * one-touch play. For that, getSmartPlayPackOrder mixes the unlocked packs of the families into
 * one order, and getSmartPlayPuzzleReferennce walks it twice, asking each pack's progress for its
 * next puzzle. Nothing is drawn by chance there, so the same progress and packs lead to the same
 * puzzle.
 */
#include "utils/packs/PackUtils_MQ.h"

#include <algorithm>

#include "appconfig/packs/PackIds_MQ.h"
#include "engine/base/Calendar.h"
#include "models/packs/HiddenPacks.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"

namespace tarso {

PackUtils::Ids PackUtils_MQ::getOwnedPackPrefixes() const {
  // The classic prefix must stay first: getSmartPlayPackOrder takes the front family for the one
  // with the starter pack.
  return {PackIds_MQ::PREFIX_MQ_CLASSIC, PackIds_MQ::PREFIX_MQ_DESTINATION,
          PackIds_MQ::PREFIX_MQ_SPECIAL, PackIds_MQ::PREFIX_MQ_DAILY};
}

std::vector<std::shared_ptr<PackData>> PackUtils_MQ::getSmartPlayPackOrder() const {
  std::vector<Ids> families;
  for (const std::string& prefix : getOwnedPackPrefixes()) {
    families.push_back(getPacksWithinPrefixes({prefix}, false, true));
  }
  Ids& classic = families.front();  // begins with the starter pack, which heads the order
  if (!classic.empty()) classic.erase(classic.begin());

  std::vector<std::shared_ptr<PackData>> order;
  const auto append = [&](const std::string& id) {
    // Ids for which the manager has no pack are skipped, so the order holds no null.
    if (auto pack = PackDataManager::instance().getPackById(id)) order.push_back(std::move(pack));
  };
  append(PackIds::instance().starterPackId());
  std::size_t longest = 0;
  for (const Ids& family : families) longest = std::max(longest, family.size());
  // Takes the i-th pack of each family per round. Families of 2, 1, 0 and 3 packs give A1 B1 D1,
  // then A2 D2, then D3; shorter families just drop out.
  for (std::size_t i = 0; i < longest; ++i) {
    for (const Ids& family : families) {
      if (i < family.size()) append(family[i]);
    }
  }
  return order;
}

std::optional<PackPuzzleReference> PackUtils_MQ::getSmartPlayPuzzleReferennce(
    bool includeUndownloaded) const {
  const auto order = getSmartPlayPackOrder();
  // The first round goes through all packs for untouched puzzles before the second accepts begun
  // ones, so an untouched puzzle in the last pack comes before a begun one in the first.
  for (const bool mustBeUntouched : {true, false}) {
    for (const auto& pack : order) {
      if (!includeUndownloaded && !PackDataManager::isPackagedOrDownloaded(*pack)) continue;
      const auto progress = UserData::gameProgress().getPackProgress(pack->id);
      const auto next = progress ? progress->getNextIncompletePuzzleIndexAndGameMode(
                                       0, *pack, 0, false, mustBeUntouched)
                                 : std::nullopt;
      if (next) return PackPuzzleReference{pack->id, next->puzzleIndex, next->modeIndex};
    }
  }
  return {};
}

int PackUtils_MQ::latestArchiveYear() const {
  int latest = 0;
  for (const std::string& id : HiddenPacks::openArchivePacks()) {
    const auto month = PackIds::instance().getDateFromArchiveId(id);
    latest = std::max(latest, engine::localTime(*month).year);
  }
  return latest;
}

}  // namespace tarso
