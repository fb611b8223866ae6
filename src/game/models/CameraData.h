#pragma once

#include <string>

#include "engine/geometry/Point.h"
#include "game/ScreenPadding.h"

namespace tarso {

/// Where the camera is to go: its zoom and the place of the board's origin on the screen.
struct CameraData {
  double targetScale = 1;
  double targetX = 0;
  double targetY = 0;
  engine::Point pointOnPlayArea;  ///< the centre of what is framed, in board points
  ScreenPadding screenPadding;    ///< kept clear by an eased zoom; left to the caller

  std::string toString() const { return "[CameraData] " + std::to_string(targetScale); }
};

}  // namespace tarso
