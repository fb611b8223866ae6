#include "services/gameservices/GameServiceManager.h"
#include "tests/services/PhoneFixture.h"

namespace tarso {
namespace {

class GameServiceManagerTest : public PhoneFixture {
 protected:
  GameServiceManagerTest() {
    manager().initialised.add([this] { log += "initialised "; });
    manager().authenticationFinished.add([this] { log += "finished "; });
  }

  static GameServiceManager& manager() { return GameServiceManager::instance(); }

  void start(const char* service = GameServiceManager::SERVICE_GOOGLEPLAY) {
    manager().init({service, "id", {{"animals1", "mapped"}}});
    wait(0);
  }

  std::string log;
};

TEST_F(GameServiceManagerTest, EverySignInEnds) {
  struct Case {
    const char* name;
    const char* service;
    engine::Conduct conduct;
    std::string atOnce, later;
    bool isSignedIn;
  };
  const Case cases[] = {
      {"works", GameServiceManager::SERVICE_GOOGLEPLAY, {}, "finished ", "", true},
      {"refuses",
       GameServiceManager::SERVICE_GOOGLEPLAY,
       {.refuses = true},
       "finished ",
       "",
       false},
      {"silent",
       GameServiceManager::SERVICE_GOOGLEPLAY,
       {.isSilent = true},
       "",
       "finished ",
       false},
      {"too late", GameServiceManager::SERVICE_GOOGLEPLAY, {.delay = 13000}, "", "finished ", true},
      {"tells twice", GameServiceManager::SERVICE_GAMECENTER, {}, "finished finished ", "", true},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    manager().signOut();
    wait(0);
    start(each.service);
    log.clear();
    services->conduct = each.conduct;
    manager().authenticateLocalPlayer();
    wait(11000);
    EXPECT_EQ(log, each.atOnce);
    wait(3000);
    EXPECT_EQ(log, each.atOnce + each.later);
    EXPECT_EQ(manager().isAuthenticated(), each.isSignedIn);
    services->conduct = {};
  }
}

TEST_F(GameServiceManagerTest, AServiceThatCannotBeUsedHoldsNobodyUp) {
  manager().authenticateLocalPlayer();
  EXPECT_EQ(log, "finished ") << "not even started";
  services->conduct.refuses = true;
  start();
  EXPECT_EQ(log, "finished initialised ");

  services->conduct = {};
  services->isThere = false;
  start();
  manager().authenticateLocalPlayer();
  EXPECT_EQ(log, "finished initialised initialised finished ");
  EXPECT_EQ(services->resolutions, 0);
  manager().authenticateLocalPlayer(true);
  EXPECT_EQ(services->resolutions, 1);
}

TEST_F(GameServiceManagerTest, UnlocksWhatTheServiceKnowsOnceThePlayerIsSignedIn) {
  start();
  manager().submitAchievement("animals1");
  EXPECT_TRUE(services->unlockedAchievements().empty());
  manager().authenticateLocalPlayer();
  wait(0);
  manager().submitAchievement("daily7");
  manager().submitAchievement("animals1");
  EXPECT_EQ(services->unlockedAchievements(), std::vector<std::string>{"mapped"});
}

}  // namespace
}  // namespace tarso
