#pragma once

#include "engine/geometry/Rect.h"

namespace tarso {

/// Fitting by shape: only the proportion of `width` to `height` counts. Results are measured from
/// the top left corner of the bounds, wherever these lie.
struct RectUtils {
  /// The largest rectangle inside, centred.
  static engine::Rect getCenterWithinBounds(const engine::Rect& bounds, double width,
                                            double height);

  /// The smallest rectangle that covers the bounds; overhangs on both sides when centred, else to
  /// the right or below.
  static engine::Rect getFitOutsideBounds(const engine::Rect& bounds, double width, double height,
                                          bool centred = false);
};

}  // namespace tarso
