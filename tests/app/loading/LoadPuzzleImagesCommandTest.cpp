/*
 * Puzzles are loaded through a LoadPuzzleImagesCommand, with the pictures placed beforehand either
 * in the stored parcel or in the package. load() builds a new launch for each puzzle and lets the
 * fixture run the command; has() then asks that same launch for the picture, so it speaks for the
 * latest load.
 */
#include "app/loading/LoadPuzzleImagesCommand.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "models/packs/PackData.h"
#include "models/packs/PackFiles.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "resources/PuzzleImages.h"
#include "tests/app/loading/LoadingFixture.h"

namespace tarso {
namespace {

class LoadPuzzleImagesCommandTest : public LoadingFixture {
 protected:
  std::string load(const std::shared_ptr<PuzzleData>& puzzle) {
    launch = GameInitData::instantiate();
    launch->puzzleData = puzzle;
    launch->packData = std::make_shared<PackData>(0, "a");
    const auto command = LoadPuzzleImagesCommand::instantiate(launch);
    return run(*command);
  }
  bool has(const char* picture) const { return launch->puzzleImages->getAsset(picture) != nullptr; }

  std::shared_ptr<GameInitData> launch;
};

TEST_F(LoadPuzzleImagesCommandTest, APictureThatCannotBeReadCondemnsTheParcel) {
  const auto puzzle = std::make_shared<PuzzleData_Classic>();
  // Without a picture to fetch the command completes inside execute(), before any job has run.
  EXPECT_EQ("at once: completed ", load(puzzle));
  puzzle->clueTextureName = "clue";
  store("clues/clue_@2.jpg", picture);
  EXPECT_EQ("completed ", load(puzzle));
  EXPECT_TRUE(has("clue"));
  // Same file name, but content that is no picture: the load fails after its retries, and the
  // whole parcel is gone afterwards, not just this file.
  store("clues/clue_@2.jpg", "damaged");
  EXPECT_EQ("failed ", load(puzzle));
  EXPECT_FALSE(PackFiles::hasParcel("a"));
}

TEST_F(LoadPuzzleImagesCommandTest, AJigsawBringsAPictureOfThePackageAlong) {
  deliver("images/circleBlue_@2.jpg", picture);
  const auto jigsaw = std::make_shared<PuzzleData_Classic>();
  jigsaw->gameType = GameTypes::JIGSAW;
  EXPECT_EQ("completed ", load(jigsaw));
  EXPECT_TRUE(has("circleBlue"));
}

}  // namespace
}  // namespace tarso
