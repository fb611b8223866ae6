#pragma once

#include "screens/mainmenu/packmenu/PackMenuItem.h"

namespace tarso {

/// The puzzle of today, with a badge until the player has begun it.
class PackMenuItemShuffle : public PackMenuItem {
 public:
  PackMenuItemShuffle();

  bool isCompleted() const { return content().completed; }

 protected:
  void init() override;
};

}  // namespace tarso
