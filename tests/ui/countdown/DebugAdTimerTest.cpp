#include "models/economy/VideoAdsModel.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/GlobalLayers.h"
#include "ui/countdown/DebugAdTimer.h"

namespace tarso {

using DebugAdTimerTest = WidgetFixture;

TEST_F(DebugAdTimerTest, CountsFromTheLastAdvertAboveEverythingElse) {
  GlobalLayers::instance().addTo(stage());
  DebugAdTimer::show();
  EXPECT_NE(driver().find("READY"), nullptr);
  VideoAdsModel::instance().resetInterstitialTimer();
  driver().wait(5.1);
  EXPECT_EQ(driver().find("READY"), nullptr);
  EXPECT_NE(driver().find("4m"), nullptr);
  EXPECT_NE(driver().find("54s"), nullptr);
  driver().wait(295);
  EXPECT_NE(driver().find("READY"), nullptr);

  const std::size_t shown = stage().children().size();
  const auto other = stage().addChild(engine::make<engine::Sprite>());
  resize(1136, 640);
  DebugAdTimer::show();
  EXPECT_EQ(stage().children().size(), shown + 1);
  const DebugAdTimer& timer = DebugAdTimer::instance();
  EXPECT_EQ(stage().children().back().get(), &timer);
  EXPECT_EQ(timer.x() + DebugAdTimer::getWidth(), Dimentions::GAME_WIDTH);
  EXPECT_EQ(timer.y() + DebugAdTimer::getHeight(), Dimentions::GAME_HEIGHT);
}

}  // namespace tarso
