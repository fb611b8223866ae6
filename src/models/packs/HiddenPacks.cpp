#include "models/packs/HiddenPacks.h"

#include "appconfig/PlatformConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Calendar.h"
#include "engine/base/Lists.h"
#include "feed/GameDate.h"

namespace tarso {

bool HiddenPacks::shouldOmitPack(const std::string& packId) {
  const PackIds& packs = PackIds::instance();
  const std::string& prefix = PackIds::getPrefix(packId);
  return engine::contains(packs.omitFromUserBuildPackIds(), packId) ||
         packs.isBonusArchivePrefix(prefix) ||
         (packs.isArchivePrefix(prefix) && !archivePackIsEligible(packId)) ||
         (PlatformConfig::DROID_BUILD && engine::contains(packs.omitFromDroidPackIds(), packId));
}

bool HiddenPacks::archivePackIsEligible(const std::string& packId) {
  const auto month = PackIds::instance().getDateFromArchiveId(packId);
  if (!month) return false;
  const engine::LocalTime confirmed =
      engine::localTime(GameDate::instance().getLatestConfimedDate());
  return *month < engine::millisecondsOf({confirmed.year, confirmed.month, 1});
}

std::vector<std::string> HiddenPacks::openArchivePacks() {
  std::vector<std::string> ids = PackIds::instance().packIds();
  std::erase_if(ids, [](const std::string& id) {
    return !PackIds::instance().isArchive(id) || !archivePackIsEligible(id);
  });
  return ids;
}

}  // namespace tarso
