/*
 * Shows adverts as cards over a game that merely notes whether it is paused, and checks the order
 * of callbacks. Time passes only through wait(), which finishes background jobs and steps the
 * application, so a card's opening and closing can be observed between two waits.
 */
#include "engine/app/Application.h"
#include "engine/data/Jobs.h"
#include "phone/CardAdverts.h"
#include "ports/AppMain.h"
#include "services/adverts/InterstitialsAds.h"
#include "services/adverts/VideoAds.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace tarso {
namespace {

class PausableGame : public AppMain {
 public:
  void pauseRendering() override { isPaused = true; }
  void resumeRendering() override { isPaused = false; }
  bool isPaused = false;
};

class CardAdvertsTest : public engine::TemporaryFiles {
 protected:
  // Counts sixty steps to a second, so wait(0.1) makes six. Jobs are finished before a step so
  // that it finds their results.
  static void wait(double seconds) {
    for (int i = 0; i < seconds * 60; ++i) {
      engine::Jobs::instance().finishAll();
      engine::Application::instance().step();
    }
  }
  static bool cardIsThere() {
    return !engine::Application::instance().overlay().children().empty();
  }
};

TEST_F(CardAdvertsTest, CoverThePausedGameAndRewardWhenTheyClose) {
  const auto game = engine::provide<AppMain, PausableGame>();
  engine::provide<engine::Adverts, CardAdverts>();
  std::string log;
  VideoAds::instance().init({.platformList = {"ironsource"}});
  VideoAds::instance().showRewardedVideo([&] { log += "started "; }, [&] { log += "rewarded "; },
                                         [&] { log += "closed"; });
  wait(1);
  EXPECT_TRUE(game->isPaused);
  EXPECT_TRUE(cardIsThere());
  // While the card is up there is no reward yet; it comes after the card's time, and before
  // "closed".
  EXPECT_EQ(log, "started ");
  wait(5);
  EXPECT_FALSE(cardIsThere());
  EXPECT_EQ(log, "started rewarded closed");
}

TEST_F(CardAdvertsTest, TheGameGoesOnAfterAnInterstitial) {
  const auto game = engine::provide<AppMain, PausableGame>();
  engine::provide<engine::Adverts, CardAdverts>();
  InterstitialsAds::instance().init({});
  wait(0.1);
  // Starts as true, so the test also fails if the callback is never called.
  bool wasPaused = true;
  InterstitialsAds::instance().showInterstitial([&] { wasPaused = game->isPaused; });
  EXPECT_TRUE(game->isPaused);
  wait(6);
  EXPECT_FALSE(wasPaused);
}

}  // namespace
}  // namespace tarso
