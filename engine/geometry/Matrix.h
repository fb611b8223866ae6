#pragma once

#include "engine/geometry/Point.h"
#include "engine/geometry/Rect.h"

namespace engine {

/// Where a point goes: x' = a x + c y + tx, y' = b x + d y + ty. With y downwards a positive
/// rotation is clockwise.
struct Matrix {
  double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  bool operator==(const Matrix&) const = default;

  Point map(Point point) const {
    return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
  }

  /// The smallest upright rectangle around the mapped one.
  Rect mapBounds(const Rect& rect) const;

  /// First this one, then `next`.
  Matrix then(const Matrix& next) const {
    return {next.a * a + next.c * b,
            next.b * a + next.d * b,
            next.a * c + next.c * d,
            next.b * c + next.d * d,
            next.a * tx + next.c * ty + next.tx,
            next.b * tx + next.d * ty + next.ty};
  }

  /// Whether it leaves no area of anything.
  bool isFlat() const { return a * d == b * c; }

  /// The way back; of a flat matrix, one that maps everything to (0, 0).
  Matrix inverted() const;

  /// Whether upright rectangles stay upright.
  bool keepsUpright() const { return b == 0 && c == 0; }

  /// How much lengths grow along the more stretched axis.
  double scale() const { return std::max(std::hypot(a, b), std::hypot(c, d)); }

  static Matrix scaling(double x, double y) { return {x, 0, 0, y, 0, 0}; }
  static Matrix translation(double x, double y) { return {1, 0, 0, 1, x, y}; }
  static Matrix rotation(double radians) {
    const double cosine = std::cos(radians), sine = std::sin(radians);
    return {cosine, sine, -sine, cosine, 0, 0};
  }
};

}  // namespace engine
