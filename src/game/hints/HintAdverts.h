#pragma once

#include "engine/base/Listener.h"

namespace tarso {

/// The adverts that pay for a free hint, or for more time.
struct HintAdverts {
  /// Whether this device can have any. A desktop has none, so there nothing can cost one.
  static bool exist();
  static bool isAnyReady();
  /// Shows one and calls back when it closes; at once when there is none, or when the player is
  /// free of adverts. While it is on its way a touch ends the wait.
  static void showThen(const engine::Callback<>& grant);
};

}  // namespace tarso
