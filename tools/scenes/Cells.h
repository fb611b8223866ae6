#pragma once

#include <vector>

#include "tools/scenes/Shapes.h"

namespace scenes {

using Polygon = std::vector<Point>;

/// The part of a polygon that is nearer to `own` than to `other`.
Polygon nearerHalf(const Polygon& polygon, Point own, Point other);

/// Parts the sheet so that every place goes to its nearest seed; one cell a seed, in their order.
std::vector<Polygon> cellsAround(const std::vector<Point>& seeds);

/// `count` seeds, scattered so that their cells are about equally large.
std::vector<Point> spreadSeeds(class Chance& chance, int count);

}  // namespace scenes
