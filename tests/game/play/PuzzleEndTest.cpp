/*
 * Solves puzzles at a stroke and follows what comes after: coins, the count of finished puzzles,
 * results, adverts and the step to the next puzzle. Most of it runs on a clock, so the waits
 * decide which stage a tap or key meets. The counters nexts and finishes, together with the coins
 * earned since the fixture was built, show that each step happens once. Services such as adverts,
 * popups and the browser are replaced before the view that uses them is shown.
 */
#include <gmock/gmock.h>

#include "appearance/Dimentions.h"
#include "debug/Debug.h"
#include "engine/device/ScriptedDevice.h"
#include "external/ConnectionChecker.h"
#include "game/PuzzleReferer.h"
#include "game/play/PuzzleEnd.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "screens/dialogs/PopupManager.h"
#include "services/adverts/VideoAds.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

/// A puzzle whose end pays five coins.
struct PuzzleEndTest : PlayedPuzzle {
  // The store may already hold coins, so earnings are measured from this amount.
  PuzzleEndTest() { coinsBefore = StoreCoins::instance().getCoins(); }

  // May be called several times in a test. Each call starts a new game and listens to its view,
  // while nexts and the coins add up over all of them.
  void finishPuzzle() {
    playCatAndCow();
    view->nextSignal.add([this] { ++nexts; });
    view->solvePreview();
  }
  int earned() const { return StoreCoins::instance().getCoins() - coinsBefore; }

  int coinsBefore = 0;
  int nexts = 0;
};

TEST_F(PuzzleEndTest, PaysThenCountsThePuzzleThenGoesOnAtATap) {
  finishPuzzle();
  // Nothing is paid after 0.7 seconds, and all five coins are there after 0.9.
  driver().wait(0.7);
  EXPECT_EQ(earned(), 0);
  driver().wait(0.2);
  EXPECT_EQ(earned(), 5);
  driver().tap(engine::Point{160, 500});
  EXPECT_EQ(finishes, 0) << "too early";
  driver().wait(0.7);
  EXPECT_EQ(finishes, 1);
  EXPECT_EQ(nexts, 0);
  // The second tap comes when the first has already led on, and it must not skip another puzzle.
  driver().tap(engine::Point{160, 500});
  driver().tap(engine::Point{160, 500});
  EXPECT_EQ(nexts, 1);
  EXPECT_EQ(finishes, 1);
}

TEST_F(PuzzleEndTest, LosesNothingWhenTheGameIsLeftAtOnce) {
  finishPuzzle();
  // Leaving the game must not wait for the clock: the coins and the count are settled within this
  // call.
  AppMain::instance().stageDeactivated.dispatch();
  EXPECT_EQ(earned(), 5);
  EXPECT_EQ(finishes, 1);
  view->destroy();
  // Long enough for the usual steps to have run. Had they not been cancelled, they would pay and
  // count a second time.
  driver().wait(3);
  EXPECT_EQ(earned(), 5);
  EXPECT_EQ(finishes, 1);

  finishPuzzle();
  // Here the view goes without the game being left first, and destroying it has to settle the
  // account too: 5 + 5 = 10 coins.
  view->destroy();
  EXPECT_EQ(earned(), 10);
  EXPECT_EQ(finishes, 2);
}

TEST_F(PuzzleEndTest, TheBoardGathersInTheDiscWhateverTheScreen) {
  finishPuzzle();
  driver().wait(1);
  for (const bool turned : {false, true}) {
    // The second round turns the screen while the results are up, so the board has to find its new
    // middle from where it already lies.
    if (turned) driver().rotate();
    driver().wait(1);
    const double height = Dimentions::GAME_HEIGHT * (turned ? 0.54 : 0.53);
    const engine::Point middle = {Dimentions::GAME_WIDTH / 2, height};
    for (const Coords& corner : {Coords(0, 0), Coords(0, 2), Coords(2, 0)}) {
      const double distance = (placeOf(group(0).coords().plus(corner)) - middle).length();
      EXPECT_LT(distance, turned ? 92 : 130);
      // The lower limit shows that the board is still spread out and has not shrunk to a point in
      // the middle.
      EXPECT_GT(distance, 10);
    }
  }
}

struct NoConnection : ConnectionChecker {
  bool checkInternetConnection() override { return false; }
};

TEST_F(PuzzleEndTest, WithoutAConnectionAnUnratedPuzzleEndsWithoutTheStars) {
  // Provided before the view exists, so the end of the puzzle meets a missing connection from the
  // start.
  engine::provide<ConnectionChecker, NoConnection>();
  launch({"CAT"}, {"001"});
  gameInitData->isUGCPuzzle = true;
  gameInitData->referer = PuzzleReferer::UNRATED;
  show();
  view->nextSignal.add([this] { ++nexts; });
  start();
  view->solvePreview();
  driver().wait(3);
  driver().tap(engine::Point{160, 500});
  EXPECT_EQ(nexts, 1);
}

