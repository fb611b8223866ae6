/*
 * Shows rows of the menus one by one, and the whole main menu as a scene of its own. The rows are
 * built from made-up packs and contents; the main menu loads the pack list instead. Choices in
 * that menu open nothing: they are only reported on the page, except the settings, which close it.
 */
#include "engine/motion/AnimationClock.h"
#include "gallery/GalleryPage.h"
#include "gallery/GalleryScene.h"
#include "models/packs/PackDataManager.h"
#include "screens/mainmenu/MainMenuScreen.h"
#include "screens/mainmenu/MenuSignalTypes.h"
#include "screens/mainmenu/packmenu/PackMenuItemCollection.h"
#include "screens/mainmenu/packmenu/PackMenuItemNews.h"
#include "screens/mainmenu/packmenu/PackMenuItemPack.h"
#include "screens/mainmenu/packmenu/PackMenuItemShuffle.h"

namespace tarso {
namespace {

using engine::make;

const GalleryScene MENU_ROWS(
    "Rows: menus",
    [](GalleryPage& page) {
      page.add("", make<PackMenuItemNews>());
      page.add("", make<PackMenuItemShuffle>());
      // The argument named solved ends up as the pack's price in coins: 100 for the locked row, 0
      // for the free one.
      const auto add = [&](const char* id, int solved, PackMenuItem::Content content = {}) {
        const auto pack = std::make_shared<PackData>(0, id);
        pack->totalPuzzles = 30;
        pack->unlockableWithCoins = true;
        pack->coinCost = solved;
        page.add("", PackMenuItemPack::getPackMenuItemPack(pack, std::move(content)));
      };
      add("locked", 100, {.text1 = "THEMED PACK", .text2 = "LOCKED"});
      add("free", 0, {.text2 = "FREE", .featureType = PackMenuItem::FEATURE_NEXT});
      const auto row = page.add(
          "", make<PackMenuItem>(PackMenuItem::Content{.text1 = "A SMALL LINE ABOVE IT",
                                                       .text2 = "A LINE THAT IS MUCH TOO LONG",
                                                       .icon = "Icon_Mail",
                                                       .featureType = PackMenuItem::FEATURE_RECENT,
                                                       .inProgress = true}));
      page.add("", make<PackMenuItemCollection>(
                       MenuEntry{.text2 = "GUEST DESIGNER PACKS", .collectionId = "none"}));
      // The raw pointer is enough, since the page holds both the row and this button.
      page.offer("SHINE", [row = row.get()] { row->redrawAndShine(); });
    },
    Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

/// Over everything; the button for the settings leads back.
void showMainMenu(GalleryPage& page) {
  PackDataManager::instance().loadPackList();
  const auto menu = page.cover(MainMenuScreen::instantiate());
  menu->signalDispatcher->signal.add(&page, [&page](const std::string& choice, const std::any&) {
    // Returns at once, because this dispatch makes the gallery destroy the page, and the menu with
    // it.
    if (choice == MenuSignalTypes::SELECT_SETTINGS) return page.closed.dispatch();
    page.say(choice);
  });
}

const GalleryScene MAIN_MENU("Screen: menus",
                             [](GalleryPage& page) {
                               // The delay of zero lets the page finish building first, so the
                               // menu is added last and covers the header too.
                               engine::delay(0, &page, [&page] { showMainMenu(page); });
                             },
                             Atlases::MAIN_MENU_ASSETS, {"KT", "LQX"});

}  // namespace
}  // namespace tarso
