#include <gmock/gmock.h>

#include "engine/base/Json.h"
#include "game/GameTypes.h"
#include "game/play/PlayTable.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/MidPuzzleProgressManager.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/UserExtras.h"
#include "screens/dialogs/PopupDialogs.h"
#include "services/adverts/VideoAds.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct HintRevealsTest : PlayedPuzzle {
  HintRevealsTest() { engine::provide<Dialogs, PopupDialogs>(); }

  /// The new player's 125 coins become as many as these.
  static void own(int coins) {
    StoreCoins& store = StoreCoins::instance();
    store.spendCoins(store.getCoins());
    store.earnCoins(coins);
  }
  static int coins() { return StoreCoins::instance().getCoins(); }

  void choose(const char* button, const char* row) {
    EXPECT_TRUE(driver().tapOn(button));
    driver().wait(0.3);
    EXPECT_TRUE(driver().tapOn(row)) << row;
    driver().wait(0.3);
  }
  bool isSeen(const char* name) { return driver().find(name) != nullptr; }
  /// How many tiles of the board are lit.
  int lit() {
    const std::string tree = driver().tree();
    int count = 0;
    for (std::size_t at = 0; (at = tree.find("GlowSquare", at)) != std::string::npos; ++at) ++count;
    return count;
  }
  const std::shared_ptr<AnswerModel>& hinted() const {
    return view->table().model().currentHintWord();
  }
};

TEST_F(HintRevealsTest, AnAnswerIsToldPieceByPieceUntilItIsFound) {
  playCatAndCow();
  own(160);
  choose("HintButton", "SHOW FIRST PIECE");
  EXPECT_EQ(coins(), 100);
  EXPECT_EQ(hinted()->answerWord(), "CAT");
  EXPECT_EQ(lit(), 0) << "its light is on the way";
  driver().wait(1.2);
  EXPECT_EQ(lit(), 2);
  EXPECT_FALSE(isSeen("HintButton"));
  driver().wait(3);

  choose("AnotherHintButton", "SHOW THE ANSWER");
  EXPECT_EQ(coins(), 0);
  EXPECT_EQ(lit(), 2) << "what is known stays lit";
  driver().wait(1.2);
  EXPECT_EQ(lit(), 3);
  EXPECT_EQ(UserData::extras().getExtraData(UserExtras::TOTAL_HINTS), 2);

  drop(1, group(0).coords().plus({0, 2}));
  EXPECT_EQ(hinted(), nullptr);
  EXPECT_EQ(lit(), 0);
  EXPECT_TRUE(isSeen("HintButton"));
}

TEST_F(HintRevealsTest, WhoHasTooFewCoinsGetsNothingAndKeepsThem) {
  playCatAndCow();
  own(59);
  choose("HintButton", "SHOW FIRST PIECE");
  EXPECT_EQ(coins(), 59);
  EXPECT_EQ(hinted(), nullptr);
  driver().wait(1);
  choose("HintButton", "SHOW AN ANSWER");
  EXPECT_EQ(coins(), 59);
}

TEST_F(HintRevealsTest, APuzzleWithoutWordsHasNoHints) {
  launch({"C"}, {"0"});
  show();
  start();
  driver().tapOn("HintButton");
  driver().wait(0.3);
  EXPECT_FALSE(isSeen("SHOW AN ANSWER"));
}

TEST_F(HintRevealsTest, TheFirstHintIsFreeAndNeedsNoMenu) {
  launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  gameInitData->packData = std::make_shared<PackData>(0, "trv_b01_00");
  show();
  start();
  own(0);
  EXPECT_TRUE(isSeen("Use a hint"));
  driver().tapOn("HintButton");
  driver().wait(2.5);
  EXPECT_EQ(lit(), 3);
}

TEST_F(HintRevealsTest, ABoughtClueIsSavedWithTheNextLandingOfAHeldPiece) {
  launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  static_cast<PuzzleData_Classic&>(*gameInitData->puzzleData).clue = "?Seaside";
  show();
  start();
  own(100);
  press(2, 2);
  choose("HintButton", "SHOW THE CLUE");
  EXPECT_EQ(coins(), 0);
  driver().wait(1);
  EXPECT_TRUE(isSeen("SEASIDE"));
  EXPECT_TRUE(saves.empty());
  driver().lift(2);
  driver().wait(0.5);
  ASSERT_FALSE(saves.empty());
  EXPECT_TRUE(engine::isTruthy(engine::member(saves.back(), "revealedClue")));

  MidPuzzleProgressManager::savePuzzleProgress(*gameInitData, saves.back());
  show();
  EXPECT_TRUE(isSeen("SEASIDE"));
}

TEST_F(HintRevealsTest, AMenuGoesWhenAHeldPieceEndsThePuzzleBehindIt) {
  playCatAndCow();
  drop(1, group(0).coords().plus({0, 2}));
  press(2, 2);
  carry(2, group(0).coords().below());
  EXPECT_TRUE(driver().tapOn("HintButton"));
  driver().wait(0.3);
  driver().lift(2);
  driver().wait(1);
  EXPECT_TRUE(isInState(GameStates::FINISHED));
  EXPECT_FALSE(isSeen("SHOW AN ANSWER")) << "there is none left";
}

TEST_F(HintRevealsTest, TheEdgesOfAJigsawAreShownOnce) {
  launch({"JJ", "JJ"}, {"01", "22"});
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  own(140);
  driver().tapOn("RevealEdgesButton");
  driver().wait(0.3);
  EXPECT_TRUE(driver().tapOn("100"));
  driver().wait(0.3);
  EXPECT_EQ(coins(), 40);
  EXPECT_FALSE(isSeen("RevealEdgesButton"));
  ASSERT_EQ(saves.size(), 1u);

  MidPuzzleProgressManager::savePuzzleProgress(*gameInitData, saves.back());
  show();
  start();
  EXPECT_FALSE(isSeen("RevealEdgesButton"));
}

class ScriptedVideos : public VideoAds {
 public:
  bool hasRewardedVideo() override { return true; }
  void cacheVideo(bool) override {}
  void showRewardedVideo(const engine::Callback<>&, const engine::Callback<>&,
                         const engine::Callback<>& end) override {
    closed = end;
  }
  void clearCallbacks() override { closed = {}; }
  engine::Callback<> closed;
};

TEST_F(HintRevealsTest, AVideoPaysForAPieceWhenItCloses) {
  const auto videos = engine::provide<VideoAds, ScriptedVideos>();
  playCatAndCow();
  own(0);
  EXPECT_FALSE(isSeen("FreeHintButton"));
  driver().wait(5);
  choose("FreeHintButton", "SHOW FIRST PIECE");
  EXPECT_EQ(hinted(), nullptr);
  videos->closed();
  EXPECT_EQ(hinted()->answerWord(), "CAT");
  driver().wait(2);
  EXPECT_EQ(lit(), 2);
}

TEST_F(HintRevealsTest, AJigsawThatEndsDuringTheAdvertNeedsNoBorders) {
  const auto videos = engine::provide<VideoAds, ScriptedVideos>();
  launch({"JJ", "JJ"}, {"01", "22"});
  gameInitData->puzzleData->gameType = GameTypes::JIGSAW;
  show();
  start();
  choose("RevealEdgesButton", "IconVideo");
  ASSERT_TRUE(videos->closed);
  view->solvePreview();
  driver().wait(1);
  takeSounds();
  videos->closed();
  EXPECT_THAT(takeSounds(), testing::IsEmpty());
}

}  // namespace tarso
