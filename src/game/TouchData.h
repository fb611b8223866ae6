#pragma once

#include <memory>

#include "engine/display/Touch.h"
#include "engine/geometry/Point.h"

namespace tarso {

/// The finger that holds a piece.
struct TouchData {
  std::shared_ptr<engine::Touch> touch;
  engine::Point position;  ///< on the screen, when the piece last followed it
  engine::Point offset;    ///< from the finger to the piece, in board points
};

}  // namespace tarso
