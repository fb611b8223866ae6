#include "screens/dialogs/textenter/PackCheats.h"

#include <vector>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appconfig/packs/PackIds.h"
#include "engine/base/Text.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "utils/packs/PackUtils.h"

namespace tarso {

namespace {

bool hasModes() { return AppConfig::APP_TYPE == CommonConfig::MQ; }

bool completePuzzles(const std::string& packId, bool withFirst) {
  const auto pack = PackDataManager::instance().getPackById(packId);
  const auto progress = UserData::gameProgress().getPackProgress(packId);
  if (!pack || !progress) return false;
  for (int puzzle = withFirst ? 0 : 1; puzzle < pack->totalPuzzles; ++puzzle) {
    for (const int mode : hasModes() ? std::vector{0, 1} : std::vector{-1}) {
      progress->completePuzzle(puzzle, mode);
    }
  }
  if (!withFirst && !hasModes()) {
    progress->setPuzzleCompletStatus(0, -1, PuzzleCompleteStatus::UNLOCKED);
  }
  return true;
}

}  // namespace

bool PackCheats::completePack(const std::string& code) {
  const bool withFirst = code.starts_with("brambleshoal");
  const std::vector<std::string> parts = engine::split(code, ':');
  if ((!withFirst && !code.starts_with("spindle")) || parts.size() < 2) return false;
  if (!completePuzzles(parts[1], withFirst)) return false;
  UserData::gameProgress().save();
  return true;
}

void PackCheats::completeAllPacks() {
  std::vector<std::string> ids = UserData::gameProgress().getUnlockedPackIds();
  if (hasModes()) {
    std::erase_if(ids, [](const std::string& id) { return id.find("bonus") != std::string::npos; });
  } else {
    PackUtils::removeIneligiblePackIds(ids);
  }
  std::erase(ids, PackIds::instance().starterPackId());
  for (const std::string& id : ids) completePuzzles(id, true);
  UserData::gameProgress().save();
}

}  // namespace tarso
