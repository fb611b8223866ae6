#include "appconfig/DevBuild.h"
#include "debug/Debug.h"
#include "engine/device/ScriptedGameServices.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "screens/dialogs/textenter/CheatChecker.h"
#include "services/gameservices/GameServiceManager.h"
#include "tests/GameScreen.h"

namespace tarso {

using Answer = CheatChecker::Answer;

struct CheatCheckerTest : GameScreen {
  CheatCheckerTest() : GameScreen(PACKAGES "/package") { load(); }

  void load() {
    PackDataManager::instance().loadPackList();
    UserData::gameProgress().load();
  }
  static int completed(const char* packId) {
    return UserData::gameProgress().getPackProgress(packId)->getPuzzlesCompleted();
  }
};

TEST_F(CheatCheckerTest, MostWordsWorkAgainAndSomeOnlyOnce) {
  EXPECT_EQ(CheatChecker::check("Pirlowe"), Answer::Applied);
  EXPECT_TRUE(std::exchange(Debug::SHOW_SOLVE_BUTTONS, false));
  EXPECT_EQ(CheatChecker::check("pirlowe"), Answer::Applied);
  EXPECT_TRUE(std::exchange(Debug::SHOW_SOLVE_BUTTONS, false));
  EXPECT_EQ(CheatChecker::check("mornaglide"), Answer::Applied);
  EXPECT_EQ(CheatChecker::check("MORNAGLIDE"), Answer::Unknown);
  EXPECT_EQ(CheatChecker::check("lanternmosswhistling"), Answer::Unknown);
  EXPECT_EQ(CheatChecker::check(""), Answer::Unknown);
  EXPECT_EQ(CheatChecker::check("moskan"), Answer::ResetSoft);
}

TEST_F(CheatCheckerTest, SolvesPacksOnceByEachWord) {
  EXPECT_EQ(CheatChecker::check("brambleshoal"), Answer::Unknown);
  EXPECT_EQ(CheatChecker::check("brambleshoal:nowhere"), Answer::Unknown);
  EXPECT_EQ(CheatChecker::check("SPINDLE:TRV_B01_01"), Answer::Applied);
  const int allButOne = completed("trv_b01_01");
  EXPECT_EQ(CheatChecker::check("brambleshoal:trv_b01_01"), Answer::Applied);
  EXPECT_EQ(completed("trv_b01_01"), allButOne + 1);
  EXPECT_EQ(CheatChecker::check("brambleshoal:trv_b01_01"), Answer::Unknown);

  EXPECT_EQ(CheatChecker::check("brambleshoalwithout"), Answer::Applied);
  EXPECT_GT(completed("trv_b01_02"), 0);
  EXPECT_EQ(completed("trv_b01_00"), 0) << "the first pack teaches";
}

TEST_F(CheatCheckerTest, SecretWordsComeWithThePackage) {
  EXPECT_EQ(CheatChecker::check("crestwillow"), Answer::Applied);
  EXPECT_TRUE(DevBuild::instance().adminMode());
  EXPECT_EQ(CheatChecker::check("crestwillows"), Answer::Applied);
  EXPECT_FALSE(DevBuild::instance().adminMode());
  engine::Services::dropAll();
  engine::Files::setRoots({folder, folder, folder, folder});
  EXPECT_EQ(CheatChecker::check("crestwillow"), Answer::Unknown);
}

TEST_F(CheatCheckerTest, AchievementsWaitUntilThePlayerIsSignedIn) {
  const auto services = engine::provide<engine::GameServices, engine::ScriptedGameServices>();
  GameServiceManager::instance().init(
      {.service = GameServiceManager::SERVICE_GOOGLEPLAY, .achievementsMap = {{"animals1", "A"}}});
  driver().wait(0.1);
  EXPECT_EQ(CheatChecker::check("badgerlantern"), Answer::Refused);
  GameServiceManager::instance().authenticateLocalPlayer();
  driver().wait(0.1);
  EXPECT_EQ(CheatChecker::check("badgerlantern"), Answer::Applied);
  EXPECT_EQ(services->unlockedAchievements(), std::vector<std::string>{"A"});
  EXPECT_EQ(CheatChecker::check("badgerlantern"), Answer::Unknown);
}

}  // namespace tarso
