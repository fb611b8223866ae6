#include "tools/scenes/lands/Geometry.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "tools/scenes/shapes/Lines.h"

namespace scenes {
namespace {

double distanceToPart(Point from, Point to, Point point) {
  const double dx = to.x - from.x, dy = to.y - from.y, length = dx * dx + dy * dy;
  const double along =
      length > 0
          ? std::clamp(((point.x - from.x) * dx + (point.y - from.y) * dy) / length, 0.0, 1.0)
          : 0;
  return std::hypot(point.x - from.x - along * dx, point.y - from.y - along * dy);
}

/// Above 0 if it runs clockwise.
double signedAreaOf(const Line& ring) {
  double sum = 0;
  for (std::size_t i = 0, before = ring.size() - 1; i < ring.size(); before = i++)
    sum += ring[before].x * ring[i].y - ring[i].x * ring[before].y;
  return sum / 2;
}

}  // namespace

void Bounds::add(Point point) {
  left = std::min(left, point.x);
  top = std::min(top, point.y);
  right = std::max(right, point.x);
  bottom = std::max(bottom, point.y);
}

bool Bounds::meets(const Bounds& other, double within) const {
  return left < other.right + within && other.left < right + within &&
         top < other.bottom + within && other.top < bottom + within;
}

Bounds boundsOf(const Line& line) { return boundsOf(Shape{line}); }

Bounds boundsOf(const Shape& shape) {
  Bounds bounds;
  for (const Line& ring : shape) {
    for (const Point& point : ring) bounds.add(point);
  }
  return bounds;
}

double areaOf(const Line& ring) { return std::abs(signedAreaOf(ring)); }

double areaOf(const Shape& shape) {
  double sum = 0;
  for (const Line& ring : shape) sum += areaOf(ring);
  return sum;
}

bool isClockwise(const Line& ring) { return signedAreaOf(ring) > 0; }

Shape mainPartsOf(Shape land) {
  constexpr double OF_LARGEST = 0.02;
  double largest = 0;
  for (const Line& ring : land) largest = std::max(largest, areaOf(ring));
  std::erase_if(land, [&](const Line& ring) { return areaOf(ring) < largest * OF_LARGEST; });
  return land;
}

bool contains(const Shape& shape, Point point) {
  bool inside = false;
  for (const Line& ring : shape) inside ^= isWithin(ring, point);
  return inside;
}

double distanceTo(const Shape& shape, Point point) {
  double nearest = 1e9;
  for (const Line& ring : shape) {
    for (std::size_t i = 0, before = ring.size() - 1; i < ring.size(); before = i++)
      nearest = std::min(nearest, distanceToPart(ring[before], ring[i], point));
  }
  return nearest;
}

Line simplify(const Line& line, double tolerance) {
  if (line.size() < 3) return line;
  std::vector<bool> keep(line.size());
  keep.front() = keep.back() = true;
  std::vector<std::pair<std::size_t, std::size_t>> open = {{0, line.size() - 1}};
  while (!open.empty()) {
    const auto [first, last] = open.back();
    open.pop_back();
    double farthest = tolerance;
    std::size_t corner = 0;
    for (std::size_t i = first + 1; i < last; ++i) {
      const double distance = distanceToPart(line[first], line[last], line[i]);
      if (distance > farthest) {
        farthest = distance;
        corner = i;
      }
    }
    if (corner == 0) continue;
    keep[corner] = true;
    open.push_back({first, corner});
    open.push_back({corner, last});
  }
  Line result;
  for (std::size_t i = 0; i < line.size(); ++i) {
    if (keep[i]) result.push_back(line[i]);
  }
  return result;
}

Shape grow(const Shape& shape, double times) {
  const Point middle = boundsOf(shape).centre();
  Shape result = shape;
  for (Line& ring : result) {
    for (Point& point : ring)
      point = {middle.x + (point.x - middle.x) * times, middle.y + (point.y - middle.y) * times};
  }
  return result;
}

Shape moved(const Shape& shape, double x, double y) {
  Shape result = shape;
  for (Line& ring : result) {
    for (Point& point : ring) point = {point.x + x, point.y + y};
  }
  return result;
}

std::string path(const Shape& shape) {
  std::string result;
  for (const Line& ring : shape) result += polygon(ring);
  return result;
}

Point roomiest(const Shape& shape, double enough) {
  constexpr int STEPS = 48;
  const Bounds bounds = boundsOf(shape);
  std::vector<std::pair<Point, double>> places;
  double most = 0;
  for (int row = 1; row < STEPS; ++row) {
    for (int column = 1; column < STEPS; ++column) {
      const Point place{bounds.left + bounds.width() * column / STEPS,
                        bounds.top + bounds.height() * row / STEPS};
      if (!contains(shape, place)) continue;
      places.push_back({place, distanceTo(shape, place)});
      most = std::max(most, places.back().second);
    }
  }
  Point best = bounds.centre();
  for (const auto& [place, room] : places) {
    if (room >= most * enough) best = place;  // the last of them is the lowest
  }
  return best;
}

}  // namespace scenes
