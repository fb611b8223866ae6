#pragma once

#include "screens/mainmenu/packmenu/PackMenuItem.h"

namespace tarso {

/// A low row that tells of unread news.
class PackMenuItemNews : public PackMenuItem {
 public:
  PackMenuItemNews();

  double getHeight() const override { return 35; }

 protected:
  void init() override;
  void placeIcon(engine::DisplayObject& icon) const override { icon.setPosition(18, -2); }
  double getMainTextSize() const override;
};

}  // namespace tarso
