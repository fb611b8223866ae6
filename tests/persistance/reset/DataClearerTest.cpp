/*
 * Checks what DataClearer::clearAllData() removes and what it leaves, with true for a soft reset
 * and false for a hard one. A test calls start(), fills the stores with play(), clears them, lets
 * the cloud finish its deletion and starts again to see what comes back. The deletion ends later
 * than the call, so the old cloud copy can still arrive in between.
 */
#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/reset/DataClearer.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreExtras.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreUGC.h"
#include "screens/ScreenMemory.h"
#include "services/gameservices/GameServiceManager.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

// Counts the resets of achievements, so a test can tell that one happened or that none did.
class ResettableGameService : public GameServiceManager {
 public:
  void resetAchievements() override { ++resets; }
  int resets = 0;
};

class DataClearerTest : public CatalogueFixture {
 protected:
  void start(const char* edition) {
    restart(edition);
    // Provided after restart(), so that the replacement belongs to the new run, and anew at each
    // start(), so the count begins at 0.
    achievements = engine::provide<GameServiceManager, ResettableGameService>();
    loadPacks({{"trv_b01_00", 2}, {"bought", 2}, {"mq_classic_00", 2}, {"mq_classic_05", 2}});
    UserData::gameProgress().load();
  }
  // Leaves a trace in each place that a reset has to decide on: progress, coins, ratings, settings
  // and two folders. Reminders are switched off because they are on for a new player, which makes
  // a reset visible. Each call adds 50 coins.
  void play(const char* packId) {
    UserData::gameProgress().unlockPack(pack(packId))->completePuzzle(0, 0);
    UserData::gameProgress().save();
    UserData::instance().saveUserData();
    StoreCoins::instance().earnCoins(50);
    StoreUGC::instance().addRecentlyRated("CODE", NOW);
    Settings::instance().setRemindersEnabled(false);
    engine::Files::stored().write("midpuzzles/half-done.json", "x");
    engine::Files::stored().write("parcels/pack.json", "x");
  }
  bool isSolved(const char* packId) {
    // A pack without a record counts as unsolved.
    const auto progress = UserData::gameProgress().getPackProgress(packId);
    return progress && progress->isPuzzleComplete(0, 0);
  }

  std::shared_ptr<ResettableGameService> achievements;
};

TEST_F(DataClearerTest, ASoftResetTakesTheProgressAlone) {
  start("KT");
  play("bought");
  play("trv_b01_00");
  DataClearer::instance().clearAllData(true);
  cloud->finishDeletion();
  EXPECT_TRUE(cloud->objects.contains("ugc_recently_rated")) << "what stays is sent again at once";
  start("KT");
  EXPECT_FALSE(isSolved("trv_b01_00"));
  // A new player's 125 plus 50 for each of the two calls to play().
  EXPECT_EQ(225, StoreCoins::instance().getCoins());
  EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("CODE"));
  EXPECT_FALSE(Settings::instance().remindersEnabled());
  // Half-done puzzles and parcels go even with a soft reset, while coins, ratings and settings
  // stay.
  EXPECT_TRUE(engine::Files::stored().list("midpuzzles").empty());
  EXPECT_FALSE(engine::Files::stored().exists("parcels"));
}

TEST_F(DataClearerTest, AHardResetLeavesANewPlayer) {
  start("KT");
  play("bought");
  DataClearer::instance().clearAllData(false);
  EXPECT_EQ(1, achievements->resets);
  // The old copy arrives once more before it is deleted.
  cloud->sendEverything();
  // The copy still holds the state before the reset, with 125 + 50 coins. Taking it over would
  // undo the reset, so 125 must remain.
  UserData::instance().loadFromICloud();
  EXPECT_EQ(125, StoreCoins::instance().getCoins());
  cloud->finishDeletion();
  start("KT");
  EXPECT_TRUE(UserData::gameProgress().packIsLocked("bought"));
  // This pack is open to a new player, so a hard reset has to leave it unlocked.
  EXPECT_FALSE(UserData::gameProgress().packIsLocked("trv_b01_00"));
  EXPECT_EQ(125, StoreCoins::instance().getCoins());
  EXPECT_FALSE(StoreUGC::instance().hasRatedUGCPuzzle("CODE"));
  EXPECT_TRUE(Settings::instance().remindersEnabled());
  EXPECT_EQ(40506, StoreExtras::instance().getExtraData("originalVersion"));
}

TEST_F(DataClearerTest, TheJigsawEditionKeepsOnlyAchievements) {
  start("MQ");
  play("mq_classic_05");
  StoreGoldenPieces::instance().earnPieces(5);
  // The soft reset goes further in this edition: the golden pieces and the unlocked pack are lost,
  // and just the achievements are spared.
  DataClearer::instance().clearAllData(true);
  cloud->finishDeletion();
  EXPECT_EQ(-1, cloud->get("KEY_PIECES")["timestamp"]);  // resets other devices too
  EXPECT_EQ(0, achievements->resets);
  EXPECT_EQ("feed", ScreenMemory::instance().selectedTab);
  start("MQ");
  EXPECT_TRUE(UserData::gameProgress().packIsLocked("mq_classic_05"));
  EXPECT_FALSE(isSolved("mq_classic_05"));
  EXPECT_EQ(0, StoreGoldenPieces::instance().getPiecesTotal());
}

}  // namespace
}  // namespace tarso
