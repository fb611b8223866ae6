#include "models/Top5.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "resources/Backgrounds.h"
#include "resources/ImageLoader.h"
#include "screens/puzzleselect/PuzzleSelectItem.h"
#include "screens/puzzleselect/PuzzleSelectScreenUGC.h"
#include "tests/GameScreen.h"

namespace tarso {

using engine::make;

struct PuzzleSelectScreenUGCTest : GameScreen {
  PuzzleSelectScreenUGCTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    Backgrounds::instance().loadBgTexture("BG_1");
    engine::Jobs::instance().finishAll();
  }
};

TEST_F(PuzzleSelectScreenUGCTest, ShowsItsLastCollectionAgainAndWhatWasSolvedMeanwhile) {
  std::vector<std::shared_ptr<PuzzleData>> puzzles;
  for (const char* code : {"FIRSTAA", "SECONDA"}) {
    const auto puzzle = std::make_shared<PuzzleData_Classic>();
    puzzle->code = puzzle->clue = code;
    puzzles.push_back(puzzle);
  }
  stage().addChild(make<PuzzleSelectScreenUGC>("OUR FAVOURITES", puzzles))->destroy();
  Top5::instance().completePuzzleWithCode("SECONDA");

  const auto screen = stage().addChild(make<PuzzleSelectScreenUGC>());
  std::string told;
  screen->selectUGCSignal.add(
      [&](const auto& puzzle, const std::string& code, const std::string& referer, int place,
          bool) { told = puzzle->code + code + referer + std::to_string(place); });
  driver().wait(0.2);
  EXPECT_NE(driver().find("OUR FAVOURITES"), nullptr);
  EXPECT_NE(driver().find("Tick"), nullptr);
  driver().tapOn("SECONDA");
  EXPECT_EQ(told, "SECONDASECONDAugc_collection1");
}

}  // namespace tarso
