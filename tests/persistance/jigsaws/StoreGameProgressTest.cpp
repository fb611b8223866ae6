/*
 * Checks how solved puzzles, kept per pack and per mode, come through relaunches, resets, clock
 * changes and a cloud copy that differs from the device's. The fixture's constructor calls
 * start(), so a test begins with three packs loaded, and a later start() plays the part of a
 * relaunch. Tests take the text of a record from cloud->objects, change the progress, put the old
 * text back and read through record(), because a read also takes account of the cloud's copy.
 */
#include <cmath>

#include "engine/base/Json.h"
#include "engine/device/GameServices.h"
#include "persistance/jigsaws/StoreGameProgress.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Json;

const char FIRST_JIGSAWS[] = "mq_classic_00";
const char LEVEL_PACK[] = "mq_classic_05";
// The prefix is followed by the pack's id, so this has to change together with LEVEL_PACK.
const char KEY[] = "game_progress_pack_mq_classic_05";

class StoreGameProgressTest : public CatalogueFixture {
 protected:
  StoreGameProgressTest() { start(); }

  // Sets the length of LEVEL_PACK alone, so that a test can relaunch with a shorter or longer
  // list.
  void start(int puzzles = 3) {
    restart("MQ");
    loadPacks({{FIRST_JIGSAWS, 2}, {LEVEL_PACK, puzzles}, {"mq_special_cats", 2}});
  }
  StoreGameProgress& store() { return StoreGameProgress::instance(); }
  // Looks the record up anew at each call, so no reference is held across a start(). The id must
  // be known to the store, since an unknown one gives a null pointer.
  PackProgress& record(const char* id = LEVEL_PACK) { return *store().getPackProgress(id); }
  void wait() { engine::Time::instance().advance(1); }
};

TEST_F(StoreGameProgressTest, RecordsAreMadeAsThePackStarts) {
  EXPECT_TRUE(record(FIRST_JIGSAWS).isUnlocked());
  // Statuses are asked for by puzzle and mode: 1 is open, 2 solved, -1 not available. Mode 1
  // begins closed in the first pack but open in LEVEL_PACK.
  EXPECT_EQ(1, record(FIRST_JIGSAWS).getPuzzleCompleteStatus(0, 0));
  EXPECT_EQ(-1, record(FIRST_JIGSAWS).getPuzzleCompleteStatus(0, 1));
  EXPECT_EQ(1, record().getPuzzleCompleteStatus(0, 1));
  EXPECT_TRUE(store().packIsLocked(LEVEL_PACK));
  EXPECT_FALSE(store().packIsLocked("mq_special_cats"));
  EXPECT_EQ((std::vector<std::string>{FIRST_JIGSAWS, "mq_special_cats"}),
            store().getUnlockedPackIds());
  EXPECT_EQ(nullptr, store().getPackProgress("unknown"));
  // February 2020 had 29 days, and the daily pack has a puzzle for each, though start() didn't
  // load it.
  EXPECT_EQ(29, store().getPackProgress("mq_daily_2020_02_feb")->getPuzzlesTotal());
}

TEST_F(StoreGameProgressTest, EveryModeCountsAndEveryChangeIsKept) {
  record().completePuzzle(1, 1);
  // This count goes by mode 0, so a solve in mode 1 doesn't raise it.
  EXPECT_EQ(0, record().getPuzzlesCompleted());
  EXPECT_EQ(1.0 / 3, record().getCompletness(1));
  // NaN equals nothing, not even itself, so EXPECT_EQ could not check this.
  EXPECT_TRUE(std::isnan(record().getCompletness(2)));
  for (int i = 0; i < 3; ++i) record().completePuzzle(i, 0);
  EXPECT_FALSE(record().isComplete());
  store().unlockPack(pack(LEVEL_PACK));
  start();
  EXPECT_EQ(3, record().getPuzzlesCompleted());
  // Three solves in mode 0 and one in mode 1, out of 3 puzzles times 2 modes.
  EXPECT_EQ(4.0 / 6, record().getCompletness());
  EXPECT_FALSE(store().packIsLocked(LEVEL_PACK));
  EXPECT_FALSE(store().hasCompletedPuzzle(LEVEL_PACK, 1));
}

