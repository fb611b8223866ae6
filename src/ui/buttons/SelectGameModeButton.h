#pragma once

#include "ui/buttons/UIButtonBase.h"

namespace tarso {

/// One game mode, in the jigsaw edition's chooser: its icon, its name, and how far the player is.
class SelectGameModeButton : public UIButtonBase {
 public:
  using UIButtonBase::UIButtonBase;
};

}  // namespace tarso
