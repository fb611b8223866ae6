#pragma once

#include <string>

#include "tools/assets/pictures/Drawing.h"

namespace assets {

/// The grounds under the play area, made from the pattern of a few cells. Every cell has whole
/// pixels, so that all marks are alike.
struct BoardGround {
  enum class Shape { board, largeBoard, tile };

  static Shape shapeOf(const std::string& name);

  /// The picture for a resolution level. A tile repeats its first pixels at the right and bottom,
  /// which the game cuts off.
  static Pixels render(const Drawing& pattern, Shape shape, int level);
};

}  // namespace assets
