#pragma once

#include "engine/geometry/Point.h"

namespace engine {

/// A mouse has no second finger, but a wheel: what scrolls or spreads under fingers follows it too.
/// The object under the pointer hears of it, then those above it, until one has taken it.
struct WheelEvent {
  Point position;          ///< on the stage
  double turnsAcross = 0;  ///< notches to the right
  double turnsUp = 0;      ///< notches away from the player
  bool isTaken = false;
};

}  // namespace engine
