#include <gtest/gtest.h>

#include "engine/display/Quad.h"
#include "resources/Backgrounds.h"
#include "screens/transit/BusyIndicator.h"
#include "tests/GameScreen.h"
#include "ui/GlobalLayers.h"

namespace tarso {

struct BusyIndicatorTest : GameScreen {
  BusyIndicatorTest() : GameScreen(PACKAGES "/package") {
    loadLibrary(Atlases::COMMON_ASSETS);
    Backgrounds::instance().loadMenuBgTexture();
    engine::Jobs::instance().finishAll();
    busy = engine::provide<BusyOverlay, BusyIndicator>();
    GlobalLayers& layers = GlobalLayers::instance();
    layers.addTo(stage());
    listen(*layers.screenHolder, touchesBelow);
  }

  void listen(engine::Sprite& layer, int& touches) {
    const auto area = layer.addChild(engine::make<engine::Quad>(320, 568));
    area->touched.add([&touches](engine::TouchEvent&) { ++touches; });
  }
  void tap() { driver().tap(engine::Point{100, 100}); }

  std::shared_ptr<BusyIndicator> busy;
  int touchesBelow = 0;
  int givenUp = 0;
};

TEST_F(BusyIndicatorTest, KeepsTouchesFromTheGameButNotFromDialogs) {
  for (const BusyLook& look : {BusyLook{}, BusyLook{.showBackground = false}}) {
    busy->show(look);
    tap();
    EXPECT_EQ(touchesBelow, 0);
    busy->hide();
  }
  busy->show();
  int touchesAbove = 0;
  listen(*GlobalLayers::instance().dialogHolder, touchesAbove);
  tap();
  EXPECT_GT(touchesAbove, 0);
}

TEST_F(BusyIndicatorTest, TellsEveryTouchToTheFirstWhoAskedForIt) {
  busy->show();
  busy->show({}, engine::Callback<>([this] { ++givenUp; }));
  busy->show({}, engine::Callback<>([] { FAIL(); }));
  tap();
  resize(1136, 640);
  tap();
  EXPECT_EQ(givenUp, 2);
  busy->hide();
  EXPECT_FALSE(busy->isShowing());
  busy->show();
  tap();
  EXPECT_EQ(givenUp, 2);
}

TEST_F(BusyIndicatorTest, HearsTouchesWhileAnAdvertHoldsTheGame) {
  busy->show({}, engine::Callback<>([this] {
               ++givenUp;
               busy->hide();
               engine::Application::instance().startStage();
             }));
  engine::Application::instance().stopStage();
  tap();
  driver().wait(0.05);
  EXPECT_EQ(givenUp, 1);
  EXPECT_EQ(touchesBelow, 0);
}

TEST_F(BusyIndicatorTest, HidesLaterOnlyWhenItShows) {
  busy->delayedHide();
  busy->show();
  driver().wait(1);
  EXPECT_TRUE(busy->isShowing());
  busy->delayedHide();
  driver().wait(0.4);
  EXPECT_TRUE(busy->isShowing());
  driver().wait(0.15);
  EXPECT_FALSE(busy->isShowing());
}

}  // namespace tarso
