/*
 * Starts the game in several test modes and checks which screen or launch comes first. open()
 * begins afresh each time: it restarts, provides its services, sets the mode and then starts the
 * shell, so one test can go through many modes.
 */
#include "app/PuzzleLauncher.h"
#include "app/PuzzleScreens.h"
#include "debug/AppDebug.h"
#include "debug/Debug.h"
#include "engine/data/ScriptedHttp.h"
#include "game/GameInitData.h"
#include "game/play/PlayTable.h"
#include "gameeditor/GameEditorView.h"
#include "screens/mainmenu/MainMenuScreen.h"
#include "tests/app/LoadedGame.h"

namespace tarso {
namespace {

struct AppDebugTest : LoadedGame {
  // The mode is global and would otherwise decide how later tests start.
  ~AppDebugTest() override { Debug::TEST_MODE = Debug::NO_TESTING; }

  void open(Debug::TestMode mode) {
    restart();
    engine::provide<engine::Http, engine::ScriptedHttp>();
    engine::provide<GameViewKinds, PuzzleScreens>();
    // Set before start(), so that the shell finds the mode when it begins.
    Debug::TEST_MODE = mode;
    engine::provide<Shell, AppDebug>()->start(stage());
    wait(2);
  }
  /// That of the tile which lies farthest to the side.
  static double distanceFromMiddle() {
    const auto& screen = GlobalLayers::instance().screenHolder->children().front();
    double most = 0;
    // The cast to a reference throws if the front screen is not a GameView, so a wrong screen
    // fails the test here.
    for (const auto& piece : dynamic_cast<GameView&>(*screen).table().board().pieceViews()) {
      for (const auto& tile : piece->tileViews()) {
        // Tiles are nested in pieces, so their positions are compared in global coordinates. With
        // a width of 320, a tile at 40 lies 120 from the middle.
        const double x = tile->content().toGlobal({0, 0}).x;
        most = std::max(most, std::abs(x - Dimentions::GAME_WIDTH / 2));
      }
    }
    return most;
  }
  static const GameInitData& launch() { return *PuzzleLauncher::instance().currentGameInitData; }
};

TEST_F(AppDebugTest, BeginsWhereItIsTold) {
  open(Debug::TESTING_GAMEPLAY);
  EXPECT_TRUE(shows<GameView>());
  EXPECT_EQ(launch().UGCPuzzleCode, "XXX555");
  open(Debug::TESTING_RESULTS_SCREEN);
  // Further time on top of the wait in open(), before the tiles are measured.
  wait(2);
  EXPECT_LT(distanceFromMiddle(), 130) << "the whole solution lies in the results' disc";
  open(Debug::TESTING_GOLDEN_PIECE_HEADER);
  EXPECT_TRUE(shows<MainMenuScreen>());
  open(Debug::TESTING_USER_EDITOR);
  EXPECT_TRUE(shows<GameEditorView>()) << "though a new player's first puzzle was on its way";
  open(Debug::TESTING_JIGSAW);
  EXPECT_TRUE(launch().isFirstPuzzle()) << "this edition has none, and starts as ever";
}

}  // namespace
}  // namespace tarso
