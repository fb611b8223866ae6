/*
 * Checks what a launch works out from its puzzle, its pack and the place it was started from:
 * whether it may be skipped, its background, its kind of clue and its game mode. The fixture gives
 * each test a launch with a bare puzzle and no pack, and the tests fill in what the question
 * depends on. A launch keeps the background it has chosen, so a test that wants another choice
 * makes a new launch.
 */
#include <gtest/gtest.h>

#include "appconfig/AppConfig.h"
#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PuzzleReferer.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "models/puzzles/PuzzleData_MQ.h"

namespace tarso {
namespace {

class GameInitDataTest : public testing::Test {
 protected:
  void SetUp() override {
    // Services kept from an earlier test, such as a set clock or fed random numbers, must not
    // carry over.
    engine::Services::dropAll();
    AppConfig::setEdition("KT");
    launch = std::make_shared<GameInitData_Classic>();
    launch->puzzleData = puzzle;
  }

  void inPack(int index, const char* id) {
    launch->packData = std::make_shared<PackData>(index, id);
  }

  std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  std::shared_ptr<GameInitData_Classic> launch;
};

TEST_F(GameInitDataTest, SkipsAllButTheFirstPackAndSinglePuzzles) {
  inPack(7, "trv_b02_01");
  EXPECT_TRUE(launch->isSkippable());
  inPack(0, "trv_b01_00");
  EXPECT_FALSE(launch->isSkippable());
  // Without a pack, a player's puzzle is judged by where it was opened from.
  launch->packData = nullptr;
  launch->isUGCPuzzle = true;
  for (const char* referer : {PuzzleReferer::DIRECT, PuzzleReferer::NEWS, PuzzleReferer::SHUFFLE}) {
    launch->referer = referer;
    EXPECT_FALSE(launch->isSkippable()) << referer;
  }
  launch->referer = PuzzleReferer::UNRATED;
  EXPECT_TRUE(launch->isSkippable());
}

TEST_F(GameInitDataTest, ChoosesOneBackgroundForTheWholeLaunch) {
  inPack(7, "trv_b02_01");
  EXPECT_EQ("BG_3", launch->getBgTextureName());
  // A background named by the puzzle goes before the chosen one but does not replace it: once the
  // name is cleared, BG_3 is back.
  puzzle->bgName = "night";
  EXPECT_EQ("night", launch->getBgTextureName());
  puzzle->bgName.clear();
  // Even without the pack it came from, the choice stays as it was.
  launch->packData = nullptr;
  EXPECT_EQ("BG_3", launch->getBgTextureName());
}

TEST_F(GameInitDataTest, ChoosesTheBackgroundOfTheDayOrByChance) {
  // The day decides the background of a shuffle puzzle, so the clock has to be fixed.
  engine::Time::instance().set(1.6e12);  // 13 September 2020, past noon
  puzzle->isLarge = true;
  launch->referer = PuzzleReferer::SHUFFLE;
  EXPECT_EQ("BG_4_LARGE", launch->getBgTextureName());

  launch = std::make_shared<GameInitData_Classic>();
  launch->puzzleData = puzzle;
  launch->referer = PuzzleReferer::DIRECT;
  // The first number leads to BG_5. Had the launch not kept its choice, the second call would draw
  // the 0 that follows.
  engine::Random::instance().feed({0.99, 0});
  EXPECT_EQ("BG_5_LARGE", launch->getBgTextureName());
  EXPECT_EQ("BG_5_LARGE", launch->getBgTextureName());

  launch = std::make_shared<GameInitData_Classic>();
  launch->puzzleData = puzzle;
  puzzle->gameType = GameTypes::JIGSAW;
  EXPECT_EQ("BG_0_LARGE", launch->getBgTextureName());
}

TEST_F(GameInitDataTest, KnowsItsKindOfClue) {
  EXPECT_EQ("", launch->getClueType());
  // The question mark alone makes no mystery clue. In capitals the text is a normal clue, while
  // small letters after the mark make it a mystery, which is revealed in capitals without the
  // mark.
  puzzle->clue = "?BIG CAT";
  EXPECT_EQ(GameTypes::NORMAL_CLUE, launch->getClueType());
  EXPECT_EQ("", launch->getRevealedMysteryClue());
  puzzle->clue = "?Big Cat";
  EXPECT_EQ(GameTypes::MYSTERY_CLUE, launch->getClueType());
  EXPECT_EQ("BIG CAT", launch->getRevealedMysteryClue());
  // The text is still that of a mystery clue, so a picture goes before it.
  puzzle->clueTextureName = "cat";
  EXPECT_EQ(GameTypes::PICTURE_CLUE, launch->getClueType());
}

TEST_F(GameInitDataTest, SelectsOneOfTheModesOfAJigsaw) {
  const auto jigsaw = std::make_shared<PuzzleData_MQ>();
  jigsaw->gameModes = {{{"type", "blind"}}};
  GameInitData_MQ jigsawLaunch;
  // Without a puzzle there are no modes to select from, so even index 0 is refused.
  EXPECT_THROW(jigsawLaunch.selectGameModeIndex(0), engine::Error);
  jigsawLaunch.puzzleData = jigsaw;
  jigsawLaunch.selectGameModeIndex(0);
  EXPECT_TRUE(jigsawLaunch.activeGameMode.blind);
  // The puzzle has one mode, so index 1 is just past the end.
  EXPECT_THROW(jigsawLaunch.selectGameModeIndex(1), engine::Error);
}

}  // namespace
}  // namespace tarso
