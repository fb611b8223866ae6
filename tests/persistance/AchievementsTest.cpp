#include "engine/base/Calendar.h"
#include "models/packs/PackData.h"
#include "persistance/Achievements.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "services/gameservices/GameServiceManager.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

class ScriptedGameService : public GameServiceManager {
 public:
  void submitAchievement(const std::string& name) override { submitted += name + " "; }
  std::string submitted;
};

class AchievementsTest : public CatalogueFixture {
 protected:
  template <class Deed>
  std::string awardsFor(Deed deed) {
    service->submitted.clear();
    deed();
    return service->submitted;
  }

  const std::shared_ptr<ScriptedGameService> service =
      engine::provide<GameServiceManager, ScriptedGameService>();
};

TEST_F(AchievementsTest, GoByTheHour) {
  const std::pair<int, const char*> cases[] = {{2, "nightowl "},  {3, ""}, {4, ""},
                                               {5, "earlybird "}, {8, ""}, {23, ""}};
  for (const auto& [hour, award] : cases) {
    engine::Time::instance().set(engine::millisecondsOf({2024, 0, 1, hour, 59}));
    EXPECT_EQ(award, awardsFor([] { Achievements::awardForTimeOfDay(); })) << hour;
  }
}

TEST_F(AchievementsTest, SubmitEverythingReached) {
  EXPECT_EQ("daily1 daily2 daily7 ",
            awardsFor([] { Achievements::awardForCompletedDailyPuzzles(7); }));
  loadPacks({{"trv_b01_00", 1}, {"trv_b01_02", 1}, {"trv_b01_01", 2}, {"trv_b01_03", 1}});
  for (const char* id : {"trv_b01_00", "trv_b01_02", "trv_b01_01"}) {
    UserData::gameProgress().getPackProgress(id)->completePuzzle(0, -1);
  }
  EXPECT_EQ("travel1 ", awardsFor([] { Achievements::awardPackCompleteAchievement(); }));
}

}  // namespace
}  // namespace tarso
