/*
 * Shows the counters and the header's currency views in the gallery, with buttons that change what
 * they count. The buttons for coins, pieces and days without adverts call the shared stores and
 * not the views, so they act on the same balances as the rest of the program. addToBar() sets a
 * view into a strip like that of a header and keeps it at the right end when its width changes.
 */
#include "appearance/Colours.h"
#include "engine/display/Quad.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "persistance/StoreCoins.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "persistance/store/StoreNoAdDays.h"
#include "ui/CounterViewAds.h"
#include "ui/CounterViewCoins.h"
#include "ui/header/HeaderCurrencyViewCoinsAds.h"
#include "ui/header/HeaderCurrencyViewCrown.h"
#include "ui/header/HeaderCurrencyViewLevel.h"

namespace tarso {
namespace {

using engine::make;

constexpr double BAR_WIDTH = 290;
constexpr double BAR_HEIGHT = 43;

/// At the right end of a bar, as in a header.
template <class View>
std::shared_ptr<View> addToBar(GalleryPage& page, const char* caption,
                               const std::shared_ptr<View>& view,
                               engine::Colour colour = Colours::STRIP) {
  const auto bar = make<engine::Sprite>();
  bar->addChild(make<engine::Quad>(BAR_WIDTH, BAR_HEIGHT, colour));
  bar->addChild(view);
  view->setHeight(BAR_HEIGHT);
  // A view 90 wide stands at 290 - 90 = 200 and moves to 180 when it grows to 110. The pointer is
  // plain because the view's own signal holds this function, and a shared one would keep the view
  // alive for good.
  const auto place = [view = view.get()] { view->setX(BAR_WIDTH - view->getWidth()); };
  view->onResizedSignal.add(view.get(), place);
  // Called once by hand, as the signal tells of later changes and not of the width that the view
  // has now.
  place();
  page.startLine();
  page.add(caption, bar);
  return view;
}

CurrencyFlight fromBelow(double spread) {
  // The start is spread half as far in height as in width: 100 gives 100 by 50, and 0 lets all
  // start from one point.
  return {.from = engine::Point{120, 400}, .startSpreadX = spread, .startSpreadY = spread / 2};
}

const GalleryScene COUNTERS("Counters",
                            [](GalleryPage& page) {
                              // From nothing to five digits, to see how the counter takes short
                              // and long numbers.
                              for (const int coins : {0, 125, 99999}) {
                                const auto counter = page.add("coins", make<CounterViewCoins>());
                                counter->setText(std::to_string(coins));
                                // Asked for by hand after the text has been set, as the new number
                                // may need another width.
                                counter->onResize();
                              }
                              page.add("days without adverts", make<CounterViewAds>());
                              page.startLine();
                              page.offer("7 days more",
                                         [] { StoreNoAdDays::instance().addDays(7); });
                              page.offer("none", [] { StoreNoAdDays::instance().clearDays(); });
                            },
                            Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene COIN_FLIGHT(
    "Coins in the header",
    [](GalleryPage& page) {
      addToBar(page, "an older header", make<HeaderCurrencyViewCoinsAds>());
      // addToBar() returns the view and not the bar, so the bubble can be called up directly.
      addToBar(page, "the newest, with a bubble", make<HeaderCurrencyViewCoinsAds>())
          ->showTooltip("Get more coins");
      page.startLine();
      for (const int coins : {12, 60, 400}) {
        // The amount is copied into the action, which runs long after the loop.
        page.offer("earn " + std::to_string(coins),
                   [coins] { StoreCoins::instance().earnCoins(coins, false, fromBelow(100)); });
      }
      // Goes without a flight, unlike the earnings above.
      page.offer("spend 35", [] { StoreCoins::instance().spendCoins(35); });
    },
    Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

const GalleryScene LEVEL("Level and crown",
                         [](GalleryPage& page) {
                           const auto crown =
                               addToBar(page, "a challenge", make<HeaderCurrencyViewCrown>(),
                                        Colours::ROW_PAPER);
                           addToBar(page, "on light ground", make<HeaderCurrencyViewLevel>(true),
                                    Colours::ROW_PAPER);
                           addToBar(page, "level", make<HeaderCurrencyViewLevel>());
                           page.startLine();
                           for (const int pieces : {15, 60, 120}) {
                             page.offer("earn " + std::to_string(pieces), [pieces] {
                               // A spread of 0, so the pieces set out from a single point.
                               StoreGoldenPieces::instance().earnPieces(pieces, fromBelow(0));
                             });
                           }
                           // The plain pointer holds because the crown sits in a bar that was
                           // added to this page.
                           page.offer("win", [crown = crown.get()] { crown->makeCrown(true); });
                         },
                         Atlases::MAIN_MENU_ASSETS, {"MQ"});

}  // namespace
}  // namespace tarso
