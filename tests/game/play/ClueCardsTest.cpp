#include <gtest/gtest.h>

#include "appconfig/packs/PackIds.h"
#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PuzzleReferer.h"
#include "game/play/ClueCards.h"
#include "game/play/GameViewSignals.h"
#include "game/play/PuzzleClue.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "screens/cluescreens/ClueScreenJigsaw.h"
#include "screens/cluescreens/ClueScreenMystery.h"
#include "screens/cluescreens/ClueScreenShuffle.h"
#include "screens/cluescreens/ClueScreenWelcome.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"
#include "ui/header/HeaderViewGame.h"

namespace tarso {

struct ClueCardsTest : GameScreen {
  ClueCardsTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    GlobalLayers::instance().addTo(stage());
    puzzle->gameType = GameTypes::WORD;
    puzzle->clue = "FRUIT SALAD";
    puzzle->index = 0;
    launch->puzzleData = puzzle;
    header = stage().addChild(HeaderViewGame::instantiate(false, true));
    cards = engine::make<ClueCards>(*launch, clue, signals, *header);
  }

  template <class Card>
  bool gives() {
    const auto card = cards->create();
    const bool is = typeid(*card) == typeid(Card);
    card->destroy();
    return is;
  }

  const std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  const std::shared_ptr<GameInitData> launch = GameInitData::instantiate();
  PuzzleClue clue{*launch};
  GameViewSignals signals;
  std::shared_ptr<HeaderViewGame> header;
  std::shared_ptr<ClueCards> cards;
};

TEST_F(ClueCardsTest, EachKindOfPuzzleHasItsCard) {
  EXPECT_TRUE(gives<ClueScreen>());
  puzzle->gameType = GameTypes::JIGSAW;
  EXPECT_TRUE(gives<ClueScreenJigsaw>());
  puzzle->gameType = GameTypes::WORD;
  puzzle->clue = "?Things AT THE BEACH";
  EXPECT_TRUE(gives<ClueScreenMystery>());
  clue.reveal();
  EXPECT_TRUE(gives<ClueScreen>());
  puzzle->clueTextureName = "lost";
  EXPECT_TRUE(gives<ClueScreen>()) << "the words stand in for a picture that isn't there";

  launch->packData = std::make_shared<PackData>(0, PackIds::instance().starterPackId());
  EXPECT_TRUE(gives<ClueScreenWelcome>());
}

TEST_F(ClueCardsTest, AResumedShuffleNeedsNoShuffleCard) {
  launch->referer = PuzzleReferer::SHUFFLE;
  EXPECT_TRUE(gives<ClueScreenShuffle>());
  launch->isResumedShuffle = true;
  EXPECT_TRUE(gives<ClueScreen>());
  launch->referer = PuzzleReferer::UNRATED;
  EXPECT_TRUE(gives<ClueScreenShuffle>());
}

TEST_F(ClueCardsTest, TheShuffleCardComesInAfterTheSpinAndLeadsToAnotherPuzzle) {
  launch->referer = PuzzleReferer::SHUFFLE;
  int shuffles = 0;
  signals.shuffleSignal.add([&shuffles] { ++shuffles; });
  stage().addChild(cards->create());
  driver().wait(0.4);
  EXPECT_FALSE(driver().find(puzzle->clue));
  driver().wait(0.3);
  EXPECT_TRUE(driver().find(puzzle->clue));
  driver().tap(engine::Point{300, 70});
  EXPECT_EQ(shuffles, 0) << "the clue leaves first";
  driver().wait(0.15);
  EXPECT_EQ(shuffles, 1);
}

}  // namespace tarso
