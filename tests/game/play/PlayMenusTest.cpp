/*
 * Taps through the menus and popups that open over a puzzle in play, and checks what is seen,
 * which signals are sent and what the server is told. A scripted server takes the place of the
 * real one and writes each rating or report down as a line of text. Labels and the back key lead
 * from one popup to the next, with a short wait after each so that the next one can be found.
 */
#include <gmock/gmock.h>

#include "engine/app/Application.h"
#include "engine/data/Files.h"
#include "engine/platform/PictureFile.h"
#include "game/LaunchImages.h"
#include "game/PuzzleReferer.h"
#include "game/play/PlayTable.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "persistance/store/StoreUGC.h"
#include "screens/dialogs/PopupManager.h"
#include "serverapi/TarsoAPI.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

using testing::ElementsAre;

class ScriptedPlayersServer : public TarsoAPI {
 public:
  // Neither answer is called, so what the menu shows afterwards cannot come from a reply. The
  // privacy text follows the weighting without a space and would show up in the comparison if it
  // were not empty.
  void rateUGCPuzzle(const std::string& code, int rating, int weighting, const std::string& privacy,
                     const Answer&, const Answer&) override {
    told.push_back("rate " + code + " " + std::to_string(rating) + " x" +
                   std::to_string(weighting) + privacy);
  }
  void reportUGCPuzzle(const std::string& code, const Answer&, const Answer&) override {
    told.push_back("report " + code);
  }
  std::vector<std::string> told;
};

struct PlayMenusTest : PlayedPuzzle {
  // The puzzle is turned into a player's one between launch and show. A test that changes the
  // launch data further calls show and start once more.
  void playPlayersPuzzle() {
    launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
    gameInitData->packData = nullptr;
    gameInitData->isUGCPuzzle = true;
    gameInitData->UGCPuzzleCode = gameInitData->puzzleData->code = "ABC123";
    gameInitData->puzzleData->moderated = true;
    show();
    start();
  }
  // This name hides the press with two numbers that other tests use. The wait gives the popup time
  // to come or go before the next label is looked for.
  void press(const char* label) {
    EXPECT_TRUE(driver().tapOn(label)) << label;
    driver().wait(0.3);
  }
  void goBack() {
    driver().key(engine::KEY_BACK);
    driver().wait(0.3);
  }
  bool isSeen(const char* label) { return driver().find(label) != nullptr; }

  // Provided while the fixture is built, so it is in place before a test shows its first view.
  const std::shared_ptr<ScriptedPlayersServer> server =
      engine::provide<TarsoAPI, ScriptedPlayersServer>();
};

TEST_F(PlayMenusTest, TheBackKeyPausesAndGoesOn) {
  playCatAndCow();
  int restarts = 0, skips = 0;
  view->restartSignal.add([&] { ++restarts; });
  view->skipPuzzleSignal.add([&] { ++skips; });
  // Drops the sounds made so far, so that the later check sees just those of opening and closing
  // the menu.
  takeSounds();
  goBack();
  EXPECT_TRUE(isSeen("CONTINUE"));
  goBack();
  EXPECT_FALSE(isSeen("CONTINUE"));
  EXPECT_THAT(takeSounds(), ElementsAre("ping1", "ping2"));
  EXPECT_EQ(exits, 0);

  // Each row has to close the menu by itself and set off its own action once, as the three counts
  // below confirm.
  for (const char* row : {"RESTART", "SKIP PUZZLE", "BACK TO MENU"}) {
    goBack();
    press(row);
    EXPECT_FALSE(isSeen("CONTINUE")) << row;
  }
  EXPECT_EQ(restarts, 1);
  EXPECT_EQ(skips, 1);
  EXPECT_EQ(exits, 1);

  // The flag is set on a game that is already running. Skipping then leaves the game: exits goes
  // from 1 to 2 while skips stays at 1.
  gameInitData->isDailyPuzzle = true;
  goBack();
  press("SKIP PUZZLE");
  EXPECT_EQ(skips, 1);
  EXPECT_EQ(exits, 2) << "there is no other one";
}

