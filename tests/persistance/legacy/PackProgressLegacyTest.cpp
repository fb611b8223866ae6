/*
 * Checks the record of a single pack: reading both stored forms, solving, merging, following the
 * pack list and finding the next puzzle. A puzzle has one status here, 0 for closed, 1 for open
 * and 2 for solved, and statuses() turns them into text for comparison. The fixture loads the
 * five-puzzle pack first, because parse() gives null for a pack it doesn't know.
 */
#include "engine/base/Json.h"
#include "persistance/legacy/PackProgressLegacy.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Json;

class PackProgressLegacyTest : public CatalogueFixture {
 protected:
  PackProgressLegacyTest() { loadPacks({{"trv_b01_01", 5}}); }

  // The members are put behind the id and a comma, so there must be at least one.
  static std::unique_ptr<PackProgressLegacy> parse(const std::string& members) {
    return PackProgressLegacy::parse(
        engine::parseJson(R"({"id":"trv_b01_01",)" + members + "}").value());
  }
  static std::string statuses(const PackProgressLegacy& progress) {
    return engine::writeJson(progress.serialise()["puzzleCompleteStatus"]);
  }
};

TEST_F(PackProgressLegacyTest, BeginsWithTheFirstPuzzle) {
  PackProgressLegacy progress(pack("trv_b01_01"));
  EXPECT_EQ("[1,0,0,0,0]", statuses(progress));
  EXPECT_EQ(0, progress.getCompletness());
  EXPECT_FALSE(progress.isUnlocked());
  progress.completePuzzle(0, -1);
  // Unlocking a solved puzzle must not turn its 2 back into 1.
  progress.unlockPuzzle(0);
  progress.unlockPuzzle(1);
  EXPECT_EQ("[2,1,0,0,0]", statuses(progress));
  EXPECT_EQ(0.2, progress.getCompletness());
}

TEST_F(PackProgressLegacyTest, ReadsBothFormsOfStoredRecords) {
  // Numbers written as text are read too, and a list that is too short is filled up with zeros to
  // five.
  EXPECT_EQ("[0,2,0,0,0]", statuses(*parse(R"("puzzleCompleteStatus":[0,"2"])")));
  // Values out of range are brought to the nearest status: 211 becomes 2 and -1 becomes 0.
  EXPECT_EQ("[2,0,0,0,0]", statuses(*parse(R"("puzzleCompleteStatus":[211,-1])")));
  // The older form has an object for each puzzle. The 7 is none and counts as closed.
  const auto older = parse(R"("unlockedStatus":1,"packPuzzles":[{"completeStatus":2},7])");
  EXPECT_EQ("[2,0,0,0,0]", statuses(*older));
  EXPECT_TRUE(older->isUnlocked());
  EXPECT_FALSE(older->isNew());
  EXPECT_EQ(nullptr, PackProgressLegacy::parse({{"id", "unknown"}}));
  EXPECT_EQ(nullptr, PackProgressLegacy::parse("damaged"));
}

TEST_F(PackProgressLegacyTest, AMergeTakesNothingBack) {
  PackProgressLegacy progress(pack("trv_b01_01"));
  progress.nonDetructiveUpdateFrom(
      *parse(R"("unlockedStatus":1,"isNew":true,"puzzleCompleteStatus":[2,0,0,2,0])"));
  // Both sides' statuses meet at the higher value, and the puzzle after a solved one is opened: 0
  // opens 1, and 3 opens 4.
  EXPECT_EQ("[2,1,0,2,1]", statuses(progress));
  progress.nonDetructiveUpdateFrom(*parse(R"("puzzleCompleteStatus":[0,0,0,0,0])"));
  EXPECT_EQ("[2,1,0,2,1]", statuses(progress));
  EXPECT_TRUE(progress.isUnlocked());
  EXPECT_FALSE(progress.isNew());
}

TEST_F(PackProgressLegacyTest, PuzzlesThatAFaultyListTookAwayReturnSolved) {
  PackProgressLegacy progress(pack("trv_b01_01"));
  for (int i = 0; i < 5; ++i) progress.completePuzzle(i, -1);
  // Pairs of list length and expected count. All five solves are remembered even through a list of
  // 0, so a list of 6 counts 5 again. An empty pack counts as complete, since 0 equals 0.
  for (const auto& [puzzles, completed] : {std::pair(3, 3), std::pair(0, 0), std::pair(6, 5)}) {
    PackDataManager::instance().updatePackTotalPuzzles("trv_b01_01", puzzles);
    progress.followPackList();
    EXPECT_EQ(completed, progress.getPuzzlesCompleted());
    EXPECT_EQ(puzzles == completed, progress.isComplete());
  }
}

TEST_F(PackProgressLegacyTest, FindsTheNextPuzzleRoundTheEnd) {
  struct Case {
    const char* statuses;
    int start;
    std::optional<PackProgress::NextPuzzle> next;
  };
  using Next = PackProgress::NextPuzzle;
  // From 2 the open puzzle 3 is found; 5 lies past the end, so the search wraps round to 1. A
  // closed puzzle is not offered, which leaves the last case without an answer.
  const Case cases[] = {{"[2,1,2,1,2]", 2, Next{3, 0}},
                        {"[2,1,2,1,2]", 5, Next{1, 0}},
                        {"[2,2,2,2,2]", 1, {}},
                        {"[2,0,0,0,0]", 1, {}}};
  for (const Case& c : cases) {
    const auto progress = parse(std::string("\"puzzleCompleteStatus\":") + c.statuses);
    EXPECT_EQ(c.next,
              progress->getNextIncompletePuzzleIndexAndGameMode(c.start, *pack("trv_b01_01")))
        << c.statuses << c.start;
  }
}

}  // namespace
}  // namespace tarso
