#include "appconfig/menus/MainMenu.h"

#include "appconfig/Edition.h"
#include "appconfig/URLs.h"
#include "appconfig/menus/MainMenu_KT.h"
#include "appconfig/menus/MainMenu_LQX.h"
#include "appconfig/menus/MainMenu_MQ.h"
#include "appconfig/menus/PackMenuTypes.h"
#include "appearance/BackgroundNames.h"
#include "engine/base/Services.h"

namespace tarso {

MainMenu& MainMenu::instance() {
  return engine::service<MainMenu>(
      &constructByEdition<MainMenu, MainMenu_KT, MainMenu_LQX, MainMenu_MQ>);
}

std::string MainMenu::getPackIconAtlasReference(const std::string&, int index) const {
  const int icons = BackgroundNames::getNumBgs();  // each has an icon to match
  if (index < 0 || icons == 0) return {};
  return "PackIcon_" + std::to_string(index % icons + 1);
}

MenuEntry MainMenu::linkTo(const std::string& app, const std::string& type) {
  MenuEntry entry;
  entry.type = type;
  entry.linkIos = URLs::storePage(app, "ios");
  entry.linkDroid = URLs::storePage(app, "droid");
  entry.linkAmazon = URLs::storePage(app, "amazon");
  return entry;
}

MenuEntry MainMenu::getCrossPromoData() const {
  MenuEntry entry = linkTo("kt", PackMenuTypes::CROSS_PROMO_APP);
  entry.text1 = "PLAY THE SPIN-OFF";
  entry.text2 = "TARSO VORMI";
  entry.icon = "Icon_CrossPromo";
  return entry;
}

MenuEntry MainMenu::getCrossPromoMqData() const {
  MenuEntry entry = linkTo("mq", PackMenuTypes::CROSS_PROMO_APP_MQ);
  entry.text1 = "A NEW TYPE OF JIGSAW";
  entry.text2 = "PLAY TARSO JIGSAW";
  entry.icon = "Icon_CrossPromo2";
  return entry;
}

MenuEntry MainMenu::getCrossPromoZrData() const {
  MenuEntry entry;
  entry.type = PackMenuTypes::CROSS_PROMO_APP_ZR;
  entry.text1 = "FROM THE CREATORS OF TARSO";
  entry.text2 = "PLAY ZORVANE";
  entry.icon = "Icon_CrossPromo3";
  entry.linkIos = URLs::storePage("zorvane", "ios");
  return entry;
}

}  // namespace tarso
