#include "screens/mainmenu/packmenu/RootPacksScreen.h"

#include "appearance/Dimentions.h"
#include "external/Tracking.h"
#include "screens/mainmenu/MainMenuTabs.h"

namespace tarso {

void RootPacksScreen::init() {
  PackMenuScreen::init();
  Tracking::instance().logScreenView("s_pack_root");
}

/// What the tabs cover.
double RootPacksScreen::getBottomPadding() const {
  const double tabs = Dimentions::isShortLandscape() ? 0 : MainMenuTabs::getHeight();
  return PackMenuScreen::getBottomPadding() + tabs;
}

}  // namespace tarso