/// Its pack was unlocked before the cloud save had been loaded.
TEST_F(StoreGameProgressTest, ANewPhoneWipesNoPackThatNobodyOpenedOnIt) {
  for (int i = 0; i < 3; ++i) record().completePuzzle(i, 0);
  const std::string played = cloud->objects[KEY];
  engine::Services::dropAll();
  engine::Files::stored().removeFolder("stores");
  cloud->objects.clear();
  start();
  // Makes the unlocking later than the solves in the old copy. Those must return all the same,
  // because unlocking a pack is not progress that could replace them.
  wait();
  store().unlockPack(pack(LEVEL_PACK));
  cloud->objects[KEY] = played;
  EXPECT_EQ(3, record().getPuzzlesCompleted());
  EXPECT_TRUE(record().isUnlocked());
}

TEST_F(StoreGameProgressTest, AResetReachesDevicesThatPlayedBefore) {
  record().completePuzzle(0, 0);
  const std::string played = cloud->objects[KEY];
  wait();
  store().clearPackProgress();
  record().completePuzzle(1, 0);
  // The old copy still has puzzle 0 as solved, but from before the reset, so the merge must drop
  // it and leave puzzle 1.
  cloud->objects[KEY] = played;
  EXPECT_EQ(1, record().getPuzzlesCompleted());
  EXPECT_FALSE(record().isPuzzleComplete(0, 0));
}

TEST_F(StoreGameProgressTest, AResetTakesNothingFromAnotherPlayerOfThePhone) {
  struct Account : engine::GameServices {
    std::string playerId() const override { return player; }
    std::string player = "Ann";
  };
  const auto account = engine::provide<engine::GameServices, Account>();
  for (const char* player : {"Ann", ""}) {  // earlier versions don't tell who it was
    account->player = player;
    record().completePuzzle(0, 0);
    const std::string played = cloud->objects[KEY];
    wait();
    store().clearPackProgress();
    account->player = "Ben";
    // From here the cloud is Ben's, and the text put back below stands for his own solve of puzzle
    // 0 elsewhere. Ann's reset is later than that solve but must not erase it.
    cloud->objects.clear();
    record().completePuzzle(1, 0);  // before his other phone has sent anything
    cloud->objects[KEY] = played;
    cloud->sendEverything();
    EXPECT_EQ(2, cloud->get(KEY)["puzzleCompleteStatus"][0][0]);
    EXPECT_EQ(2, record().getPuzzlesCompleted());
  }
}

TEST_F(StoreGameProgressTest, AResetOfAPlayerWhoIsSignedOutTakesNothingFromOtherDevices) {
  record().completePuzzle(0, 0);
  const std::string played = cloud->objects[KEY];
  cloud->objects.clear();
  cloud->isReachable = false;
  wait();
  store().clearPackProgress();
  EXPECT_EQ(0, record().getPuzzlesCompleted());
  record().completePuzzle(1, 0);
  cloud->isReachable = true;
  cloud->objects[KEY] = played;
  cloud->sendEverything();
  EXPECT_EQ(2, cloud->get(KEY)["puzzleCompleteStatus"][0][0]);
  EXPECT_EQ(2, record().getPuzzlesCompleted());
}

TEST_F(StoreGameProgressTest, OnlyProgressCountsAsAChangeSinceAReset) {
  record().completePuzzle(0, 0);
  Json other = cloud->get(KEY);
  // Another device's reset falls between the solve at NOW and the changes below at NOW + 9. Judged
  // by its latest change the record would outlive the reset. Judged by its latest solve it
  // doesn't, hence the count of 0.
  other["timestamp"] = other["reset"] = NOW + 1;
  other["puzzleCompleteStatus"][0][0] = 1;
  cloud->objects.erase(KEY);  // not loaded yet
  engine::Time::instance().advance(9);
  record().setIsNew(false);
  PackDataManager::instance().updatePackTotalPuzzles(LEVEL_PACK, 4);
  EXPECT_EQ(4, record().getPuzzlesTotal());
  cloud->objects[KEY] = engine::writeJson(other);
  EXPECT_EQ(0, record().getPuzzlesCompleted());
}

