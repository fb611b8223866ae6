#pragma once

#include <string>
#include <vector>

#include "engine/geometry/Point.h"

namespace tarso {

/// Where the regions of the world lie on the map of the globe, by their codes in small or capital
/// letters.
struct Regions {
  /// Fractions of the map's width and height. What lies far in the east is counted from the left
  /// edge, below 0: there the map that repeats beside it is in view on both sides. A region that
  /// isn't known lies in the middle of the Atlantic.
  static engine::Point getPoint(const std::string& regionCode);

  /// Of all of them, in capitals.
  static std::vector<std::string> codes();
};

}  // namespace tarso
