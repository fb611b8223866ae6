/*
 * Asks the tutorial for the tooltip that belongs to a launch and checks its text, or that there is
 * none. The answer depends on the mode, the pack, the index of the puzzle, where the player came
 * from and what the stores hold. Each test builds launch data, changes a field or a setting and
 * asks again.
 */
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "game/tutorial/TutorialToolTip.h"
#include "game/tutorial/Tutorial_MQ.h"
#include "gamemodes/GameModeTypes.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/Settings.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "tests/ui/WidgetFixture.h"

namespace tarso {

using T = GameModeTypes;

struct Tutorial_MQTest : WidgetFixture {
  Tutorial_MQTest() { restart("MQ"); }

  static std::shared_ptr<GameInitData> launch(const char* mode, const char* pack = "mq_classic_00",
                                              int index = 0) {
    const auto data = GameInitData::instantiate();
    data->activeGameMode.type = mode;
    data->packData = std::make_shared<PackData>(0, pack);
    data->puzzleData = std::make_shared<PuzzleData_MQ>();
    data->puzzleData->index = index;
    return data;
  }
  static std::shared_ptr<TutorialToolTip> toolTipFor(const GameInitData& launch) {
    return Tutorial::instance().createGameStartTooltip(launch);
  }
  // A missing tooltip ends this helper but not the test that called it. The tooltip is destroyed
  // at the end so that its text cannot be found in a later search.
  void expectText(const char* text, const std::shared_ptr<TutorialToolTip>& toolTip) {
    ASSERT_TRUE(toolTip) << text;
    stage().addChild(toolTip)->enter();
    driver().wait(0.4);
    EXPECT_TRUE(driver().find(text)) << text;
    toolTip->destroy();
  }
};

TEST_F(Tutorial_MQTest, TellsHowAJigsawIsPlayed) {
  expectText("Turn pieces here.", toolTipFor(*launch(T::ROTATION)));
  expectText("Finish the puzzle before the time runs out.", toolTipFor(*launch(T::BLITZ)));
  // The mode is taken as a whole: "blitz-rotation" gets neither the word on blitz nor the one on
  // rotation.
  for (const char* mode : {T::STANDARD, "blitz-rotation"}) EXPECT_FALSE(toolTipFor(*launch(mode)));

  const auto challenge = launch(T::BLITZ);
  challenge->referer = PuzzleReferer::CHALLENGES;
  EXPECT_FALSE(toolTipFor(*challenge));
}

TEST_F(Tutorial_MQTest, SparesExperiencedPlayersTheWordOnLargeJigsaws) {
  const auto patience = launch(T::PATIENCE, "mq_classic_01");
  const auto inStarterPack = launch(T::PATIENCE);
  expectText("This is a big one.\nTake your time.", toolTipFor(*patience));
  StoreGoldenPieces::instance().levelUp(0, 2);
  // Two things together silence the tooltip: the raised level and portions switched off. Switching
  // portions on again brings it back, and in the starter pack it comes in spite of both.
  Settings::instance().setPortionControlEnabled(false);
  EXPECT_FALSE(toolTipFor(*patience));
  EXPECT_TRUE(toolTipFor(*inStarterPack));
  Settings::instance().setPortionControlEnabled(true);
  EXPECT_TRUE(toolTipFor(*patience));
}

TEST_F(Tutorial_MQTest, TheThirdJigsawShowsItsHintOnceThereAreBorders) {
  // The index counts from 0, so 2 is the third puzzle.
  const auto third = launch(T::ROTATION, "mq_classic_00", 2);
  const auto atOnce = toolTipFor(*third);
  expectText("Show borders", atOnce);
  // The tooltip has been destroyed by now, but the shared pointer keeps the object and its flags
  // readable.
  EXPECT_TRUE(atOnce->showAtGameStart);
  EXPECT_TRUE(Tutorial::instance().shouldShowHintButtonsAtStart(*third));

  // With drip feeding the hint waits for a portion that brings edges, so neither the tooltip nor
  // the hint buttons belong to the start.
  third->activeGameMode.dripFeeding = true;
  const auto later = toolTipFor(*third);
  EXPECT_FALSE(later->showAtGameStart);
  EXPECT_TRUE(later->showsAtPortionFeedIfEdgesAvailable);
  EXPECT_FALSE(Tutorial::instance().shouldShowHintButtonsAtStart(*third));
}

}  // namespace tarso
