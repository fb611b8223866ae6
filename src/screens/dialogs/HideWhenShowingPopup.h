#pragma once

#include "engine/display/DisplayObject.h"
#include "ports/Dialogs.h"

namespace tarso {

/// Makes an object invisible while a popup shows, for what would shine through the ground of that.
inline void hideWhenShowingPopup(engine::DisplayObject& item) {
  Dialogs::instance().onShowPopup.add(&item, [&item] { item.setVisible(false); });
  Dialogs::instance().onHidePopup.add(&item, [&item] { item.setVisible(true); });
}

}  // namespace tarso
