#pragma once

#include <vector>

#include "tools/scenes/Chance.h"
#include "tools/scenes/lands/Geometry.h"

namespace scenes {

/// Pieces about this large that cover a place in wavy rows, no two alike.
std::vector<Line> panesOf(Chance& chance, const Bounds& place, double width, double height);

}  // namespace scenes
