#pragma once

#include "screens/mainmenu/packmenu/PackMenuScreen.h"

namespace tarso {

/// The packs tab of the jigsaw edition. It has no header of its own: that of the main menu lies
/// above it.
class RootPacksScreen : public PackMenuScreen {
 public:
  using PackMenuScreen::PackMenuScreen;

 protected:
  void init() override;
  void initHeader() override {}
  double getBottomPadding() const override;
};

}  // namespace tarso
