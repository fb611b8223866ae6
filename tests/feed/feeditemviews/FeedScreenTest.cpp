/*
 * Plays the feed screen through taps and drags, with the day, the server and the video ads under
 * the test's control. The fixture forces the day and provides the scripted HTTP service before it
 * builds the first screen, because the screen sends its request while it is being shown. A test
 * then either leaves that request open or finishes it with a reply of its own. What a tap chose is
 * read through chosen(), which hears the signals of the screen shown last.
 */
#include "appconfig/AppConfig.h"
#include "appconfig/DevBuild.h"
#include "engine/base/Calendar.h"
#include "engine/base/Services.h"
#include "engine/data/Jobs.h"
#include "engine/data/ScriptedHttp.h"
#include "feed/GameDate.h"
#include "feed/feeditemviews/FeedItemViewCreator.h"
#include "feed/feeditemviews/FeedScreen.h"
#include "models/economy/SoftCurrency.h"
#include "persistance/store/StoreFeed.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "services/adverts/VideoAds.h"
#include "tests/screens/mainmenu/MenuFixture.h"
#include "utils/DateUtils.h"

namespace tarso {

/// The cards of a Thursday, with a server that answers when it is told to.
struct FeedScreenTest : MenuFixture {
  FeedScreenTest() : MenuFixture("MQ", "/package-MQ") {
    PackDataManager::instance().loadPackList();
    // Months count from 0 here, so this is noon on December 31, 2026. The day has to be fixed
    // because the tests tap answers of that day's quiz by their words.
    GameDate::instance().forceToday(engine::millisecondsOf({2026, 11, 31, 12}));
    http = engine::provide<engine::Http, engine::ScriptedHttp>();
    // No answer leaves the request pending until a test calls finish on it.
    http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
    show();
  }

  // Replaces the screen by a new one, as if the player had left and come back. What is still there
  // afterwards was therefore stored outside the screen. The new dispatcher has to be listened to
  // before the screen can send on it.
  void show() {
    if (feed) feed->destroy();
    const auto signals = std::make_shared<SignalDispatcher>();
    listenTo(*signals);
    feed = stage().addChild(engine::make<FeedScreen>(signals));
    driver().wait(0.2);
  }
  bool shows(const char* text) { return driver().find(text); }
  // The text must be on the stage, since the result of find is used unchecked.
  double heightOf(const char* text) { return driver().find(text)->toGlobal({0, 0}).y; }

