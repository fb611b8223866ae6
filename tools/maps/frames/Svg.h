#pragma once

#include <string>

#include "tools/scenes/shapes/Shapes.h"

// Elements of an SVG.
namespace maps {

using scenes::Point;

std::string fill(const std::string& path, const std::string& colour, double alpha = 1);
std::string stroke(const std::string& path, const std::string& colour, double width);
std::string placed(const std::string& elements, Point at);
/// Shows the elements only inside the path. `name` must not be used twice in a picture.
std::string within(const std::string& path, const std::string& name, const std::string& elements);

std::string picture(double width, double height, const std::string& elements);
std::string picture(double width, double height, Point origin, const std::string& elements);

}  // namespace maps
