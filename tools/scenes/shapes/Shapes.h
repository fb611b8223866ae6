#pragma once

#include <numbers>
#include <string>
#include <vector>

// Outlines as SVG path data, in points with y downwards. All run clockwise, so paths may be joined
// with + and overlap.
namespace scenes {

struct Point {
  double x, y;
};
using Line = std::vector<Point>;

constexpr double DEGREE = std::numbers::pi / 180;

/// As short as 2 digits after the point allow. Throws std::invalid_argument for what came of a
/// division by 0.
std::string digits(double value);

std::string box(double x, double y, double width, double height);
std::string disc(double x, double y, double radius);
std::string oval(double x, double y, double radiusX, double radiusY);
std::string openPath(const Line& points);
std::string polygon(const Line& points);
std::string star(double x, double y, double outer, double inner, int points, double turn = 0);
/// A box with a round top.
std::string arch(double x, double y, double width, double height);
/// A box with round upper corners.
std::string vault(double x, double y, double width, double height);
/// A leaf from (x, y) to its point, `turn` in degrees clockwise from up.
std::string leaf(double x, double y, double length, double width, double turn);
/// The half disc above the line through (x, y), or below it if `radiusY` is negative.
std::string dome(double x, double y, double radiusX, double radiusY);
/// Everything below a wavy line.
std::string waves(double x, double y, double right, double bottom, double length, double height);
/// Everything between a smooth line, which runs to the right, and `bottom`.
std::string land(const Line& line, double bottom);
/// A smooth closed outline through the points.
std::string blob(const Line& points);
/// A strip along the points, which are joined by smooth curves.
std::string ribbon(const Line& points, double width);
/// A strip that grows evenly from one width to the other: a leg, a tail, a horn.
std::string limb(const Line& points, double width, double end);
/// A strip that is another width at each point.
std::string limb(const Line& points, const std::vector<double>& widths);

}  // namespace scenes