TEST_F(StoreGameProgressTest, SaysWhetherTheDeviceHasStoredIt) {
  EXPECT_TRUE(store().save(true, false));
  engine::Files::stored().removeFolder("stores");
  // A file with the folder's name makes writes beneath it fail. The solve stays in memory, so a
  // later save() can still store it.
  engine::Files::stored().write("stores", "no room for a folder");
  record().completePuzzle(0, 0);
  EXPECT_FALSE(store().save(true, false));
  engine::Files::stored().remove("stores");
  EXPECT_TRUE(store().save(true, false));
  start();
  EXPECT_EQ(1, record().getPuzzlesCompleted());
}

TEST_F(StoreGameProgressTest, AClockThatIsSetBackTakesNoPuzzleBack) {
  record().completePuzzle(0, 0);
  const std::string stored = cloud->objects[KEY];
  // By the clock alone the second solve would look a minute older than the cloud's copy and could
  // lose to it.
  engine::Time::instance().advance(-60000);
  record().completePuzzle(1, 0);
  cloud->objects[KEY] = stored;  // the change didn't reach it
  EXPECT_EQ(2, record().getPuzzlesCompleted());
}

TEST_F(StoreGameProgressTest, PuzzlesThatAFaultyListTookAwayReturnSolved) {
  for (int i = 0; i < 3; ++i) record().completePuzzle(i, 0);
  // Solves beyond the end of the shorter list are not counted, but they stay stored and count
  // again once the list has four puzzles.
  start(1);
  EXPECT_EQ(1, record().getPuzzlesCompleted());
  EXPECT_EQ(-1, record().getPuzzleCompleteStatus(2, 0));
  start(4);
  EXPECT_EQ(3, record().getPuzzlesCompleted());
  EXPECT_EQ(1, record().getPuzzleCompleteStatus(3, 1));
}

TEST_F(StoreGameProgressTest, AResetLocksThePacksThatNeedALevel) {
  store().unlockPack(pack(LEVEL_PACK));
  record().completePuzzle(0, 0);
  record().setIsNew(false);
  store().resetPackProgressKeepUnlocked();
  EXPECT_TRUE(record().isUnlocked() && record().isNew());
  EXPECT_EQ(0, record().getPuzzlesCompleted());
  store().clearPackProgress();
  EXPECT_TRUE(store().packIsLocked(LEVEL_PACK));
  EXPECT_FALSE(store().packIsLocked(FIRST_JIGSAWS));
}

TEST_F(StoreGameProgressTest, FindsPuzzlesThatNoModeHasTouched) {
  const PackData& pack = *this->pack(LEVEL_PACK);
  record().completePuzzle(0, 1);
  using Next = PackProgress::NextPuzzle;
  EXPECT_EQ((Next{0, 0}), record().getNextIncompletePuzzleIndexAndGameMode(0, pack));
  // With the last argument set, puzzle 0 is passed over because mode 1 has touched it, so the
  // answer moves on to puzzle 1.
  EXPECT_EQ((Next{1, 0}),
            record().getNextIncompletePuzzleIndexAndGameMode(0, pack, 0, false, true));
  for (int i = 0; i < 3; ++i) record().completePuzzle(i, 0);
  EXPECT_EQ((Next{1, 1}), record().getNextIncompletePuzzleIndexAndGameMode(0, pack));
}

TEST_F(StoreGameProgressTest, HostileRecordsDoNoHarm) {
  record().completePuzzle(0, 0);
  // The timestamps rise from 1e300 to 1e301, so the last text is still the newer one if the text
  // before it was adopted.
  for (const char* text : {"[]", "{damaged", R"({"timestamp":1e300,"puzzleCompleteStatus":7})",
                           R"({"timestamp":1e301,"puzzleCompleteStatus":[[],null,[{}]]})"}) {
    cloud->objects[KEY] = text;
    cloud->objects["game_progress_packids"] = text;
    // These results go unchecked: the calls just have to return without throwing.
    record().getPuzzleCompleteStatus(0, 0);
    store().getUnlockedPackIds();
    record().isComplete();
    EXPECT_EQ(3, record().getPuzzlesTotal());
  }
}

}  // namespace
}  // namespace tarso
