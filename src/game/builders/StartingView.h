#pragma once

#include "game/models/CellRect.h"

namespace tarso {

/// A phone's screen without its header, in points. When a puzzle begins, all its pieces are shown
/// on it with some air around them: the less room they take, the larger they are.
struct StartingView {
  double width = 0;
  double height = 0;

  static const StartingView UPRIGHT;
  static const StartingView LANDSCAPE;

  /// How many points a cell measures then.
  double cellSide(const CellRect& pieces) const;
};

}  // namespace tarso
