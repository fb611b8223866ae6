/*
 * Checks the store that keeps the progress of all packs in one record, on the device in PacksData1
 * and in the cloud as cloud->progressData. Tests solve puzzles, call save(), and then start()
 * again with another pack list, a damaged file or an edited cloud copy. Solves from both sides
 * have to meet in the result, and packs missing from the current list must keep theirs.
 */
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "persistance/legacy/GameProgressLegacy.h"
#include "tests/engine/data/DamagedStore.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Json;

const char STARTER[] = "trv_b01_00";
const char ANIMALS[] = "trv_b01_01";

class GameProgressLegacyTest : public CatalogueFixture {
 protected:
  GameProgressLegacyTest() { start(); }

  GameProgressLegacy& progress() { return GameProgressLegacy::instance(); }

  /// As the game does: the catalogue first, then the progress.
  bool start(const Packs& packs = {{STARTER, 3}, {ANIMALS, 3}, {"bought", 3}}) {
    restart();
    loadPacks(packs);
    return progress().load();
  }
  // The pack must be in the current list, because the pointer is used unchecked. The -1 stands
  // where other records take a mode.
  void solve(const std::string& packId, int puzzle) {
    progress().getPackProgress(packId)->completePuzzle(puzzle, -1);
  }
  bool isSolved(const std::string& packId, int puzzle) {
    return progress().hasCompletedPuzzle(packId, puzzle);
  }
  static std::string store() {
    return engine::KeyValueStore::fileName("PacksData1", engine::KeyValueStore::application());
  }
};

TEST_F(GameProgressLegacyTest, EveryPlayerHasThePacksOfTheTable) {
  EXPECT_EQ((std::vector<std::string>{STARTER, ANIMALS}), progress().getUnlockedPackIds());
  EXPECT_TRUE(progress().packIsLocked("bought"));
  progress().unlockPack(pack("bought"));
  progress().save();
  start();
  EXPECT_FALSE(progress().packIsLocked("bought"));
  // The two packs that are open from the start and the one unlocked above.
  EXPECT_EQ(3, progress().getNumUnlockedPacks());
}

TEST_F(GameProgressLegacyTest, SolvedPuzzlesOfTwoDevicesMeet) {
  solve(STARTER, 0);
  progress().save();
  Json other = cloud->progressData;
  // The other device has solved puzzle 1 and knows nothing of puzzle 0, so copying either side
  // over the other would lose a solve.
  other["packs"][0]["puzzleCompleteStatus"] = {0, 2, 0};
  other["packs"].push_back({{"id", "bought"}, {"unlockedStatus", 1}});
  cloud->progressData = other;
  EXPECT_TRUE(start());
  EXPECT_TRUE(isSolved(STARTER, 0) && isSolved(STARTER, 1));
  EXPECT_FALSE(progress().packIsLocked("bought"));
}

TEST_F(GameProgressLegacyTest, ProgressInAPackThatTheListLostForAWhileStays) {
  solve(ANIMALS, 1);
  progress().save();
  start({{STARTER, 3}});
  solve(STARTER, 0);
  progress().save();  // would have dropped the other pack, here and in the cloud
  EXPECT_EQ(2u, cloud->progressData["packs"].size());

  // Meanwhile another device has solved another puzzle of the missing pack.
  cloud->progressData["packs"][1]["puzzleCompleteStatus"] = {2, 1, 0};
  // The cloud's change arrives while the pack is still unlisted. It has to be merged into the
  // progress held for that pack, so that puzzle 0 from there and puzzle 1 from here both show once
  // the full list returns.
  start({{STARTER, 3}});
  start();
  EXPECT_TRUE(isSolved(ANIMALS, 0) && isSolved(ANIMALS, 1) && isSolved(STARTER, 0));
}

TEST_F(GameProgressLegacyTest, APackThatANewerListBringsBackFindsItsProgress) {
  cloud->isReachable = false;
  solve(ANIMALS, 1);
  progress().save();
  start({{STARTER, 3}});
  // The list grows without a new load(). The save() after it must write the pack's earlier
  // progress, not a fresh record in its place.
  loadPacks({{STARTER, 3}, {ANIMALS, 3}});
  progress().save();
  start();
  EXPECT_TRUE(isSolved(ANIMALS, 1));
}

