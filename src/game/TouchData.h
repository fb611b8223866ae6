#pragma once

#include <memory>

#include "engine/display/Touch.h"
#include "engine/geometry/Point.h"
#include "game/views/PieceView.h"

namespace tarso {

/// A piece and the finger that holds it.
struct TouchData {
  std::shared_ptr<engine::Touch> touch;
  std::shared_ptr<PieceView> pieceView;
  engine::Point offset;  ///< from the finger to the piece, in board points
};

}  // namespace tarso