TEST_F(PlayMenusTest, APuzzleIsReportedOnceAndTheMenuComesBack) {
  playPlayersPuzzle();
  goBack();
  press("REPORT PUZZLE");
  press("CONFIRM");
  EXPECT_THAT(server->told, ElementsAre("report ABC123"));
  EXPECT_TRUE(isSeen("REPORTED"));
  press("REPORTED");
  EXPECT_TRUE(isSeen("CONTINUE")) << "it can only be read";
}

TEST_F(PlayMenusTest, AModeratorsVoteCountsMore) {
  StoreSpecialCodes::instance().setAsTarsoModerator(1);
  playPlayersPuzzle();
  goBack();
  press("RATE PUZZLE");
  press("OK");
  EXPECT_TRUE(server->told.empty()) << "no star was touched";
  press("StarEmpty");  // the last one
  press("OK");
  // The 5 is the rating and x5 the weight of a moderator's vote; the same stars from an ordinary
  // player are sent with x1.
  EXPECT_THAT(server->told, ElementsAre("rate ABC123 5 x5"));
  EXPECT_TRUE(isSeen("RATED"));
}

TEST_F(PlayMenusTest, AnUnratedPuzzleMayBeRatedBeforeItIsSkipped) {
  playPlayersPuzzle();
  gameInitData->referer = PuzzleReferer::UNRATED;
  show();
  start();
  int skips = 0;
  // The dialog is opened from inside the signal, so the popup that sent it must not take the new
  // one down as it closes.
  view->skipPuzzleSignal.add([&] {
    ++skips;
    PopupManager::instance().showDialog("NOT CHECKED YET", "", {});
  });
  press("FreeSkipButton");
  press("StarEmpty");
  press("OK");
  EXPECT_THAT(server->told, ElementsAre("rate ABC123 5 x1"));
  press("KEEP PLAYING");
  EXPECT_EQ(skips, 0);
  // The puzzle is rated by now, so the button leads to the choice without the stars being touched
  // again.
  press("FreeSkipButton");
  press("NEXT PUZZLE");
  EXPECT_EQ(skips, 1);
  EXPECT_TRUE(isSeen("NOT CHECKED YET")) << "as the next one may begin";
}

TEST_F(PlayMenusTest, TheTitleShowsThePictureOfTheClue) {
  launch({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  // The cast holds because launch makes classic puzzle data; the texture name is the one used in
  // the file path below.
  static_cast<PuzzleData_Classic&>(*gameInitData->puzzleData).clueTextureName = "eiffel";
  // The picture has to be stored before the images are loaded. Its bytes are PNG although the name
  // ends in .jpg.
  engine::Files::stored().write("parcels/trv_b01_01/clues/eiffel_@2.jpg",
                                engine::encodePng(engine::Bitmap(200, 200)));
  LaunchImages::load(*gameInitData);
  // Runs the waiting jobs to their end, so that the picture is ready when the view is built.
  engine::Jobs::instance().finishAll();
  show();
  start();
  const auto tapTitle = [this] {
    driver().tap(engine::Point{160, 22});
    driver().wait(1);
  };
  tapTitle();
  EXPECT_TRUE(isInState(GameStates::VIEWING_PICTURE_PREVIEW));
  goBack();
  driver().wait(1);
  EXPECT_TRUE(isInState(GameStates::PLAYING));
  tapTitle();
  EXPECT_TRUE(isInState(GameStates::VIEWING_PICTURE_PREVIEW));
  // The preview is not closed by hand here: the new popup replaces it, and the state has to return
  // to playing all the same.
  PopupManager::instance().showInternetFailureDialog();
  EXPECT_TRUE(isInState(GameStates::PLAYING)) << "another popup took its place";
}

}  // namespace tarso
