#pragma once

#include "engine/platform/KeyCodes.h"

namespace engine {

/// A key that went down or up. Every listener hears of it, in the order of their adding.
struct KeyEvent {
  unsigned code = 0;

  /// What the system does by itself: the back key leaves the application.
  void preventDefault() { defaultPrevented = true; }

  bool defaultPrevented = false;
};

}  // namespace engine
