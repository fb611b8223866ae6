#include "app/PlayerPuzzles.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/GameInitData.h"
#include "game/PuzzleReferer.h"
#include "models/DailyShuffle.h"
#include "models/puzzles/PuzzleData.h"
#include "screens/dialogs/PopupManager.h"
#include "screens/dialogs/textenter/PasswordEnterScreen.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

using Referer = PuzzleReferer;

class NotedPopups : public PopupManager {
 public:
  void showUnratedWarningDialog(const engine::Callback<int>& callback) override {
    warned = callback;
  }
  bool showPreShuffleOffer(const engine::Callback<>&, const engine::Callback<>& bought) override {
    offered = bought;
    return true;
  }
  void showAsPopup(const std::shared_ptr<engine::DisplayObject>& popup,
                   const PopupOptions&) override {
    accessCode = std::dynamic_pointer_cast<PasswordEnterScreen>(popup);
  }
  void hidePopup() override {}

  std::shared_ptr<PasswordEnterScreen> accessCode;
  engine::Callback<int> warned;
  engine::Callback<> offered;
};

class PlayerPuzzlesTest : public ServerFixture {
 protected:
  PlayerPuzzlesTest() {
    popups = engine::provide<PopupManager, NotedPopups>();
    puzzles = engine::make<PlayerPuzzles>(RemotePuzzleFetcher::instantiate());
    puzzles->coverSignal.add([this](const engine::Callback<>& next) {
      ++covers;
      next();
    });
    puzzles->launchSignal.add([this](std::shared_ptr<GameInitData> ready) { launch = ready; });
  }

  /// What was asked of the server since the last question.
  std::string takeRequest() {
    const bool isNew = http->requests.size() > seen_;
    seen_ = http->requests.size();
    return isNew ? http->requests.back()->url : "";
  }
  void answerSet(const char* code) {
    const engine::Json entries = {{{"code", code}}};
    answer(engine::writeJson({{"status", 0}, {"res", {{"puzzles", entries}}}}));
  }

  std::shared_ptr<NotedPopups> popups;
  std::shared_ptr<PlayerPuzzles> puzzles;
  std::shared_ptr<GameInitData> launch;
  int covers = 0;

 private:
  std::size_t seen_ = 0;
};

TEST_F(PlayerPuzzlesTest, TheDailyShuffleIsFetchedResumedAndThenSold) {
  DailyShuffle& shuffle = DailyShuffle::instance();
  puzzles->handleSelectDailyShuffle();
  EXPECT_NE(takeRequest(), "");
  answerSet("ABC123");
  ASSERT_TRUE(launch);
  EXPECT_EQ(launch->referer, Referer::SHUFFLE);
  EXPECT_FALSE(launch->isResumedShuffle);

  shuffle.startDailyShufflePuzzle("ABC123", "", "", Referer::SHUFFLE);
  puzzles->handleShufflePuzzleStarted();
  puzzles->handleSelectDailyShuffle();
  EXPECT_EQ(covers, 1);
  EXPECT_NE(takeRequest().find("ABC123"), std::string::npos);
  answer(R"({"status":0,"res":{"code":"ABC123","gameModel":{"answers":["PEAR"]}}})");
  EXPECT_TRUE(launch->isResumedShuffle);

  shuffle.completePuzzleWithCode("ABC123");
  puzzles->handleSelectDailyShuffle();
  EXPECT_EQ(takeRequest(), "");
  ASSERT_TRUE(popups->offered);
  popups->offered();
  EXPECT_NE(takeRequest(), "");

  engine::Time::instance().set(NOW + 24 * 3600 * 1000);
  popups->offered = {};
  puzzles->handleSelectDailyShuffle();
  EXPECT_FALSE(popups->offered) << "the next day has one of its own";
}

TEST_F(PlayerPuzzlesTest, AReshuffleGivesTheLatestPuzzleUp) {
  DailyShuffle::instance().startDailyShufflePuzzle("ABC123", "", "", Referer::SHUFFLE);
  puzzles->handleReshuffle();
  EXPECT_EQ(covers, 1);
  EXPECT_NE(takeRequest(), "");
  EXPECT_EQ(DailyShuffle::instance().getInProgressPuzzleCodeWithGameMode(), "");
  EXPECT_TRUE(DailyShuffle::instance().hasPendingBonusPlay());
}

TEST_F(PlayerPuzzlesTest, UnratedPuzzlesComeAfterAWarning) {
  for (const bool goesOn : {false, true}) {
    puzzles->handleUserSelectUratedUGC();
    EXPECT_EQ(takeRequest(), "");
    popups->warned(goesOn);
    EXPECT_EQ(takeRequest() != "", goesOn);
  }
}

TEST_F(PlayerPuzzlesTest, AnAccessCodeIsAskedForOnce) {
  puzzles->unratedNeedsAccessCode = true;
  puzzles->handleUserSelectUratedUGC();
  ASSERT_TRUE(popups->accessCode);
  EXPECT_FALSE(popups->warned);
  std::exchange(popups->accessCode, nullptr)->doneSignal.dispatch("SESAME");
  EXPECT_TRUE(popups->warned);
  puzzles->handleUserSelectUratedUGC();
  EXPECT_FALSE(popups->accessCode);
}

}  // namespace
}  // namespace tarso