TEST_F(PuzzleEndTest, ThePlayerMayLookAtTheBoardOnceMore) {
  finishPuzzle();
  driver().execute("key back");
  EXPECT_TRUE(isInState(GameStates::FINISHED)) << "not before the results are ready";
  driver().wait(2);
  // Twice, because coming back from the first look has to leave the results ready for another.
  for (int looks = 0; looks < 2; ++looks) {
    driver().execute("key back");
    driver().wait(0.2);
    EXPECT_TRUE(isInState(GameStates::FINISHED_PREVIEW));
    const engine::Point before = placeOf(0);
    driver().drag({160, 450}, {200, 430}, 0.3);
    EXPECT_GT((placeOf(0) - before).length(), 10) << "the board can be moved";
    driver().tapOn("FINISHED");
    EXPECT_TRUE(isInState(GameStates::FINISHED));
  }
  driver().wait(0.2);
  driver().tap(engine::Point{160, 500});
  // Exactly one: the drags and the taps on FINISHED must not have counted as taps to go on.
  EXPECT_EQ(nexts, 1);
}

TEST_F(PuzzleEndTest, AnotherDevicesPuzzleIsNotPaidTwice) {
  playCatAndCow();
  gameInitData->packData->totalPuzzles = 10;
  // The progress is changed after the puzzle was started, so the end has to look at it as it is by
  // then, not as it was at the start.
  UserData::gameProgress().unlockPack(gameInitData->packData)->completePuzzle(3, 0);
  view->solvePreview();
  driver().wait(2);
  EXPECT_EQ(earned(), 0);
}

TEST_F(PuzzleEndTest, ARemarkLeadsWhereItSays) {
  const auto browser = engine::provide<engine::Browser, engine::ScriptedBrowser>();
  struct Case {
    const char* text;
    const char* link;
    const char* shown;
    int creates;
  };
  // A web link opens the browser and creates nothing. The creator's line and the link "design"
  // both lead to making a puzzle instead.
  for (const auto& [text, link, shown, creates] :
       {Case{"Sand is mostly small stones", "https://example.com/sand", "READ MORE >", 0},
        Case{"Puzzle created by Ada", "", "CREATE A PUZZLE >", 1},
        Case{"A fine day", "design", "CREATE A PUZZLE >", 1}}) {
    launch({"CAT"}, {"001"});
    gameInitData->puzzleData->resultsText = text;
    gameInitData->puzzleData->resultsLink = link;
    show();
    int created = 0;
    view->createAPuzzleSignal.add([&created] { ++created; });
    start();
    view->solvePreview();
    driver().wait(2.5);
    EXPECT_TRUE(driver().tapOn(shown)) << text;
    EXPECT_EQ(created, creates);
  }
  // One address over all three rounds, so "design" was not passed on to the browser.
  EXPECT_THAT(browser->opened, testing::ElementsAre("https://example.com/sand"));
}

struct QuickAdverts : VideoAds {
  bool hasInterstitial() override { return true; }
  // The advert closes within the call, so the game goes on without a wait. The first callback is
  // left uncalled.
  void showInterstitial(const engine::Callback<>&, const engine::Callback<>& closed) override {
    closed();
  }
};

TEST_F(PuzzleEndTest, SomeAdvertsAreFollowedByAWayToBeFreeOfThem) {
  engine::provide<VideoAds, QuickAdverts>();
  PopupManager::instance().makeGetCurrencyScreen = [] { return engine::make<engine::Sprite>(); };
  StoreCoins::instance().earnCoins(300);
  // The flag is static and lets adverts follow each other at once. It is put back at the end, or
  // it would carry over into later tests.
  Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS = true;
  for (int advert = 1; advert <= 6; ++advert) {
    SCOPED_TRACE(advert);
    finishPuzzle();
    driver().wait(2);
    driver().tap(engine::Point{160, 500});
    driver().wait(0.5);
    const bool isOffered = driver().find("GO AD FREE!") != nullptr;
    // The offer comes after adverts 1 and 5 of the six. It holds up the next puzzle, so nexts is
    // still 4 when the fifth is offered.
    EXPECT_EQ(isOffered, advert == 1 || advert == 5);
    EXPECT_EQ(nexts, isOffered ? advert - 1 : advert);
    if (advert == 1) driver().tapOn("No thanks");
    if (advert == 5) {  // a look at the coins first
      PopupManager::instance().showGetCurrencyScreen();
      driver().wait(0.5);
      EXPECT_EQ(nexts, 4);
      // Closing the coins screen also ends the offer, and nexts goes from 4 to 5 without a tap on
      // "No thanks".
      PopupManager::instance().closeGetCurrencyScreen();
    }
    driver().wait(0.5);
    EXPECT_EQ(nexts, advert);
  }
  Debug::NO_MIN_TIME_BETWEEN_INTERSTITIALS = false;
}

/// Shows a video that pays, after any pack puzzle.
struct GenerousPopups : PopupManager {
  // Returning true says that an offer is on show. The callback is kept, so the test itself decides
  // when the video is over.
  bool showPostPackPuzzleOffer(const std::string&, int, const std::string&, const std::string&,
                               const Continue& callback) override {
    then = callback;
    return true;
  }
  Continue then;
};

TEST_F(PuzzleEndTest, ATapSkipsCoinsThatFly) {
  const auto popups = engine::provide<PopupManager, GenerousPopups>();
  finishPuzzle();
  driver().wait(3);
  driver().tap(engine::Point{160, 500});
  EXPECT_EQ(nexts, 0);
  // The reward sets coins flying and going on waits for them; the tap below cuts that short.
  popups->then(true);
  EXPECT_EQ(nexts, 0) << "coins are on their way";
  driver().tap(engine::Point{160, 500});
  driver().wait(3);
  EXPECT_EQ(nexts, 1);
}

}  // namespace tarso
