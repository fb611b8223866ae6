/*
 * Takes the free coins row through waiting, ready and collected. The clock is set to the exact
 * collection time, and the row has to notice on its own while on the stage.
 */
#include "engine/base/Time.h"
#include "models/economy/SoftCurrency.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/scroller/FreeCoinsButton.h"

namespace tarso {

using FreeCoinsButtonTest = WidgetFixture;

TEST_F(FreeCoinsButtonTest, IsReadyAMomentAfterItsTimeUntilTheCoinsAreCollected) {
  const auto row = engine::make<FreeCoinsButton>();
  row->refresh();
  stage().addChild(row);
  EXPECT_FALSE(row->readyToCollect());
  engine::Time::instance().set(SoftCurrency::instance().getDateForNextFreeCoinCollection());
  // Even a refresh at the exact time does not make it ready; that follows within the next half
  // second.
  row->refresh();
  EXPECT_FALSE(row->readyToCollect());
  driver().wait(0.5);
  EXPECT_TRUE(row->readyToCollect()) << "it looks by itself";
  EXPECT_NE(driver().find("COLLECT"), nullptr);
  EXPECT_NE(driver().find("NotificationLarge"), nullptr);

  SoftCurrency::instance().collectFreeCoins(30);
  row->refresh();
  EXPECT_FALSE(row->readyToCollect());
  // The state changes with refresh(), while the label and badge are given time to go.
  driver().wait(0.5);
  EXPECT_EQ(driver().find("COLLECT"), nullptr);
  EXPECT_EQ(driver().find("NotificationLarge"), nullptr);
}

}  // namespace tarso
