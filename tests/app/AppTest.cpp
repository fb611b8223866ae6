#include "app/App.h"
#include "app/PackLoader.h"
#include "app/PlayerAtStart.h"
#include "app/PuzzleLauncher.h"
#include "engine/data/ScriptedHttp.h"
#include "external/DeepLinkHandler.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "models/packs/PackDataManager.h"
#include "notifications/LocalNotifications.h"
#include "persistance/PackProgress.h"
#include "persistance/StoreCoins.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreSpecialCodes.h"
#include "screens/SettingsScreen.h"
#include "screens/mainmenu/MainMenuScreen.h"
#include "screens/transit/BusyIndicator.h"
#include "services/adverts/VideoAds.h"
#include "tests/app/LoadedGame.h"

namespace tarso {
namespace {

struct AppTest : LoadedGame {
  /// With what the game was opened: a puzzle's code, a place in the game, or neither.
  void open(const std::string& reason = DeepLinkHandler::REASON_STANDARD,
            const std::string& value = {}) {
    http = engine::provide<engine::Http, engine::ScriptedHttp>();
    if (isServerSilent) http->answer = [](const auto&) { return std::nullopt; };
    DeepLinkHandler& links = DeepLinkHandler::instance();
    links.reason = reason;
    links.code = links.action = value;
    app = engine::provide<Shell, App>();
    app->finishedInitialLoad.add([this] { ++starts; });
    app->start(stage());
    wait();
  }
  void follow(const std::string& code) {
    DeepLinkHandler& links = DeepLinkHandler::instance();
    links.reason = DeepLinkHandler::REASON_OPENCODE;
    links.code = code;
    links.link.dispatch();
  }
  /// How many puzzles of players since the last time.
  long asked() {
    wait();  // for the cover
    const auto requests = std::exchange(http->requests, {});
    return std::count_if(requests.begin(), requests.end(), [](const auto& request) {
      return request->url.find("code=") != std::string::npos;  // the menu asks for news
    });
  }
  void solveAPuzzle() {
    UserData::gameProgress().getPackProgress("trv_b01_00")->completePuzzle(2, -1);
    UserData::gameProgress().save();
  }

  std::shared_ptr<engine::ScriptedHttp> http;
  std::shared_ptr<App> app;
  int starts = 0;
  bool isServerSilent = false;
};

TEST_F(AppTest, BeginsWhereThePlayerIsOrWantsToBe) {
  open();
  EXPECT_TRUE(shows<GameView>()) << "a new player gets the first puzzle";
  EXPECT_EQ(starts, 1);

  solveAPuzzle();
  restart();
  open();
  EXPECT_TRUE(shows<MainMenuScreen>());

  restart();
  open(DeepLinkHandler::REASON_OPENACTION, "settings_screen");
  EXPECT_TRUE(shows<SettingsScreen>());

  restart();
  LocalNotifications::instance().action = "settings_screen";
  open();
  EXPECT_TRUE(shows<SettingsScreen>());
  EXPECT_EQ(LocalNotifications::instance().action, "");

  for (const char* leadsNowhere : {"daily_reminder", "show_puzzles", ""}) {
    restart();
    open(DeepLinkHandler::REASON_OPENACTION, leadsNowhere);
    EXPECT_TRUE(shows<MainMenuScreen>()) << leadsNowhere;
  }

  restart();
  open(DeepLinkHandler::REASON_OPENCODE, "ABC123");
  EXPECT_TRUE(shows<MainMenuScreen>()) << "nobody knows the puzzle";
  EXPECT_EQ(starts, 8);
}

TEST_F(AppTest, ANewPlayerIsOneWhoHasSolvedNothingAndOwnsWhatHeWasGiven) {
  const auto isNew = [this] {
    restart();
    PackDataManager::instance().loadPackList();
    UserData::gameProgress().load();
    return PlayerAtStart::isFirstTimePlaying();
  };
  EXPECT_TRUE(isNew());
  StoreCoins::instance().earnCoins(1);
  EXPECT_FALSE(isNew()) << "his coins came from another device";
  StoreCoins::instance().spendCoins(1);
  EXPECT_TRUE(isNew());
  solveAPuzzle();
  EXPECT_FALSE(isNew());
}

TEST_F(AppTest, FollowsOneLinkEachTimeThePlayerComesBack) {
  open();
  follow("AAAAAA");
  EXPECT_EQ(asked(), 1);
  follow("BBBBBB");
  EXPECT_EQ(asked(), 0);
  AppMain::instance().stageDeactivated.dispatch();
  follow("CCCCCC");
  AppMain::instance().stageActivated.dispatch();
  EXPECT_EQ(asked(), 1) << "the link may be there before the game is back";
}

TEST_F(AppTest, ALinkWaitsForTheEndOfAnAdvert) {
  struct LongAdvert : VideoAds {
    bool isAwaited() const override { return isShowing; }
    bool isShowing = true;
  };
  engine::provide<BusyOverlay, BusyIndicator>();
  const auto advert = engine::provide<VideoAds, LongAdvert>();
  open();
  BusyOverlay::instance().show();  // as it does under each
  follow("AAAAAA");
  EXPECT_EQ(asked(), 0);
  advert->isShowing = false;
  EXPECT_EQ(asked(), 1);
}

TEST_F(AppTest, APuzzleThatIsLongInComingCanBeLeft) {
  engine::provide<BusyOverlay, BusyIndicator>();
  isServerSilent = true;
  open(DeepLinkHandler::REASON_OPENCODE, "ABC123");
  const auto request = http->requests.back();
  wait(8);
  driver().tap({100, 100});
  EXPECT_EQ(starts, 0);
  wait(3);
  EXPECT_EQ(starts, 1) << "the splash hides the way out no longer";
  driver().tap({100, 100});
  wait();
  EXPECT_TRUE(shows<MainMenuScreen>());
  http->finish(*request, {.status = 200, .body = R"({"status":0,"res":{"code":"ABC123"}})"});
  wait();
  EXPECT_TRUE(shows<MainMenuScreen>()) << "nobody waits for it any more";
}

TEST_F(AppTest, TellsNowAndThenThatProgressCantBeStored) {
  open();
  const auto warns = [this](const char* pack, int puzzle, bool ofPlayer = false) {
    PackLoader::instance().setCurrentPackAndProgressById(pack);
    PuzzleLauncher::instance().currentPuzzleIndex = puzzle;
    PuzzleLauncher::instance().currentGameInitData->isUGCPuzzle = ofPlayer;
    popups->title.clear();
    bool isStored = true;
    PuzzleLauncher::instance().saveUserProgress.dispatch(isStored);
    EXPECT_FALSE(isStored);
    return popups->title != "";
  };
  engine::Files::setRoots({PACKAGES "/package", "/dev/null", folder, folder});
  EXPECT_TRUE(warns("trv_b01_00", 7));
  EXPECT_FALSE(warns("trv_b01_00", 6));
  EXPECT_TRUE(warns("trv_b01_01", 8));
  EXPECT_FALSE(warns("trv_b01_01", 9));
  EXPECT_FALSE(warns("trv_b01_01", 8, true));
}

TEST_F(AppTest, TheStagingBadgeFollowsItsSwitch) {
  open();
  EXPECT_FALSE(driver().find("STAGING"));
  StoreSpecialCodes::instance().setUseStagingServer(true, 1);
  app->updateStagingLabel();
  EXPECT_TRUE(driver().find("STAGING"));
  StoreSpecialCodes::instance().setUseStagingServer(false, 2);
  app->updateStagingLabel();
  EXPECT_FALSE(driver().find("STAGING"));
}

}  // namespace
}  // namespace tarso
