/*
 * Checks which pack or puzzle is offered next, by progress, by date and by chance. Each test loads
 * a small catalogue, marks puzzles as complete through the saved progress and then asks PackUtils.
 * Jigsaw tests go through startJigsaws(), which restarts as MQ before loading the packs. There a
 * puzzle has two modes that are completed separately, and random numbers are fed in so that draws
 * can be repeated.
 */
#include "engine/base/Calendar.h"
#include "engine/base/Random.h"
#include "models/packs/HiddenPacks.h"
#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreFeed.h"
#include "tests/models/packs/CatalogueFixture.h"
#include "utils/packs/PackUtils.h"
#include "utils/packs/PackUtils_MQ.h"

namespace tarso {
namespace {

using Ids = PackUtils::Ids;

// Noon of the day that lies number days after 1 January 2017; numbers beyond the month, or below
// zero, run on into other months.
double day(int number) { return engine::millisecondsOf({2017, 0, 1 + number, 12}); }

class PackUtilsTest : public CatalogueFixture {
 protected:
  PackUtils& utils() { return PackUtils::instance(); }

  void startJigsaws(const Packs& packs) {
    restart("MQ");
    loadPacks(packs);
  }
  static PackProgress& progress(const std::string& packId) {
    return *UserData::gameProgress().getPackProgress(packId);
  }
  static void complete(const std::string& packId, int from, int to, int mode = 0) {
    // The end is not included: from 0 to 2 completes puzzles 0 and 1.
    for (int i = from; i < to; ++i) progress(packId).completePuzzle(i, mode);
  }
  static std::string text(const std::optional<PackPuzzleReference>& puzzle) {
    if (!puzzle) return "none";
    // Drops the first three characters, "mq_", so "mq_classic_01" with puzzle 2 in mode 0 reads
    // "classic_01 2 0".
    return puzzle->packId.substr(3) + " " + std::to_string(puzzle->puzzleIndex) + " " +
           std::to_string(puzzle->modeIndex);
  }
  /// All puzzles that chance can draw.
  template <class Draw>
  static std::string allDrawn(Draw draw) {
    std::string drawn;
    // Tries a hundred chances from 0 upwards and notes each new puzzle in the order in which it
    // first appears.
    for (double chance = 0; chance < 1; chance += 0.01) {
      engine::Random::instance().feed({chance});
      const std::string puzzle = text(draw());
      if (drawn.find(puzzle) == std::string::npos) drawn += puzzle + "; ";
    }
    return drawn;
  }
};

TEST_F(PackUtilsTest, ContinuesWithThePackThatIsLeastComplete) {
  loadPacks({{"trv_b01_00", 2}, {"trv_b01_01", 2}, {"trv_b01_02", 2}, {"unknown", 2}});
  EXPECT_EQ("trv_b01_00", utils().getContinuePlayingPackId());
  complete("trv_b01_00", 0, 2);
  complete("trv_b01_01", 0, 1);
  EXPECT_TRUE(utils().isStarterPackComplete());
  // The second pack is half done and the third untouched, so the third comes first.
  EXPECT_EQ("trv_b01_02", utils().getContinuePlayingPackId());
  complete("trv_b01_01", 0, 2);
  complete("trv_b01_02", 0, 2);
  // The pack called unknown has not been played, yet it is not offered either.
  EXPECT_EQ(std::nullopt, utils().getContinuePlayingPackId());
  EXPECT_FALSE(utils().allPacksComplete());
  EXPECT_TRUE(utils().allPacksComplete(true));
  EXPECT_EQ(1, utils().getCollectionCompleteness("collection_themed_packs"));
  EXPECT_EQ(0, utils().getCollectionCompleteness("collection_jigsaw_packs"));
}

TEST_F(PackUtilsTest, APackIsNewUntilItIsOpenedOrPlayed) {
  loadPacks({{"trv_b01_00", 2}, {"trv_b01_01", 2}, {"trv_b01_02", 2}});
  EXPECT_EQ(3, utils().getNumNewPacks());
  progress("trv_b01_00").setIsNew(false);
  complete("trv_b01_01", 0, 1);
  EXPECT_EQ(1, utils().getNumNewPacks());
}

TEST_F(PackUtilsTest, PacksTakeTurnsByTheDay) {
  const Ids ids = {"a", "b", "c", "d", "e", "f", "g"};
  // 100 % 7 = 2 picks the third id. With a turn of 7 days, 100 / 7 = 14 and 14 % 7 = 0 picks the
  // first.
  EXPECT_EQ("c", PackUtils::getDateIndexedIdAmong(day(100), ids));
  EXPECT_EQ("a", PackUtils::getDateIndexedIdAmong(day(100), ids, 7));
  // Days before the start of 2017 take the first id, too.
  EXPECT_EQ("a", PackUtils::getDateIndexedIdAmong(day(-5), ids));
  EXPECT_EQ(std::nullopt, PackUtils::getDateIndexedIdAmong(day(1), {}));

  loadPacks({{"trv_b01_00", 10}, {"trv_b01_01", 10}, {"trv_b01_02", 10}});
  complete("trv_b01_00", 0, 2);
  complete("trv_b01_01", 0, 7);
  complete("trv_b01_02", 0, 10);
  EXPECT_EQ("trv_b01_00", utils().getOwnedPackIdByDate(day(1)));
  EXPECT_EQ("trv_b01_01", utils().getOwnedPackIdByDate(day(1), {"trv_b01_00", "other"}));
  // Three exclusions, as many as there are packs, have no effect here, unlike the two above.
  EXPECT_EQ("trv_b01_00", utils().getOwnedPackIdByDate(day(1), {"trv_b01_00", "x", "y"}));
  EXPECT_EQ("trv_b01_01", utils().getPromoPackIdByDate(day(1)));
  EXPECT_EQ(std::nullopt, utils().getPromoPackIdByDate(day(1), true));
}

TEST_F(PackUtilsTest, DrawsUntouchedPuzzlesFirst) {
  startJigsaws({{"mq_classic_00", 1}, {"mq_classic_01", 3}});
  complete("mq_classic_01", 0, 2);
  const auto drawn = [&](const PackUtils::References& exclude) {
    return allDrawn([&] { return utils().getPuzzleToPlayInPack("mq_classic_01", exclude); });
  };
  // Puzzles 0 and 1 are done in mode 0, so puzzle 2 is the one untouched in both modes.
  EXPECT_EQ("classic_01 2 0; classic_01 2 1; ", drawn({}));
  // Once one mode of puzzle 2 is excluded, the draw widens to whatever mode is still open.
  EXPECT_EQ("classic_01 0 1; classic_01 1 1; classic_01 2 1; ", drawn({{"mq_classic_01", 2, 0}}));

  // With nothing left to complete any puzzle will do, excluded ones only when there is no other.
  complete("mq_classic_01", 0, 3, 0);
  complete("mq_classic_01", 0, 3, 1);
  PackUtils::References all;
  for (int puzzle = 0; puzzle < 3; ++puzzle) {
    for (int mode = 0; mode < 2; ++mode) all.push_back({"mq_classic_01", puzzle, mode});
  }
  const std::string any = drawn(all);
  EXPECT_EQ(6, std::count(any.begin(), any.end(), ';'));
  // Takes puzzle 2 in mode 1 off the list, the one choice then left that is not excluded.
  all.pop_back();
  EXPECT_EQ("classic_01 2 1; ", drawn(all));
}

TEST_F(PackUtilsTest, SmartPlayGoesRoundTheFamilies) {
  startJigsaws({{"mq_classic_00", 1},
                {"mq_classic_01", 1},
                {"mq_classic_02", 1},
                {"mq_destination_aus", 1}});
  for (const char* id : {"mq_classic_02", "mq_destination_aus"}) {
    UserData::gameProgress().unlockPack(pack(id));
  }
  const auto next = [&] { return text(utils().getSmartPlayPuzzleReferennce(true)); };
  // After classic_01 it is the turn of the destination family, before classic_02.
  for (const char* id : {"mq_classic_00", "mq_classic_01", "mq_destination_aus", "mq_classic_02"}) {
    EXPECT_EQ(std::string(id).substr(3) + " 0 0", next());
    complete(id, 0, 1);
  }
  EXPECT_EQ("classic_01 0 1", next());  // then the other mode of each
  // Mode 0 is done everywhere, and the call with false does not go on to mode 1.
  EXPECT_EQ("none", text(utils().getSmartPlayPuzzleReferennce(false)));
}

TEST_F(PackUtilsTest, ArchivesOpenOnceTheirMonthIsOver) {
  startJigsaws(
      {{"mq_daily_2018_02_feb", 28}, {"mq_daily_2019_05_may", 31}, {"mq_daily_2019_06_jun", 30}});
  // Month 5 is June, so June 2019 is still running and its pack stays closed.
  StoreFeed::instance().setLastServerUpdate(engine::millisecondsOf({2019, 5, 10}));
  // The cast is valid because startJigsaws() restarted as MQ.
  EXPECT_EQ(2019, static_cast<PackUtils_MQ&>(utils()).latestArchiveYear());
  // Two archives are open, in order of date: 1 % 2 = 1 picks May 2019 and 2 % 2 = 0 picks February
  // 2018.
  EXPECT_EQ("mq_daily_2019_05_may", utils().getArchivePackIdByDate(day(1)));
  EXPECT_EQ("mq_daily_2018_02_feb", utils().getArchivePackIdByDate(day(2)));
}

TEST_F(PackUtilsTest, ArchivesAreCompleteWithoutTheMonthsThatPlayersDontSee) {
  startJigsaws({});
  StoreFeed::instance().setLastServerUpdate(engine::millisecondsOf({2021, 0, 10}));
  for (const std::string& id : HiddenPacks::openArchivePacks()) {
    // Completes mode 0 alone, which is enough for a collection to count as complete.
    complete(id, 0, progress(id).getPuzzlesTotal());
  }
  EXPECT_EQ(1, utils().getCollectionCompleteness("collection_archive_packs"));
}

}  // namespace
}  // namespace tarso