  std::shared_ptr<engine::ScriptedHttp> http;
  std::shared_ptr<FeedScreen> feed;
};

// The reward is paid for the first tap alone. The second tap tries the same screen and the third a
// rebuilt one, which has to know the answer from the store.
TEST_F(FeedScreenTest, AQuestionIsAnsweredOnceAndStaysAnswered) {
  const auto pieces = [] { return StoreGoldenPieces::instance().getPiecesTotal(); };
  const int before = pieces();
  ASSERT_TRUE(driver().tapOn("Paris"));
  const int paid = pieces();
  EXPECT_EQ(paid - before, SoftCurrency::getVal(SoftCurrencyKeys::CURRENCY_REWARD_POP_QUIZ));
  driver().tapOn("Paris");
  show();
  driver().tapOn("Paris");
  EXPECT_EQ(pieces(), paid);
}

// Both directions are tried, so neither the answer where the finger went down nor the one where it
// was lifted may count.
TEST_F(FeedScreenTest, AFingerThatSlidesToAnotherAnswerGivesNone) {
  const auto middleOf = [this](const char* text) {
    return driver().find(text)->bounds(&stage()).centre();
  };
  const engine::Point wrong = middleOf("Rome"), right = middleOf("Paris");
  for (const auto& [from, to] : {std::pair(wrong, right), std::pair(right, wrong)}) {
    driver().drag(from, to, 0.5);
    EXPECT_EQ(StoreFeed::instance().getQuizResult(GameDate::instance().getToday()),
              StoreFeed::NOT_ANSWERED);
  }
}

TEST_F(FeedScreenTest, TheDaysPuzzleComesAboutWhileThePlayerReads) {
  driver().drag({160, 450}, {160, 100}, 0.4);
  // The scrolling has to come to rest before the tap, or the card would not be where it was found.
  driver().wait(1.5);
  ASSERT_TRUE(driver().tapOn("DAILY PUZZLE"));
  EXPECT_EQ(chosen(), "") << "there is none yet";
  const std::string day = DateUtils::dateToString(GameDate::instance().getToday());
  const engine::Json puzzle = {{"caption1", {{"en", "Harbour at dawn"}}},
                               {"jigsawTextureName", "harbour.jpg"}};
  const engine::Json card = {{"type", "daily_puzzle"}, {"data", {{"puzzle_data", puzzle}}}};
  engine::Json days = engine::Json::array();
  // The day in the reply must be the forced one, or its card would not belong to the screen that
  // is open.
  days.push_back({{"date", day}, {"feed_items", engine::Json::array({card})}});
  const engine::Json reply = {{"status", 0}, {"res", {{"days", days}}}};
  http->finish(*http->requests.back(), {.status = 200, .body = engine::writeJson(reply)});
  // Work that the reply has handed to background jobs must be done before the screen is searched
  // for the caption.
  engine::Jobs::instance().finishAll();
  driver().wait(0.2);
  ASSERT_TRUE(driver().tapOn("Harbour at dawn"));
  EXPECT_EQ(chosen(), MenuSignalTypes::SELECT_DAILY_PUZZLE);
}

// The year and month come from the pack's id and the day from the puzzle's index, which counts
// from 0: index 4 in mq_daily_2023_10_oct is October 5.
TEST_F(FeedScreenTest, APuzzleOfTheArchiveTellsItsDay) {
  const FeedItemModel item = {.type = "play_now",
                              .data = {{"puzzle_data", {{"gameModes", 1}}},
                                       {"pack_id", "mq_daily_2023_10_oct"},
                                       {"puzzle_index", 4}}};
  // With the feed gone, the texts found below can come from this card alone.
  feed->destroy();
  stage().addChild(FeedItemViewCreator::createFeedItemView(item, 0));
  EXPECT_TRUE(shows("ARCHIVE"));
  EXPECT_TRUE(shows("The daily puzzle of October 5, 2023"));
}

TEST_F(FeedScreenTest, ASilentServerIsAskedAgainByATap) {
  const char* message = "You are offline. Tap to try again.";
  // While the request is pending the player is not yet told of being offline.
  EXPECT_FALSE(shows(message));
  http->finish(*http->requests.back(), {.status = 500});
  driver().wait(0.2);
  const auto asked = http->requests.size();
  ASSERT_TRUE(driver().tapOn(message));
  EXPECT_EQ(http->requests.size(), asked + 1);
  EXPECT_TRUE(driver().find("DAILY QUIZ")) << "all else can be played";
}

TEST_F(FeedScreenTest, OpensWhereItWasLeft) {
  // A slow drag and a long wait let the list come to rest, so that the height compared is a final
  // one.
  driver().drag({160, 400}, {160, 300}, 1);
  driver().wait(2);
  const double y = heightOf("DAILY QUIZ");
  show();
  EXPECT_NEAR(heightOf("DAILY QUIZ"), y, 1);
}

// The screen is not rebuilt once the video is ready, so the card that refused the first tap has to
// accept the second. The refusal shows a popup and chooses nothing.
TEST_F(FeedScreenTest, ASneakPeekIsPlayedOnceThereIsAVideoToPayForIt) {
  struct Videos : VideoAds {
    bool enabled() const override { return true; }
    bool hasRewardedVideo() override { return isReady; }
    void cacheVideo(bool) override {}
    bool isReady = false;
  };
  // Must come before show(), so that the screen under test is built with these ads.
  const auto videos = engine::provide<VideoAds, Videos>();
  const engine::Json data = {{"pack_id", "mq_special_cats"},
                             {"puzzle_index", 0},
                             {"mode_index", 0},
                             {"puzzle_data", {{"jigsawTextureName", "tabby"}}}};
  const engine::Json item = {{"type", "sneak_archive"}, {"data", data}};
  StoreFeed::instance().setFeed(
      {{{"date", DateUtils::dateToString(GameDate::instance().getToday())},
        {"appVersion", AppConfig::APP_VERSION},
        {"feed_items", engine::Json::array({item})}}});
  show();
  driver().wait(1);
  ASSERT_TRUE(driver().tapOn("SNEAK PEEK"));
  EXPECT_EQ(chosen(), "");
  EXPECT_NE(popups->question, "");
  videos->isReady = true;
  driver().wait(3);
  driver().tapOn("SNEAK PEEK");
  EXPECT_EQ(chosen(), MenuSignalTypes::SELECT_SNEAK_PEEK_PUZZLE);
}

TEST_F(FeedScreenTest, AnAdminGoesToAnotherDay) {
  EXPECT_FALSE(shows("+ DAY"));
  DevBuild::instance().setAdminMode(true);
  // The last day of a month, so that one step forward has to change the month as well.
  GameDate::instance().forceToday(DateUtils::stringToDate("2027-01-31"));
  show();
  EXPECT_TRUE(shows("JANUARY 31"));
  ASSERT_TRUE(driver().tapOn("+ DAY"));
  driver().wait(0.2);
  EXPECT_TRUE(shows("FEBRUARY 1"));
  driver().tapOn("- DAY");
  driver().wait(0.2);
  EXPECT_FALSE(shows("FEBRUARY 1"));
}

}  // namespace tarso
