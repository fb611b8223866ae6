#pragma once

#include <vector>

#include "tools/scenes/Chance.h"

namespace scenes {

struct Panel {
  double x, y, width, height;
};

/// How a panel is cut in two, across its longer side for the most part, and each half again.
struct Cuts {
  double largest;              // longer ones are cut on
  double smallest;             // no side becomes shorter
  double leastBias, mostBias;  // of the width against the height, where it is drawn which is longer
  double leastShare;           // of the first half; the other has as much at the least
};

/// Panels of many sizes that fill one without gaps.
std::vector<Panel> cutUp(Chance& chance, const Panel& whole, const Cuts& cuts);

}  // namespace scenes
