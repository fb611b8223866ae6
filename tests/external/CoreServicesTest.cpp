/*
 * Starts the core services and checks what a player gets from them: cloud saving and achievements
 * after signing in, and a generated id that lasts. Starting and signing in are followed by
 * Jobs::finishAll(), so that their results are there.
 */
#include "engine/base/Json.h"
#include "engine/data/Jobs.h"
#include "engine/device/GameServices.h"
#include "external/CoreServices.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "services/gameservices/GameServiceManager.h"
#include "services/userdata/CloudDataStore.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class CoreServicesTest : public engine::TemporaryFiles {};

TEST_F(CoreServicesTest, ASignedInPlayerHasACloudSaveAndAchievements) {
  int starts = 0;
  CoreServices::instance().coreServicesInitialised.add([&] { ++starts; });
  CoreServices::instance().initCoreServices();
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(starts, 1);
  // Starting alone is not enough for cloud saving, the player has to be signed in.
  EXPECT_FALSE(CloudDataStore::instance().shouldSync());
  GameServiceManager::instance().authenticateLocalPlayer();
  engine::Jobs::instance().finishAll();
  EXPECT_TRUE(CloudDataStore::instance().shouldSync());
  GameServiceManager::instance().submitAchievement("animals1");
  EXPECT_EQ(engine::GameServices::instance().unlockedAchievements().size(), 1u);
}

TEST_F(CoreServicesTest, APlayerKeepsTheIdThatHeGotAtFirst) {
  const auto id = [] { return UserData::extras().getExtraData(UserExtras::GENERATED_USER_ID); };
  // An id of five letters is not accepted, and one of eight replaces it.
  UserData::extras().setExtraData(UserExtras::GENERATED_USER_ID, "short");
  CoreServices::instance().initServices();
  const engine::Json made = id();
  EXPECT_EQ(made.get<std::string>().size(), 8u);
  // Acts like a new start of the program: the services are gone, so the id can only come from the
  // saved user data.
  engine::Services::dropAll();
  UserData::instance().loadUserData();
  CoreServices::instance().initServices();
  EXPECT_EQ(id(), made);
}

}  // namespace
}  // namespace tarso
