#pragma once

#include <vector>

#include "tools/scenes/Chance.h"

namespace scenes {

struct Spot {
  double x, y, radius;
};

/// Places for things of every size: discs that fill the sheet to its edges without overlapping,
/// the largest first. More `tries` pack them closer.
std::vector<Spot> scatter(Chance& chance, double largest, double smallest, double tries = 7);

}  // namespace scenes
