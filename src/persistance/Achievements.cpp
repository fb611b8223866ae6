#include "persistance/Achievements.h"

#include <map>
#include <string>

#include "engine/base/Calendar.h"
#include "engine/base/Time.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "services/gameservices/GameServiceManager.h"

namespace tarso {

namespace {

void submit(const std::string& name) { GameServiceManager::instance().submitAchievement(name); }

std::map<std::string, std::string> makeNamesByPack() {
  std::map<std::string, std::string> names = {
      {"p0", "tutorialDone"},         {"trv_b01_01", "animals1"},  {"trv_b01_02", "travel1"},
      {"trv_b01_03", "planetearth1"}, {"trv_b01_04", "humanity1"}, {"trv_b01_05", "science1"}};
  for (int i = 1; i <= 10; ++i) {
    names["p" + std::to_string(i)] = "puzzlepack" + std::to_string(i);
  }
  return names;
}

}  // namespace

void Achievements::awardForTimeOfDay() {
  const int hour = engine::localTime(engine::Time::instance().wallMilliseconds()).hour;
  if (hour < 3) submit("nightowl");
  if (hour >= 5 && hour < 8) submit("earlybird");
}

void Achievements::awardForCompletedDailyPuzzles(int totalFinished) {
  for (const int threshold : {1, 2, 7, 14, 21, 30}) {
    if (totalFinished >= threshold) submit("daily" + std::to_string(threshold));
  }
}

void Achievements::awardPackCompleteAchievement() {
  static const auto NAMES = makeNamesByPack();
  for (const auto& pack : PackDataManager::instance().getPackList()) {
    const auto name = NAMES.find(pack->id);
    if (name == NAMES.end()) continue;
    const auto progress = UserData::gameProgress().getPackProgress(pack->id);
    if (progress && progress->isComplete()) submit(name->second);
  }
}

}  // namespace tarso
