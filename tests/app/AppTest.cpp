#include "app/App.h"
#include "app/PlayerAtStart.h"
#include "app/PuzzleLauncher.h"
#include "engine/base/Json.h"
#include "engine/data/KeyValueStore.h"
#include "game/GameInitData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

/// The game without what is drawn: which way it goes from its start.
struct AppTest : engine::TemporaryFiles {
  void SetUp() override { engine::Files::setRoots({PACKAGES "/package", folder, folder, folder}); }
};

TEST_F(AppTest, ANewPlayerIsOneWhoHasSolvedNothingAndOwnsWhatHeWasGiven) {
  const auto restart = [] {
    engine::Services::dropAll();
    PackDataManager::instance().loadPackList();
    UserData::gameProgress().load();
  };
  restart();
  EXPECT_TRUE(PlayerAtStart::isFirstTimePlaying());
  StoreCoins::instance().earnCoins(1);
  restart();
  EXPECT_FALSE(PlayerAtStart::isFirstTimePlaying()) << "his coins came from another device";
  StoreCoins::instance().spendCoins(1);
  restart();
  EXPECT_TRUE(PlayerAtStart::isFirstTimePlaying());
  UserData::gameProgress().getPackProgress("trv_b01_00")->completePuzzle(2, -1);
  UserData::gameProgress().save();
  restart();
  EXPECT_FALSE(PlayerAtStart::isFirstTimePlaying());
}

}  // namespace
}  // namespace tarso
