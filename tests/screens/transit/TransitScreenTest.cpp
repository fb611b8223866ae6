#include <gtest/gtest.h>

#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "resources/Backgrounds.h"
#include "screens/transit/BusyIndicator.h"
#include "screens/transit/TransitScreen.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

struct TransitScreenTest : GameScreen {
  TransitScreenTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    loadLibrary(Atlases::GAME_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    Backgrounds::instance().loadBgTexture("BG_TILE_1");
    engine::Jobs::instance().finishAll();
    busy = engine::provide<BusyOverlay, BusyIndicator>();
    GlobalLayers::instance().addTo(stage());
    cover = GlobalLayers::instance().transitHolder->addChild(engine::make<TransitScreen>());
    cover->enterComplete.add([this] { ++entries; });
    cover->exitComplete.add([this] { ++exits; });
  }
  ~TransitScreenTest() override { TransitScreen::transitConfig.reset(); }

  bool shows(const char* text) { return driver().find(text) != nullptr; }
  static TransitConfig numberSeven() {
    return {
        .type = TransitTypes::BETWEEN_PACK_PUZZLES, .headerText = "TRAVEL 1", .puzzleNumber = 7};
  }

  std::shared_ptr<BusyIndicator> busy;
  std::shared_ptr<TransitScreen> cover;
  int entries = 0;
  int exits = 0;
};

TEST_F(TransitScreenTest, ThePlainCoverWaitsForOneFrameMoreAndShowsAMessage) {
  cover->exit();
  EXPECT_EQ(exits, 0) << "nothing covers the screen";
  cover->enter();
  EXPECT_TRUE(busy->isShowing());
  cover->setText("Downloading 40%");
  EXPECT_TRUE(shows("Downloading 40%"));
  driver().wait(0.1);
  EXPECT_EQ(entries, 0);
  driver().wait(0.05);
  EXPECT_EQ(entries, 1);

  cover->exit();
  EXPECT_FALSE(busy->isShowing());
  EXPECT_EQ(exits, 0) << "one frame later";
  driver().wait(0.05);
  EXPECT_EQ(exits, 1);
  EXPECT_FALSE(shows("Downloading 40%"));
}

TEST_F(TransitScreenTest, AContentIsUsedOnceAndLeavesAtOnce) {
  TransitScreen::transitConfig = numberSeven();
  cover->enter();
  cover->setText("Downloading");
  EXPECT_TRUE(shows("7"));
  EXPECT_TRUE(shows("TRAVEL 1"));
  EXPECT_FALSE(shows("Downloading"));
  EXPECT_FALSE(busy->isShowing());
  driver().wait(0.12);
  EXPECT_EQ(entries, 1);
  cover->exit();
  EXPECT_EQ(exits, 1);

  cover->enter();
  EXPECT_FALSE(shows("7"));
  EXPECT_TRUE(busy->isShowing());
}

TEST_F(TransitScreenTest, AnEntryEndsTheExitThatIsUnderWay) {
  cover->enter();
  driver().wait(0.2);
  cover->exit();
  TransitScreen::transitConfig = numberSeven();
  cover->enter();
  EXPECT_EQ(exits, 1);
  driver().wait(0.2);
  EXPECT_TRUE(shows("7"));
  EXPECT_EQ(exits, 1);
}

TEST_F(TransitScreenTest, TakesAllTouchesUntilItHasLeft) {
  int touches = 0;
  const auto below = GlobalLayers::instance().screenHolder->addChild(
      engine::make<engine::Quad>(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT));
  below->touched.add([&touches](engine::TouchEvent&) { ++touches; });
  for (const bool plain : {true, false}) {
    if (!plain) TransitScreen::transitConfig = numberSeven();
    cover->enter();
    driver().tap({160, 300});
    driver().tap({20, 20});
    EXPECT_EQ(touches, 0);
    cover->exit();
    driver().wait(0.05);
  }
  driver().tap({160, 300});
  EXPECT_GT(touches, 0);
}

TEST_F(TransitScreenTest, OffersAWayOutWhenNothingHappensForLong) {
  int givenUp = 0;
  cover->givenUp.add([&givenUp] { ++givenUp; });
  const auto tap = [&] {
    driver().tap({160, 300});
    return std::exchange(givenUp, 0) > 0;
  };
  for (const bool plain : {true, false}) {
    if (!plain) TransitScreen::transitConfig = numberSeven();
    cover->enter();
    driver().wait(9);
    EXPECT_FALSE(tap()) << "impatience alone ends nothing";
    cover->setText("Downloading 40%");
    driver().wait(9);
    EXPECT_FALSE(tap()) << "something has happened";
    driver().wait(2);
    EXPECT_EQ(shows("CANCEL"), plain);
    EXPECT_TRUE(tap());
    cover->setText("Downloading 41%");
    EXPECT_FALSE(tap()) << "it goes on";
    cover->exit();
    driver().wait(11);
    EXPECT_FALSE(busy->isShowing());
  }
}

TEST_F(TransitScreenTest, FollowsTheSizeOfTheScreen) {
  cover->enter();
  resize(1136, 640);
  EXPECT_GE(cover->width(), Dimentions::GAME_WIDTH);
  cover->exit();
  driver().wait(0.05);
  TransitScreen::transitConfig = numberSeven();
  cover->enter();
  resize(640, 1136);
  EXPECT_FALSE(shows("7")) << "the ground alone";
  EXPECT_TRUE(cover->entered());
  Backgrounds::instance().loadBgTexture("BG_TILE_2");
  resize(1136, 640);  // before the next ground is there
  EXPECT_GE(cover->width(), Dimentions::GAME_WIDTH);
}

}  // namespace tarso
