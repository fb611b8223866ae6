#pragma once

#include <vector>

#include "tools/scenes/shapes/Shapes.h"

namespace scenes {

/// Parts the sheet so that every place goes to its nearest seed; one cell a seed, in their order.
std::vector<Line> cellsAround(const Line& seeds);

/// `count` seeds, scattered so that their cells are about equally large.
Line spreadSeeds(class Chance& chance, int count);

}  // namespace scenes
