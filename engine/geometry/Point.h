/*
 * A pair of coordinates that also serves as a vector, with sums, differences, scaling and length;
 * equality is exact, without any tolerance.
 */
#pragma once

#include <cmath>

namespace engine {

struct Point {
  double x = 0;
  double y = 0;

  bool operator==(const Point&) const = default;
  Point operator+(Point other) const { return {x + other.x, y + other.y}; }
  Point operator-(Point other) const { return {x - other.x, y - other.y}; }
  Point operator*(double factor) const { return {x * factor, y * factor}; }
  double length() const { return std::hypot(x, y); }
};

}  // namespace engine
