/*
 * Shows the coins header with its tooltip and taps the bubble at four points. Each tap has to open
 * the currency screen through the Dialogs port and tell storeOpenedSignal as well, and none may
 * fall through to what lies underneath.
 */
#include "engine/display/Quad.h"
#include "game/tutorial/UpsellTooltip.h"
#include "ports/Dialogs.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/header/HeaderCurrencyViewCoinsAds.h"

namespace tarso {

struct UpsellTooltipTest : WidgetFixture {
  struct Popups : Dialogs {
    void showGetCurrencyScreen() override { ++opened; }
    int opened = 0;
  };
};

TEST_F(UpsellTooltipTest, ATapAnywhereOnTheBubbleOpensTheCoinsScreen) {
  const auto popups = engine::provide<Dialogs, Popups>();
  int touchedBelow = 0, told = 0;
  // Added before the header, so it lies below it. It holds all four tap points and counts each
  // touch that the bubble lets through.
  stage().addChild(engine::make<engine::Quad>(320, 568))->touched.add([&] { ++touchedBelow; });
  const auto view = stage().addChild(engine::make<HeaderCurrencyViewCoinsAds>());
  view->storeOpenedSignal.add([&] { ++told; });
  view->setX(320 - view->getWidth());
  view->setHeight(43);
  view->showTooltip("Get more coins");
  driver().wait(0.4);
  for (const engine::Point point : {engine::Point{202, 40}, {318, 40}, {202, 84}, {260, 60}}) {
    driver().tap(point);
  }
  EXPECT_EQ(popups->opened, 4);
  EXPECT_EQ(told, 4);
  EXPECT_EQ(touchedBelow, 0);
}

}  // namespace tarso
