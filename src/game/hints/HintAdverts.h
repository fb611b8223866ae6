#pragma once

#include "engine/base/Listener.h"

namespace tarso {

/// The adverts that pay for a free hint, or for more time.
struct HintAdverts {
  /// Whether a player has to watch one: not who is free of adverts, and nobody on a device that can
  /// have none, such as a desktop.
  static bool areDue();
  static bool isAnyReady();
  /// Shows one and calls back when it closes; at once when there is none, or when the player is
  /// free of adverts. While it is on its way a touch ends the wait.
  static void showThen(const engine::Callback<>& grant);
};

}  // namespace tarso
