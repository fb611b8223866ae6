/*
 * Checks that BugFix::sharedObjectFix() carries over what was stored under the application name
 * "trelva_droid" to the name "application". A test plays under the first name, switches with
 * startNewBuild(), perhaps plays again, and runs the fix before start() loads the records. Coins,
 * daily puzzles, ratings and solved puzzles lie in separate stores, so each is checked for itself.
 */
#include "engine/base/Error.h"
#include "persistance/StoreCoins.h"
#include "persistance/legacy/BugFix.h"
#include "persistance/legacy/GameProgressLegacy.h"
#include "persistance/legacy/UserDataLegacy.h"
#include "persistance/store/StoreUGC.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Files;
using engine::KeyValueStore;

class BugFixTest : public CatalogueFixture {
 protected:
  BugFixTest() { KeyValueStore::setApplication("trelva_droid"); }
  // The name is static and would otherwise reach the tests that run afterwards.
  ~BugFixTest() override { KeyValueStore::setApplication("application"); }

  // The cloud is cut off so that the device's files alone can bring the earlier progress over.
  void startNewBuild() {
    KeyValueStore::setApplication("application");
    cloud->isReachable = false;
    restart();
  }
  void start() {
    loadPacks({{"trv_b01_00", 3}, {"trv_b01_01", 3}});
    UserDataLegacy::instance().loadUserData();
    GameProgressLegacy::instance().load();
  }
  // The one code serves as daily puzzle and as rated puzzle, which lets a test tell in both lists
  // whose play has survived.
  void play(int puzzle, int coins, const std::string& ratedCode) {
    GameProgressLegacy::instance().getPackProgress("trv_b01_00")->completePuzzle(puzzle, -1);
    GameProgressLegacy::instance().save();
    UserDataLegacy::instance().completeDailyPuzzle(ratedCode);
    StoreCoins::instance().earnCoins(coins);
    StoreUGC::instance().addRecentlyRated(ratedCode, NOW);
  }
  bool isSolved(int puzzle) {
    return GameProgressLegacy::instance().hasCompletedPuzzle("trv_b01_00", puzzle);
  }
};

TEST_F(BugFixTest, WhatAnEarlierBuildStoredIsMergedOnce) {
  start();
  play(0, 300, "A");
  startNewBuild();
  start();
  play(1, 0, "B");
  restart();
  BugFix::sharedObjectFix();
  start();
  EXPECT_TRUE(isSolved(0) && isSolved(1));
  // The 125 coins of a new player plus the 300 earned. The new build's own 125 are not added on
  // top, which would give 550.
  EXPECT_EQ(425, StoreCoins::instance().getCoins());
  EXPECT_EQ(2, UserDataLegacy::instance().getNumCompletedDailyPuzzles());
  EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("A"));
  EXPECT_TRUE(StoreUGC::instance().hasRatedUGCPuzzle("B"));

  StoreCoins::instance().spendCoins(400);
  restart();
  // A second run must not merge again, or the 400 spent coins would come back.
  BugFix::sharedObjectFix();
  EXPECT_EQ(25, StoreCoins::instance().getCoins());
}

TEST_F(BugFixTest, ANewStoreTakesTheEarlierOneWhole) {
  start();
  play(0, 300, "A");
  StoreUGC::instance().addRecentTop5("T", NOW);
  startNewBuild();
  BugFix::sharedObjectFix();
  engine::Services::dropAll();
  // Then the power is cut.
  Files::stored().write(KeyValueStore::fileName("coins", "application"), std::string(99, '\0'));
  restart();
  start();
  // The zeros over the new coins file must not cost the player anything: 425 is expected, not a
  // new player's 125.
  EXPECT_EQ(425, StoreCoins::instance().getCoins());
  EXPECT_TRUE(StoreUGC::instance().hasCompletedTop5Puzzle("T"));
}

TEST_F(BugFixTest, ARecordThatCannotBeMovedKeepsNoOtherBack) {
  start();
  play(0, 300, "A");
  startNewBuild();
  start();
  play(1, 0, "B");
  restart();
  const std::string file = KeyValueStore::fileName("userData11", "application");
  // The inner text is valid JSON but a list, so it can't be read as a user record.
  Files::stored().write(file, R"({"main":"[7]"})");
  BugFix::sharedObjectFix();
  for (int load = 0; load < 2; ++load) {
    EXPECT_THROW(start(), engine::Error) << "the damaged record is set aside and told of";
  }
  start();
  EXPECT_TRUE(isSolved(0) && isSolved(1));
  EXPECT_EQ(425, StoreCoins::instance().getCoins());
  restart();
  // Now the user record that stayed behind can be moved. It brings the daily puzzle "A", while "B"
  // was lost with the overwritten record, so the count is 1.
  BugFix::sharedObjectFix();
  start();
  EXPECT_EQ(1, UserDataLegacy::instance().getNumCompletedDailyPuzzles());
}

TEST_F(BugFixTest, AStoreThatCannotBeReadStaysForTheNextStart) {
  const std::string file = KeyValueStore::fileName("PacksData1", "trelva_droid");
  startNewBuild();
  start();
  // Gives the new name a store of its own, so that the fix has two to merge and has to read the
  // earlier one.
  GameProgressLegacy::instance().save();
  Files::stored().write(file, R"({"main":"{damaged"})");
  BugFix::sharedObjectFix();
  EXPECT_TRUE(Files::stored().exists(file));
}

}  // namespace
}  // namespace tarso
