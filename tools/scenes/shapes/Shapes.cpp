#include "tools/scenes/shapes/Shapes.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>
#include <stdexcept>

namespace scenes {
namespace {

std::string at(Point p) { return digits(p.x) + " " + digits(p.y); }

/// The curve from b to c that passes smoothly on from a and to d.
std::string curve(Point a, Point b, Point c, Point d) {
  const Point first{b.x + (c.x - a.x) / 6, b.y + (c.y - a.y) / 6};
  const Point second{c.x - (d.x - b.x) / 6, c.y - (d.y - b.y) / 6};
  return "C" + at(first) + " " + at(second) + " " + at(c);
}

std::string smoothLine(const Line& points) {
  std::string path;
  for (std::size_t i = 0; i + 1 < points.size(); ++i) {
    const Point& before = points[i == 0 ? 0 : i - 1];
    const Point& after = points[i + 2 < points.size() ? i + 2 : i + 1];
    path += curve(before, points[i], points[i + 1], after);
  }
  return path;
}

}  // namespace

std::string digits(double value) {
  char text[32];
  const auto [end, error] = std::to_chars(text, std::end(text), value, std::chars_format::fixed, 2);
  if (error != std::errc() || !std::isfinite(value))
    throw std::invalid_argument("these numbers make no shape");
  std::string result(text, end);
  result.erase(result.find_last_not_of('0') + 1);
  if (result.back() == '.') result.pop_back();
  return result == "-0" ? "0" : result;
}

std::string box(double x, double y, double width, double height) {
  return "M" + at({x, y}) + "h" + digits(width) + "v" + digits(height) + "h" + digits(-width) + "Z";
}

std::string disc(double x, double y, double radius) { return oval(x, y, radius, radius); }

std::string oval(double x, double y, double radiusX, double radiusY) {
  const std::string arc = "a" + at({radiusX, radiusY}) + " 0 1 1 ";
  return "M" + at({x - radiusX, y}) + arc + digits(2 * radiusX) + " 0" + arc +
         digits(-2 * radiusX) + " 0Z";
}

std::string openPath(const Line& points) {
  std::string path;
  for (const Point& point : points) path += (path.empty() ? "M" : "L") + at(point);
  return path;
}

std::string polygon(const Line& points) { return openPath(points) + "Z"; }

std::string star(double x, double y, double outer, double inner, int points, double turn) {
  Line corners;
  for (int i = 0; i < 2 * points; ++i) {
    const double angle = (turn + 180.0 * i / points) * DEGREE;
    const double radius = i % 2 ? inner : outer;
    corners.push_back({x + radius * std::sin(angle), y - radius * std::cos(angle)});
  }
  return polygon(corners);
}

std::string arch(double x, double y, double width, double height) {
  const double radius = width / 2;
  return "M" + at({x, y + height}) + "V" + digits(y + radius) + "a" + at({radius, radius}) +
         " 0 0 1 " + digits(width) + " 0V" + digits(y + height) + "Z";
}

std::string vault(double x, double y, double width, double height) {
  const double corner = 0.3 * std::min(width, height);
  const std::string turn = " " + digits(corner), arc = "a" + at({corner, corner}) + " 0 0 1" + turn;
  return "M" + at({x, y + height}) + "V" + digits(y + corner) + arc + " " + digits(-corner) + "H" +
         digits(x + width - corner) + arc + turn + "V" + digits(y + height) + "Z";
}

std::string leaf(double x, double y, double length, double width, double turn) {
  const double sine = std::sin(turn * DEGREE), cosine = std::cos(turn * DEGREE);
  const auto place = [&](double across, double along) {
    return at({x + across * cosine + along * sine, y + across * sine - along * cosine});
  };
  return "M" + at({x, y}) + "Q" + place(-width, length / 2) + " " + place(0, length) + "Q" +
         place(width, length / 2) + " " + at({x, y}) + "Z";
}

std::string dome(double x, double y, double radiusX, double radiusY) {
  const double side = radiusY < 0 ? -radiusX : radiusX;
  return "M" + at({x - side, y}) + "a" + at({radiusX, std::abs(radiusY)}) + " 0 0 1 " +
         digits(2 * side) + " 0Z";
}

std::string waves(double x, double y, double right, double bottom, double length, double height) {
  std::string path = "M" + at({x, y});
  for (double from = x; from < right; from += length) {
    const std::string half = digits(length / 2) + " 0";
    path += "q" + at({length / 4, -height}) + " " + half + "t" + half;
  }
  return path + "V" + digits(bottom) + "H" + digits(x) + "Z";
}

std::string land(const Line& line, double bottom) {
  return "M" + at(line.front()) + smoothLine(line) + "V" + digits(bottom) + "H" +
         digits(line.front().x) + "Z";
}

std::string blob(const Line& points) {
  const std::size_t count = points.size();
  std::string path = "M" + at(points[0]);
  for (std::size_t i = 0; i < count; ++i) {
    path += curve(points[(i + count - 1) % count], points[i], points[(i + 1) % count],
                  points[(i + 2) % count]);
  }
  return path + "Z";
}

std::string ribbon(const Line& points, double width) { return limb(points, width, width); }

std::string limb(const Line& points, double width, double end) {
  std::vector<double> widths;
  for (std::size_t i = 0; i < points.size(); ++i)
    widths.push_back(width + (end - width) * double(i) / double(points.size() - 1));
  return limb(points, widths);
}

std::string limb(const Line& points, const std::vector<double>& widths) {
  Line left, right;
  for (std::size_t i = 0; i < points.size(); ++i) {
    const Point& before = points[i == 0 ? 0 : i - 1];
    const Point& after = points[i + 1 < points.size() ? i + 1 : i];
    const double dx = after.x - before.x, dy = after.y - before.y;
    const double reach = widths[i] / 2 / std::max(std::hypot(dx, dy), 1e-6);
    left.push_back({points[i].x + dy * reach, points[i].y - dx * reach});
    right.insert(right.begin(), {points[i].x - dy * reach, points[i].y + dx * reach});
  }
  return "M" + at(left[0]) + smoothLine(left) + "L" + at(right[0]) + smoothLine(right) + "Z";
}

}  // namespace scenes
