/*
 * Checks how a launch finds and loads its pictures. The fixture holds one puzzle and one launch
 * that share state, so a change to the puzzle's index or clue counts from the next load. A load
 * only queues work, and the fixture finishes all jobs before it returns, so the signal counters
 * and the picture set can be read at once. One test counts the signals, the other follows the
 * folder chosen from pack id, puzzle index and the daily flag.
 */
#include "appearance/Dimentions.h"
#include "engine/data/Jobs.h"
#include "engine/platform/PictureFile.h"
#include "game/GameInitData.h"
#include "game/LaunchImages.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

struct LaunchImagesTest : engine::TemporaryFiles {
  LaunchImagesTest() {
    Dimentions::setupGameDimentions(640, 960);
    Dimentions::setupGameResolution(640);
    puzzle->index = 3;
    launch->puzzleData = puzzle;
    // Both counters run on over several loads within a test, so a second load is expected to bring
    // the count to 2, not back to 1.
    launch->assetsLoadedSignal.add([this] { ++loaded; });
    launch->assetsErrorSignal.add([this] { ++failed; });
  }

  void load() {
    LaunchImages::load(*launch);
    engine::Jobs::instance().finishAll();
  }

  std::string folderFor(const char* packId) {
    launch->packData = std::make_shared<PackData>(0, packId);
    load();
    return launch->puzzleImages->assetBundleFolder;
  }

  std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  std::shared_ptr<GameInitData> launch = std::make_shared<GameInitData_Classic>();
  int loaded = 0;
  int failed = 0;
};

TEST_F(LaunchImagesTest, SignalsTheEndOfEachLoadOnce) {
  puzzle->clueTextureName = "eiffel";
  launch->packData = std::make_shared<PackData>(0, "p");
  // The picture must be stored before the load. Its path is made of the pack id "p" and the clue
  // name "eiffel" set above.
  engine::Files::stored().write("parcels/p/clues/eiffel_@2.jpg",
                                engine::encodePng(engine::Bitmap(20, 20)));
  load();
  EXPECT_EQ(1, loaded);
  EXPECT_TRUE(launch->puzzleImages->getClueAsset());
  // Dropping the first picture set makes the second load begin without one, so its signal can't
  // come from pictures already held.
  launch->puzzleImages = nullptr;
  load();
  EXPECT_EQ(2, loaded);
  EXPECT_EQ(0, failed);
}

TEST_F(LaunchImagesTest, LooksWhereThisKindOfLaunchHasItsPictures) {
  EXPECT_EQ("parcels/trv_b01_01/", folderFor("trv_b01_01"));
  // The same pack id leads to two folders: with index 3, set by the fixture, to the first
  // challenges, and with index 4 to its own parcel.
  EXPECT_EQ("first_challenges/", folderFor("mq_golden_01"));
  puzzle->index = 4;
  EXPECT_EQ("parcels/mq_golden_01/", folderFor("mq_golden_01"));
  EXPECT_FALSE(launch->puzzleImages->remote);
  launch->isDailyPuzzle = true;
  // A daily puzzle has no bundle folder and is marked remote, although pack and index are the same
  // as just before.
  EXPECT_EQ("", folderFor("mq_golden_01"));
  EXPECT_TRUE(launch->puzzleImages->remote);
}

}  // namespace
}  // namespace tarso