TEST_F(GameProgressLegacyTest, ADamagedRecordGivesWayToTheClouds) {
  solve(STARTER, 0);
  progress().save();
  restart();
  engine::Files::stored().write(store(), R"({"main":"{\"packs\":[{"})");
  // The error comes after the cloud's progress has been taken over, so the store is usable once it
  // is caught. The damaged text is kept under main.damaged, and the next start() succeeds.
  EXPECT_THROW(start(), engine::Error);
  EXPECT_TRUE(isSolved(STARTER, 0));
  EXPECT_EQ("{\"packs\":[{", engine::KeyValueStore::readFile(store())->at("main.damaged"));
  EXPECT_TRUE(start());
}

TEST_F(GameProgressLegacyTest, WithoutACloudCopyADamagedRecordLeavesANewPlayersPacks) {
  cloud->isReachable = false;
  solve(STARTER, 0);
  progress().save();
  restart();
  // In the first text the file is readable but its inner record is not; in the second the file
  // itself breaks off.
  for (const char* damaged : {R"({"main":"x"})", R"({"main":"{)"}) {
    engine::damageStore(store(), damaged);
    EXPECT_THROW(start(), engine::Error) << damaged;
    EXPECT_FALSE(progress().packIsLocked(STARTER));
    EXPECT_FALSE(isSolved(STARTER, 0));
    // The damage is told once; a further load() is quiet.
    EXPECT_NO_THROW(progress().load());
    restart();
  }
}

TEST_F(GameProgressLegacyTest, AnUploadDoesNotReplaceWhatAnotherDeviceLeft) {
  solve(STARTER, 0);
  progress().save();
  engine::Files::stored().removeFolder("stores");
  cloud->isReachable = false;  // a new device, on which the player signs in later
  start();
  solve(STARTER, 1);
  cloud->isReachable = true;
  progress().save();
  // Puzzle 0 comes from the cloud and puzzle 1 from this device, and puzzle 2 is open because the
  // one before it is solved.
  EXPECT_EQ(Json({2, 2, 1}), cloud->progressData["packs"][0]["puzzleCompleteStatus"]);
  cloud->progressData["packs"][0]["puzzleCompleteStatus"] = {2, 2, 2};
  // Saving merges in both directions, so the other device's solve of puzzle 2 arrives here without
  // a load().
  progress().save();
  EXPECT_TRUE(isSolved(STARTER, 2));
}

TEST_F(GameProgressLegacyTest, WhatWasSolvedWithoutACloudSaveReachesItWithItsNextLoad) {
  cloud->isReachable = false;
  solve(STARTER, 1);
  progress().save();
  cloud->isReachable = true;
  cloud->progressData = {{"packs", {{{"id", STARTER}, {"puzzleCompleteStatus", {2, 1, 0}}}}}};
  cloud->sendEverything();
  EXPECT_EQ(Json({2, 2, 1}), cloud->progressData["packs"][0]["puzzleCompleteStatus"]);
  const Json saved = cloud->userData;
  // A second delivery brings nothing new and must not cause another write, or devices could keep
  // answering one another.
  cloud->sendEverything();
  EXPECT_EQ(saved, cloud->userData) << "once is enough";
}

TEST_F(GameProgressLegacyTest, AResetKeepsUnlockedPacksAndNothingElse) {
  solve(ANIMALS, 1);
  progress().save();
  // The reset happens while ANIMALS is unlisted and must also reach the progress held for it.
  start({{STARTER, 3}});
  progress().resetPackProgressKeepUnlocked();
  // Without this the cloud's copy could take part in the next load and blur what the device itself
  // has kept.
  cloud->progressData = nullptr;
  start();
  EXPECT_FALSE(isSolved(ANIMALS, 1));
  EXPECT_FALSE(progress().packIsLocked(STARTER));
}

}  // namespace
}  // namespace tarso
