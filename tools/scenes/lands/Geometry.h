#pragma once

#include <string>

#include "tools/scenes/lands/Outlines.h"

namespace scenes {

struct Bounds {
  double left = 1e9, top = 1e9, right = -1e9, bottom = -1e9;

  void add(Point point);
  double width() const { return right - left; }
  double height() const { return bottom - top; }
  Point centre() const { return {(left + right) / 2, (top + bottom) / 2}; }
  bool meets(const Bounds& other, double within = 0) const;
};

Bounds boundsOf(const Line& line);
Bounds boundsOf(const Shape& shape);
double areaOf(const Line& ring);
double areaOf(const Shape& shape);  // of a shape whose rings don't overlap
bool isClockwise(const Line& ring);
/// Without islands that are small beside the rest: maps are centred on what is left.
Shape mainPartsOf(Shape land);
bool contains(const Shape& shape, Point point);
double distanceTo(const Shape& shape, Point point);  // to its nearest edge, from either side

/// The line without every point that it passes within `tolerance` anyway, as a blade would cut it.
Line simplify(const Line& line, double tolerance);

Shape grow(const Shape& shape, double times);  // about its middle
Shape moved(const Shape& shape, double x, double y);

/// As SVG path data; fill shapes with the rule "evenodd".
std::string path(const Shape& shape);

/// The place inside with the most room around it. With `enough` below 1, the lowest place that has
/// this part of it.
Point roomiest(const Shape& shape, double enough = 1);

}  // namespace scenes
