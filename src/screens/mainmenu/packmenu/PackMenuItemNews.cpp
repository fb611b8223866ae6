/*
 * Fills a row with fixed content and a badge. As there is no small line, the base class centres
 * the text in the low row and takes its size from here.
 */
#include "screens/mainmenu/packmenu/PackMenuItemNews.h"

#include "appconfig/menus/PackMenuTypes.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"

namespace tarso {

PackMenuItemNews::PackMenuItemNews()
    : PackMenuItem({.type = PackMenuTypes::NEWS,
                    .text2 = Lang::t("MENU_NEW_MESSAGE_RECIEVED"),
                    .icon = "NewsButton2"}) {}

void PackMenuItemNews::init() {
  PackMenuItem::init();
  showNotificationBadge(true);
}

double PackMenuItemNews::getMainTextSize() const { return Fonts::FONT_SIZE_SMALLER; }

}  // namespace tarso
