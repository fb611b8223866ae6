#include "appconfig/AppConfig.h"
#include "engine/data/ScriptedHttp.h"
#include "feed/FeedModel.h"
#include "feed/GameDate.h"
#include "models/puzzles/PuzzleData.h"
#include "persistance/store/StoreFeed.h"
#include "screens/mainmenu/HomeScreen.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "tests/screens/mainmenu/MenuFixture.h"
#include "utils/DateUtils.h"

namespace tarso {

/// The home of a device without a network, on which the puzzles of two days lie.
struct HomeScreenTest : MenuFixture {
  HomeScreenTest() : MenuFixture("MQ", "/package-MQ") {
    PackDataManager::instance().loadPackList();
    engine::provide<engine::Http, engine::ScriptedHttp>();
    StoreFeed::instance().setFeed({day(tomorrow, "tomorrow.jpg"), day(today, "today.jpg")});
    const auto signals = std::make_shared<SignalDispatcher>();
    signals->signal.add([this](const std::string&, const std::any& value) {
      if (const auto* puzzle = std::any_cast<MenuSignalTypes::DailyPuzzle>(&value)) begun = *puzzle;
    });
    stage().addChild(engine::make<HomeScreen>(nullptr, signals));
  }

  static engine::Json day(double date, const char* picture) {
    const engine::Json puzzle = {{"jigsawTextureName", picture}};
    const engine::Json card = {{"type", "daily_puzzle"}, {"data", {{"puzzle_data", puzzle}}}};
    return {{"date", DateUtils::dateToString(date)},
            {"appVersion", AppConfig::APP_VERSION},
            {"feed_items", engine::Json::array({card})}};
  }

  const double today = GameDate::instance().getToday();
  const double tomorrow = DateUtils::addDays(today, 1);
  MenuSignalTypes::DailyPuzzle begun;
};

TEST_F(HomeScreenTest, PastMidnightAPuzzleStillCountsForItsOwnDay) {
  GameDate::instance().forceToday(tomorrow);
  FeedModel::instance().getFeed();
  ASSERT_TRUE(driver().tapOn("DAILY PUZZLE"));
  ASSERT_TRUE(begun.puzzle);
  const bool isTodays = begun.puzzle->jigsawTextureName == "today.jpg";
  EXPECT_TRUE(DateUtils::datesAreEqual(begun.date, isTodays ? today : tomorrow));
}

}  // namespace tarso
