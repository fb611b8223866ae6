#pragma once

#include <algorithm>

#include "engine/geometry/Point.h"

namespace engine {

struct Rect {
  double x = 0;
  double y = 0;
  double width = 0;
  double height = 0;

  bool operator==(const Rect&) const = default;

  double left() const { return x; }
  double top() const { return y; }
  double right() const { return x + width; }
  double bottom() const { return y + height; }
  Point centre() const { return {x + width / 2, y + height / 2}; }
  bool isEmpty() const { return width <= 0 || height <= 0; }

  /// The left and top edges belong to the rectangle, the right and bottom ones don't.
  bool contains(Point point) const {
    return point.x >= x && point.y >= y && point.x < right() && point.y < bottom();
  }

  Rect grownBy(double margin) const {
    return {x - margin, y - margin, width + 2 * margin, height + 2 * margin};
  }

  static Rect fromEdges(double left, double top, double right, double bottom) {
    return {left, top, right - left, bottom - top};
  }

  /// The smallest rectangle around both, also when one has no area.
  Rect unitedWith(const Rect& other) const {
    return fromEdges(std::min(x, other.x), std::min(y, other.y), std::max(right(), other.right()),
                     std::max(bottom(), other.bottom()));
  }

  /// What both share; without a common area the result is empty.
  Rect cutWith(const Rect& other) const {
    const double l = std::max(x, other.x), t = std::max(y, other.y);
    const double r = std::min(right(), other.right()), b = std::min(bottom(), other.bottom());
    return r > l && b > t ? fromEdges(l, t, r, b) : Rect{l, t, 0, 0};
  }
};

}  // namespace engine
