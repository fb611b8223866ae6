#include "appearance/BackgroundNames.h"
#include "game/GameTypes.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "resources/Backgrounds.h"
#include "screens/results/ResultsScreen.h"
#include "tests/GameScreen.h"

namespace tarso {
namespace {

/// Ends a picture of any pack.
struct ResultsScreen_MQTest : GameScreen {
  ResultsScreen_MQTest() : GameScreen(PACKAGES "/package-MQ") {
    restart("MQ");
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    Backgrounds::instance().loadBgTexture(BackgroundNames::getDefaultJigsawTexture(false));
    engine::Jobs::instance().finishAll();
    puzzle->gameType = GameTypes::JIGSAW;
  }
  ~ResultsScreen_MQTest() override { results->destroy(); }

  void finish(const char* pack, int reward) {
    const auto launch = GameInitData::instantiate();
    launch->puzzleData = puzzle;
    launch->packData = std::make_shared<PackData>(0, pack);
    const auto under = stage().addChild(engine::make<engine::Sprite>());
    const auto over = stage().addChild(engine::make<engine::Sprite>());
    results = ResultsScreen::instantiate({.launch = launch, .coinReward = reward}, *under, *over);
  }
  static int pieces() { return StoreGoldenPieces::instance().getPiecesTotal(); }

  const std::shared_ptr<PuzzleData_MQ> puzzle = std::make_shared<PuzzleData_MQ>();
  std::shared_ptr<ResultsScreen> results;
};

TEST_F(ResultsScreen_MQTest, PicturesPayPiecesButChallengesNone) {
  finish("mq_classic_01", 3);
  results->rewardNow();  // the game is left
  EXPECT_EQ(pieces(), 3);
  finish("mq_golden_01", 1);
  results->rewardNow();
  driver().wait(1);
  EXPECT_EQ(pieces(), 3);
}

TEST_F(ResultsScreen_MQTest, CaptionsStandBelowThePicture) {
  puzzle->caption2 = engine::Json{{"en", "Roofs of “Porto”"}};
  finish("mq_classic_01", 0);
  driver().wait(3);
  EXPECT_NE(driver().find("Roofs of \"Porto\""), nullptr);
}

}  // namespace
}  // namespace tarso
