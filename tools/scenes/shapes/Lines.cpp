#include "tools/scenes/shapes/Lines.h"

#include <algorithm>
#include <cmath>

namespace scenes {
namespace {

/// Along one axis to a place, and then how far it is along the other.
double follow(const Line& line, double Point::*along, double place, double Point::*across) {
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    const Point a = line[i], b = line[i + 1];
    if (place > b.*along) continue;
    const double part = (place - a.*along) / std::max(1e-6, b.*along - a.*along);
    return std::lerp(a.*across, b.*across, std::clamp(part, 0.0, 1.0));
  }
  return line.back().*across;
}

}  // namespace

Line smooth(const Line& line) {
  constexpr int PIECES = 10;
  Line result;
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    const Point a = line[i == 0 ? 0 : i - 1], b = line[i], c = line[i + 1],
                d = line[std::min(i + 2, line.size() - 1)];
    for (int j = 0; j < PIECES; ++j) {
      const double t = double(j) / PIECES;
      const auto at = [&](double p, double q, double r, double s) {
        return q + 0.5 * t * (r - p + t * (2 * p - 5 * q + 4 * r - s + t * (3 * (q - r) + s - p)));
      };
      result.push_back({at(a.x, b.x, c.x, d.x), at(a.y, b.y, c.y, d.y)});
    }
  }
  result.push_back(line.back());
  return result;
}

Line evenly(const Line& line, double distance) {
  distance = std::max(distance, 1.0);
  Line places{line[0]};
  double gone = 0;  // since the last place
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    const Point a = line[i], b = line[i + 1];
    const double length = std::hypot(b.x - a.x, b.y - a.y);
    for (double at = distance - gone; at <= length; at += distance)
      places.push_back({std::lerp(a.x, b.x, at / length), std::lerp(a.y, b.y, at / length)});
    gone = std::fmod(gone + length, distance);
  }
  return places;
}

Line downTo(Line line, double bottom) {
  line.insert(line.end(), {{line.back().x, bottom}, {line.front().x, bottom}});
  return line;
}

double heightAt(const Line& line, double x) { return follow(line, &Point::x, x, &Point::y); }

double reachAt(const Line& line, double y) { return follow(line, &Point::y, y, &Point::x); }

bool isWithin(const Line& corners, Point place) {
  bool inside = false;
  for (std::size_t i = 0; i < corners.size(); ++i) {
    const Point a = corners[i], b = corners[(i + 1) % corners.size()];
    if ((a.y > place.y) != (b.y > place.y) &&
        place.x < (b.x - a.x) * (place.y - a.y) / (b.y - a.y) + a.x)
      inside = !inside;
  }
  return inside;
}

}  // namespace scenes
