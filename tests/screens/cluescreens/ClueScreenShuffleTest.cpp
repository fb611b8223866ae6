#include <gtest/gtest.h>

#include "screens/cluescreens/ClueScreenShuffle.h"
#include "screens/transit/TransitConfig.h"
#include "tests/GameScreen.h"

namespace tarso {

struct ClueScreenShuffleTest : GameScreen {
  ClueScreenShuffleTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    card = stage().addChild(engine::make<ClueScreenShuffle>(ClueData{"Fruit salad"}));
    card->completeSignal1.add([this] { ++taps; });
    card->shuffleSignal.add([this] { ++shuffles; });
    card->animateIn();
  }

  void tapCard() { driver().tap(engine::Point{160, 300}); }
  void tapButton() { driver().tap(engine::Point{300, 70}); }
  bool showsClue() { return driver().find("FRUIT SALAD") != nullptr; }

  std::shared_ptr<ClueScreenShuffle> card;
  int taps = 0;
  int shuffles = 0;
};

TEST_F(ClueScreenShuffleTest, HidesTheClueAndTakesNoTapsUntilTheSpinnerHasStopped) {
  driver().wait(1);
  EXPECT_FALSE(showsClue());
  tapCard();
  tapButton();
  card->enterFromShuffle();
  driver().wait(0.1);
  EXPECT_TRUE(showsClue());
  EXPECT_EQ(taps + shuffles, 0);
  tapCard();
  EXPECT_EQ(taps, 1);
}

TEST_F(ClueScreenShuffleTest, AsksOnceForAnotherPuzzleAndLeavesItsClueToTheCover) {
  card->enterFromShuffle();
  tapButton();
  card->exitForShuffle();
  tapButton();
  tapCard();
  EXPECT_EQ(shuffles, 1);
  EXPECT_EQ(taps, 0);
  EXPECT_EQ(TransitConfig::oldClueString, "Fruit salad");
  EXPECT_EQ(TransitConfig::oldClueLabel, "CLUE");
}

}  // namespace tarso
