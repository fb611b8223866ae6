#include "engine/data/ScriptedHttp.h"
#include "external/NewsController.h"
#include "ports/BusyOverlay.h"
#include "screens/dialogs/news/NewsScreen.h"
#include "tests/GameScreen.h"

namespace tarso {

using engine::Json;

struct NotedBusyOverlay : BusyOverlay {
  void show(const BusyLook&, const engine::Callback<>& touched) override {
    isShown = true;
    this->touched = touched;
  }
  void hide() override { isShown = false; }
  bool isShowing() const override { return isShown; }

  bool isShown = false;
  engine::Callback<> touched;
};

struct NewsScreenTest : GameScreen {
  NewsScreenTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    http->answer = [](const engine::HttpRequest&) { return std::nullopt; };
    news = stage().addChild(engine::make<NewsScreen>());
    news->ctaActionSignal.add([this](const std::string& action, const Json&) { told += action; });
    news->cancelSignal.add([this] { told += "closed"; });
  }

  const std::shared_ptr<engine::ScriptedHttp> http =
      engine::provide<engine::Http, engine::ScriptedHttp>();
  const std::shared_ptr<NotedBusyOverlay> busy = engine::provide<BusyOverlay, NotedBusyOverlay>();
  std::shared_ptr<NewsScreen> news;
  std::string told;
};

TEST_F(NewsScreenTest, CanBeClosedWhileItWaits) {
  EXPECT_TRUE(busy->isShown);
  busy->touched();
  EXPECT_EQ(told, "closed");
  news->destroy();
  EXPECT_FALSE(busy->isShown);
  NewsController::instance().successSignal.dispatch({{{"title", "LATE"}}});
}

TEST_F(NewsScreenTest, ShowsAnArticleThatLeadsIntoTheGame) {
  NewsController::instance().successSignal.dispatch(
      Json::array({{{"title", "YOUR TURN"},
                    {"cta_text", "Make a puzzle"},
                    {"extra_data", {{"action", "create_a_puzzle"}}}}}));
  EXPECT_FALSE(busy->isShown);
  EXPECT_TRUE(driver().tapOn("MAKE A PUZZLE"));
  EXPECT_EQ(told, "create_a_puzzle");
}

TEST_F(NewsScreenTest, SaysSoWhenThereAreNoNews) {
  NewsController::instance().failureSignal.dispatch();
  EXPECT_NE(driver().find("OOPS..."), nullptr);
  driver().tapOn("OK");
  EXPECT_EQ(told, "closed");
}

}  // namespace tarso
