#pragma once

#include <string>

#include "tools/scenes/shapes/Shapes.h"

namespace maps {

using scenes::Point;

/// A small sign of the land, about 10 points high and 11 wide, tone on tone with the paper it is
/// printed on. Known are field, tree, fir, palm, house, tower, mountain, lake, dune and ice; throws
/// std::invalid_argument for another word.
std::string drawSign(const std::string& kind, Point middle, const std::string& paper);

/// A little boat under sail, 22 points wide, with the shade that it throws.
std::string drawBoat(Point middle, const std::string& sail, double scale = 1);

}  // namespace maps
