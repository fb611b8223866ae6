#pragma once

#include <string>
#include <vector>

// Outlines as SVG path data, in points with y downwards. All run clockwise, so paths may be joined
// with + and overlap.
namespace scenes {

struct Point {
  double x, y;
};

std::string digits(double value);  // as short as 2 digits after the point allow

std::string box(double x, double y, double width, double height);
std::string disc(double x, double y, double radius);
std::string oval(double x, double y, double radiusX, double radiusY);
std::string polygon(const std::vector<Point>& points);
std::string star(double x, double y, double outer, double inner, int points, double turn = 0);
/// A box with a round top.
std::string arch(double x, double y, double width, double height);
/// A leaf from (x, y) to its point, `turn` in degrees clockwise from up.
std::string leaf(double x, double y, double length, double width, double turn);
/// The half disc above the line through (x, y), or below it if `radiusY` is negative.
std::string dome(double x, double y, double radiusX, double radiusY);
/// Everything below a wavy line.
std::string waves(double x, double y, double right, double bottom, double length, double height);
/// A smooth closed outline through the points.
std::string blob(const std::vector<Point>& points);
/// A strip along the points, which are joined by smooth curves.
std::string ribbon(const std::vector<Point>& points, double width);

}  // namespace scenes
