/*
 * Lists the row types used in menus, with sample texts, icons and rewards. Most rows are only for
 * looking at, but the sound row toggles its tick and the free coins row really collects. Those two
 * are changed from their own triggered signals, through raw pointers to the row.
 */
#include "appearance/Colours.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "locaisation/Lang.h"
#include "models/economy/SoftCurrency.h"
#include "ui/scroller/FooterScrollerButton.h"
#include "ui/scroller/FreeCoinsButton.h"
#include "ui/scroller/HeaderScrollerButton.h"
#include "ui/scroller/IAPAdsScrollerButton.h"
#include "ui/scroller/MenuLabel.h"
#include "ui/scroller/SettingsScrollerButton.h"

namespace tarso {
namespace {

using engine::make;

const GalleryScene SETTINGS_ROWS("Rows: settings and links", [](GalleryPage& page) {
  const std::string font = Lang::instance().getFont();
  page.add("", make<MenuLabel>("A heading"));
  const auto sound =
      page.add("", make<SettingsScrollerButton>("Sound", "", font, "IconSound", true));
  // Passes the opposite of the present tick, so repeated taps switch it on and off. The signal
  // belongs to the row, and a shared pointer captured here would make the row keep itself alive.
  sound->triggered.add([row = sound.get()] { row->showTick(!row->ticked); });
  page.add("", make<SettingsScrollerButton>("About", "", font, "IconAbout"));
  page.add("", make<SettingsScrollerButton>("Support", "", font))->setViewSelected();
  page.add("", make<FooterScrollerButton>("Privacy policy", 295));
  // Set just before the footer with white text, which would be hard to read on a light ground.
  page.setGround(Colours::STRIP);
  page.add("", make<FooterScrollerButton>("Terms of use", 295, Colours::WHITE));
});

const GalleryScene COIN_ROWS(
    "Rows: coins",
    [](GalleryPage& page) {
      page.add("", make<HeaderScrollerButton>("Free coins!", "BoxPurple", Colours::WHITE));
      const auto free = page.add("", make<FreeCoinsButton>());
      free->triggered.add([row = free.get()] {
        // Taps before the coins are due do nothing.
        if (!row->readyToCollect()) return;
        // The point is given in the row's own coordinates and converted to global ones, so it
        // follows the row wherever the page has placed or scrolled it.
        SoftCurrency::instance().collectFreeCoins(30, row->toGlobal({37.5, 30}));
        // Runs after collecting, so that the row can show the new state and not the one before the
        // tap.
        row->refresh();
      });
      page.add("", make<IAPScrollerButton>(IAPScrollerButton::Offer{
                       .label1 = "Newsletter", .reward = 50, .iconName = "IconCoin_micro"}));
      page.add("", make<IAPScrollerButton>(IAPScrollerButton::Offer{.label1 = "Double",
                                                                    .label2 = "Watch a video",
                                                                    .reward = 60,
                                                                    .iconName = "IconCoin_micro",
                                                                    .small = true,
                                                                    .useVideoIcon = true}));
      page.add("", make<HeaderScrollerButton>("Go ad free!", "BoxBlue", Colours::WHITE));
      // Here reward carries the number of days, matching the label, while the price of 700 travels
      // separately in coinCost.
      page.add("",
               make<IAPAdsScrollerButton>(IAPScrollerButton::Offer{
                   .label1 = "7 days", .reward = 7, .iconName = "IconCalendar", .coinCost = 700}));
    },
    Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

}  // namespace
}  // namespace tarso
