/*
 * Checks that the header's number follows the coins as they land and agrees with the store once
 * the flight ends. earn() gives the store coins with a point to fly from, shownBy() reads what the
 * header has counted so far, and flightsEnded adds up the end signals of every view from
 * addView(). The waits drive the animation, so they depend on its timing.
 */
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "persistance/StoreCoins.h"
#include "tests/ui/WidgetFixture.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"
#include "ui/header/HeaderCurrencyViewCoinsAds.h"

namespace tarso {

struct CoinFlightTest : WidgetFixture {
  std::shared_ptr<HeaderCurrencyViewCoinsAds> addView() {
    const auto view = stage().addChild(engine::make<HeaderCurrencyViewCoinsAds>());
    view->setPosition(200, 0);
    view->currencyAnimationFinishedSignal.add([this] { ++flightsEnded; });
    return view;
  }
  static void earn(int coins) {
    StoreCoins::instance().earnCoins(coins, false, {.from = engine::Point{50, 400}});
  }
  /// The number in the coins' box.
  static int shownBy(const HeaderCurrencyView& view) {
    // Relies on the order of children: the second is the counter, and its last child holds the
    // digits.
    const auto& counter = static_cast<engine::Sprite&>(*view.children()[1]);
    return std::stoi(counter.children().back()->shownText());
  }
  static int balance() { return StoreCoins::instance().getCoins(); }

  int flightsEnded = 0;
};

TEST_F(CoinFlightTest, EveryCoinIsCountedWhenItLands) {
  const auto view = addView();
  // seconds is when the flight should end: for 12 coins the checks fall at 0.9, 3.15 and 3.25 s.
  for (const auto& [coins, seconds] :
       {std::pair(12, 3.2), {100, 10.9}, {101, 3.0}, {301, 3.0}, {3000, 4.98}}) {
    SCOPED_TRACE(coins);
    flightsEnded = 0;
    const int before = balance();
    earn(coins);
    driver().wait(0.9);
    EXPECT_EQ(shownBy(*view), before);
    driver().wait(seconds - 0.95);
    EXPECT_GT(shownBy(*view), before);
    EXPECT_EQ(flightsEnded, 0);
    driver().wait(0.1);
    EXPECT_EQ(flightsEnded, 1);
    EXPECT_EQ(shownBy(*view), balance());
  }
}

TEST_F(CoinFlightTest, CoinsThatAreSpentMeanwhileDoNotComeBack) {
  const auto view = addView();
  const auto shop = UIFactory::createInvisButton();
  stage().addChild(shop->display())->setPosition(20, 300);
  shop->released.add([] { StoreCoins::instance().spendCoins(100); });
  earn(15);
  driver().wait(2);
  driver().tap({40, 310});
  // Watches from 2 s to 4 s after earning; a landing coin that ignored the 100 spent would lift
  // the number above the balance.
  for (int i = 0; i < 20; ++i) {
    EXPECT_LE(shownBy(*view), balance());
    view->refreshViewFromData();  // as a header does when it is laid out
    driver().wait(0.1);
  }
  driver().wait(2);
  EXPECT_EQ(flightsEnded, 1);
  EXPECT_EQ(shownBy(*view), balance());
}

TEST_F(CoinFlightTest, CoinsFlyToTheNewestHeaderAlone) {
  const auto screen = addView();
  const auto popup = addView();
  const int before = balance();
  earn(10);
  // No coins fly to the older header, so it shows the new balance at once.
  EXPECT_EQ(shownBy(*screen), before + 10);
  EXPECT_EQ(shownBy(*popup), before);
  popup->destroy();
  driver().wait(5);
  EXPECT_EQ(flightsEnded, 0);
  earn(10);
  // With the popup gone this view gets the flight, so the second ten are not counted yet.
  EXPECT_EQ(shownBy(*screen), before + 10);
  driver().wait(1);
  earn(10);
  driver().wait(5);
  EXPECT_EQ(flightsEnded, 1) << "flights that overlap end together";
  EXPECT_EQ(shownBy(*screen), before + 30);
}

}  // namespace tarso
