/*
 * Checks which map regions and frames are open at a given level, and which golden pack and puzzle
 * belong to a region. The fixture takes its regions from the frames themselves and builds a pack
 * list out of them, so position n in the frames is also position n in the packs. The tests then
 * raise the level through the store and compare what FramesManager and GoldenPuzzlePacks derive
 * from it. Those two are asked afresh after each rise.
 */
#include <set>

#include "appconfig/packs/FramesData.h"
#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "models/levels/FramesManager.h"
#include "models/levels/GoldenPuzzlePacks.h"
#include "models/levels/LevelModel.h"
#include "models/packs/PackData.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "tests/models/packs/CatalogueFixture.h"

namespace tarso {
namespace {

using engine::Json;

/// Six golden packs that show the regions in the order of the frames.
class FramesManagerTest : public CatalogueFixture {
 protected:
  FramesManagerTest() {
    restart("MQ");
    for (const FrameModel& frame : FramesData::frames()) {
      // Keeps the order of the frames, which is the order in which regions open. The tests use an
      // index into this vector as a region's place in that order.
      regions.insert(regions.end(), frame.regionCodes.begin(), frame.regionCodes.end());
    }
    Json packs = Json::array();
    for (int i = 0; i < 6; ++i) {
      // Pack i + 1 takes regions 20i to 20i + 19, so mq_golden_06 ends with index 119. The
      // iterators are valid only while the frames hold at least 120 regions.
      packs.push_back({{"id", "mq_golden_0" + std::to_string(i + 1)},
                       {"totalPuzzles", 20},
                       {"puzzleRegions",
                        std::vector(regions.begin() + 20 * i, regions.begin() + 20 * (i + 1))}});
    }
    deliver("puzzles/packList.json", engine::writeJson({{"packs", packs}}));
    PackDataManager::instance().loadPackList();
  }
  void riseTo(int level) {
    // The store takes a number of levels to add, so the current level is subtracted. Targets must
    // therefore come in rising order within a test.
    StoreGoldenPieces::instance().levelUp(0, level - LevelModel::instance().getLevel());
  }

  std::vector<std::string> regions;
};

TEST_F(FramesManagerTest, EveryRegionHasOneFrame) {
  EXPECT_EQ(120u, regions.size());
  EXPECT_EQ(120u, std::set<std::string>(regions.begin(), regions.end()).size());
  EXPECT_EQ("02_FRAME_JPN", FramesData::getFrameAssetName("JPN"));
  // An id that is in no frame raises an error instead of giving an empty frame.
  EXPECT_THROW(FramesData::getFrameFromRegionId("USA_WY"), engine::Error);
}

TEST_F(FramesManagerTest, RegionsOpenWithTheLevelAndAllStayOpen) {
  const GoldenPuzzlePacks& golden = GoldenPuzzlePacks::instance();
  struct Case {
    int level, regions, packIndex;
    std::size_t playablePacks;
    bool hasCompletedAll;
  };
  // Level L opens (L + 3) / 2 regions: 37 gives 20 and 39 gives 21, the first region of the second
  // pack. The open regions stop at 120, but the pack index goes on: level 500 gives 251 / 20 = 12.
  // Level 237 opens the last region, and the frames count as completed one step later, at 239.
  for (const Case& c : {Case{1, 2, 0, 1, false}, Case{3, 3, 0, 1, false}, Case{37, 20, 1, 1, false},
                        Case{39, 21, 1, 2, false}, Case{237, 120, 6, 6, false},
                        Case{239, 120, 6, 6, true}, Case{500, 120, 12, 6, true}}) {
    riseTo(c.level);
    const auto open = FramesManager::getUnlockedRegions();
    EXPECT_EQ(std::vector(regions.begin(), regions.begin() + c.regions), open) << c.level;
    EXPECT_EQ(regions[c.regions - 1], FramesManager::getLatestUnlocked());
    EXPECT_EQ(c.packIndex, golden.getGoldenPackIndex());
    EXPECT_EQ(c.playablePacks, golden.getPlayableGoldenPuzzlePackIds().size());
    EXPECT_EQ(c.hasCompletedAll, golden.hasCompletedAllFrames());
    EXPECT_TRUE(golden.shouldShowGoldenChallenge("mq_golden_01", 1));
  }
  EXPECT_EQ(26u, FramesManager::getFrameIdsToShow().size());
}

TEST_F(FramesManagerTest, ShowsTwoFramesThatAreStillClosed) {
  EXPECT_EQ((std::vector<std::string>{"FRAME_IRL", "FRAME_JPN", "FRAME_NLD"}),
            FramesManager::getFrameIdsToShow());
  EXPECT_EQ(-1, FramesManager::getLevelForFirstRegion("FRAME_IRL"));
  // JPN is the sixth region, and region n opens at level 2n - 3, hence 9. The first region gives
  // -1, which is below the starting level and so open from the start.
  EXPECT_EQ(2 * 6 - 3, FramesManager::getLevelForFirstRegion("FRAME_JPN"));
  EXPECT_EQ(-5, FramesManager::getLevelForFirstRegion("FRAME_NY_MA"));
}

TEST_F(FramesManagerTest, ARegionNamesItsPuzzle) {
  const GoldenPuzzlePacks& golden = GoldenPuzzlePacks::instance();
  // The sixth region has puzzle index 5, because puzzles count from 0 within their pack.
  EXPECT_TRUE(golden.getPackPuzzleRefereceFromRegion("JPN").equals({"mq_golden_01", 5, 0}));
  EXPECT_THROW(golden.getPackPuzzleRefereceFromRegion("XXX"), engine::Error);
  EXPECT_TRUE(GoldenPuzzlePacks::assetsAreEmbedded("mq_golden_01", 4));
  EXPECT_FALSE(GoldenPuzzlePacks::assetsAreEmbedded("mq_golden_01", 5));
}

}  // namespace
}  // namespace tarso
