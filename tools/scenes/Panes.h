#pragma once

#include <vector>

#include "tools/maps/land/Geometry.h"
#include "tools/scenes/Chance.h"

namespace scenes {

/// Pieces about this large that cover a place in wavy rows, no two alike.
std::vector<Line> panesOf(Chance& chance, const maps::Bounds& place, double width, double height);

}  // namespace scenes
