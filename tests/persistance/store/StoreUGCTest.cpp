/*
 * Tests the lists of player-made puzzles: rated, shuffled and created ones. Puzzles are added
 * under running numbers with rising times, so that a list's limit, its order and its counter can
 * be foretold. The cloud's copy is then edited by hand to act as a second device.
 */
#include "engine/base/Json.h"
#include "persistance/store/StoreUGC.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

using engine::Json;

class StoreUGCTest : public StoreFixture {
 protected:
  StoreUGC& store() { return StoreUGC::instance(); }
  void playShuffles(int from, int to, const std::string& referer) {
    const PersistentData::Changes writtenTogether(store());
    for (int i = from; i <= to; ++i) {
      store().addRecentlyPlayedShufflePuzzle("S" + std::to_string(i), NOW + i, "", "", referer);
    }
  }
};

TEST_F(StoreUGCTest, RemembersAPuzzleOnceAndTheNewestFiveHundred) {
  {
    const PersistentData::Changes writtenTogether(store());
    for (int i = 0; i <= 500; ++i) store().addRecentlyRated("R" + std::to_string(i), NOW + i);
  }
  // R0 to R500 are 501 puzzles, one too many, so the oldest falls out. R7 is listed already and
  // must not take a second place.
  store().addRecentlyRated("R7", NOW);
  EXPECT_EQ(500u, store().getRecentlyRated().size());
  EXPECT_FALSE(store().hasRatedUGCPuzzle("R0"));
  EXPECT_TRUE(store().hasRatedUGCPuzzle("R500"));
  restart();
  EXPECT_TRUE(store().hasRatedUGCPuzzle("R7"));
}

TEST_F(StoreUGCTest, CountsDailyShufflesAndCatchesUpWithTheList) {
  playShuffles(1, 1, "ugc_shuffle");
  EXPECT_EQ(1, store().getNumPlayedShuffles());
  // These enter the list without being counted, so the counter stays at 1 while the list grows to
  // 29.
  playShuffles(2, 29, "ugc_unrated");
  EXPECT_EQ(1, store().getNumPlayedShuffles());
  playShuffles(30, 30, "ugc_shuffle");
  // The next counted shuffle brings the counter up to the list's length, 30, and not just to 2.
  EXPECT_EQ(30, store().getNumPlayedShuffles());
  playShuffles(31, 49, "");
  playShuffles(50, 50, "ugc_shuffle");
  // With 50 shuffles listed the counter goes to 200. Playing S50 again must not raise it further.
  EXPECT_EQ(200, store().getNumPlayedShuffles());
  playShuffles(50, 50, "ugc_shuffle");
  EXPECT_EQ(200, store().getNumPlayedShuffles());
}

TEST_F(StoreUGCTest, AShufflesProgressSurvivesAnotherDevice) {
  playShuffles(1, 2, "ugc_shuffle");
  // Copied before S1 is completed, so the other device still has the old status for it.
  Json others = cloud->get("ugc_recent_shuffles");
  store().updateCompleteStatusOnRecentlyPlayedShufflePuzzle("S1", StoreUGC::COMPLETE);
  others["recentShuffles"][1]["completeStatus"] = StoreUGC::ABANDONED;
  cloud->objects["ugc_recent_shuffles"] = engine::writeJson(others);
  const Json merged = store().getRecentShuffles();
  EXPECT_EQ(StoreUGC::COMPLETE, merged[0]["completeStatus"]);
  EXPECT_EQ(StoreUGC::ABANDONED, merged[1]["completeStatus"]);
}

TEST_F(StoreUGCTest, ListsCreatedPuzzlesForThePlayer) {
  EXPECT_EQ("No puzzles found.", store().getRecentlyCreatedToString());
  store().addRecentlyCreated("ABCDEFG", NOW, "FRUIT");
  store().addRecentlyCreated("HIJKLMN", NOW, "", "url");
  // Without a theme the line ends after the dash; the url is not shown.
  EXPECT_EQ("\nPUZZLE CODE: ABCDEFG   -   FRUIT\nPUZZLE CODE: HIJKLMN   -   ",
            store().getRecentlyCreatedToString());
}

}  // namespace
}  // namespace tarso
