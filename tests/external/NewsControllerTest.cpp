#include "engine/base/Calendar.h"
#include "external/NewsController.h"
#include "models/DailyShuffle.h"
#include "models/Top5.h"
#include "notifications/LocalNotifications.h"
#include "persistance/store/StoreNews.h"
#include "tests/serverapi/ServerFixture.h"

namespace tarso {
namespace {

using engine::Json;

class NewsControllerTest : public ServerFixture {
 protected:
  NewsControllerTest() {
    news().successSignal.add([this](const Json& articles) {
      told += "success " + std::to_string(articles.size()) + " ";
    });
    news().failureSignal.add([this] { told += "failure "; });
  }

  static NewsController& news() { return NewsController::instance(); }
  std::string fetch(const Json& reply, bool markAsRead = false) {
    news().getNewsAndScheduleNotifications(markAsRead);
    answer(engine::writeJson(reply));
    return std::exchange(told, {});
  }
  static Json upcoming(const Json& bounds, double seconds = 90000) {
    return {{"extra_data", {{"notification_text", "Soon"}}},
            {"seconds_until_live", seconds},
            {"version_bounds", bounds}};
  }

  std::string told;
};

TEST_F(NewsControllerTest, ChecksOnceAnHourAndAlwaysWhenTheClockIsWrong) {
  EXPECT_TRUE(news().shouldCheck());
  fetch({{"news_items", Json::array()}});
  EXPECT_TRUE(news().shouldCheck()) << "nothing came";
  fetch({{"news_items", {{{"id", 7}}}}});
  EXPECT_FALSE(news().shouldCheck());
  engine::Time::instance().set(NOW + 3600000);
  EXPECT_TRUE(news().shouldCheck());
  engine::Time::instance().set(engine::millisecondsOf({.year = 1999}));
  fetch({{"news_items", {{{"id", 7}}}}});
  EXPECT_TRUE(news().shouldCheck());
}

TEST_F(NewsControllerTest, KnowsWhetherTheLatestArticleWasRead) {
  EXPECT_TRUE(news().hasReadLatestReceivedArticle()) << "old news are none";
  fetch({{"news_items", {{{"id", 6}}}}}, true);
  EXPECT_TRUE(news().hasReadLatestReceivedArticle());
  const Json puzzles = {{"value", {{"puzzles", {{{"code", "A1"}}}}}}};
  EXPECT_EQ(fetch({{"news_items", {{{"id", 7}, {"extra_data", puzzles}}, {{"id", 6}}}}}),
            "success 2 ");
  EXPECT_EQ(news().getLatestReceivedArticleId(), 7);
  EXPECT_FALSE(news().hasReadLatestReceivedArticle());
  Top5::instance().completePuzzleWithCode("A1");
  EXPECT_TRUE(news().hasReadLatestReceivedArticle());

  news().getNewsAndScheduleNotifications(true);
  EXPECT_TRUE(StoreNews::instance().hasReadNewsId(7)) << "before the answer";
  answer(500);
  EXPECT_EQ(told, "failure ");
}

TEST_F(NewsControllerTest, RemindsReadersOfTheNextArticle) {
  const std::pair<Json, std::size_t> cases[] = {
      {upcoming("version: 40507 and above"), 0},
      {upcoming("all"), 0},
      {upcoming("version: new"), 0},
      {{{"version_bounds", "version: 0"}}, 0},
      {upcoming("version: 40506 and above"), 1},
  };
  const auto reminders = [] { return StoreNews::instance().getNotifications(); };
  for (const auto& [article, count] : cases) {
    const Json reply = {{"news_items", {{{"id", 7}}}}, {"upcoming", article}};
    EXPECT_EQ(fetch(reply), "success 1 ");
    EXPECT_EQ(reminders().size(), 0u) << "who doesn't read them";
    EXPECT_EQ(fetch(reply, true), "success 1 ") << article;
    EXPECT_EQ(reminders().size(), count) << article;
  }
  EXPECT_EQ(reminders().front().date, NOW + 259200000);
  EXPECT_EQ(fetch({{"news_items", {{{"id", 8}}}}, {"upcoming", upcoming(nullptr)}}, true),
            "failure ");
  EXPECT_EQ(news().getLatestReceivedArticleId(), 8);
}

}  // namespace
}  // namespace tarso
