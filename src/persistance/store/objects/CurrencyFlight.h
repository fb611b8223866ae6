#pragma once

#include <optional>

#include "engine/geometry/Point.h"

namespace tarso {

/// How earned coins or pieces fly to the counter in the header.
struct CurrencyFlight {
  std::optional<engine::Point> from;  ///< on the stage; without it the counter just changes
  double startSpreadX = 0;            ///< they start somewhere in a box of this size around it
  double startSpreadY = 0;
  double delay = 0;          ///< seconds
  double forceStagger = -1;  ///< seconds between one and the next; -1 leaves it to the counter
};

}  // namespace tarso
