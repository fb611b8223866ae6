#pragma once

namespace tarso {

/// How far something covers the screen from each side, in screen points.
struct ScreenPadding {
  double top = 0;
  double right = 0;
  double bottom = 0;
  double left = 0;

  bool operator==(const ScreenPadding&) const = default;
};

}  // namespace tarso
