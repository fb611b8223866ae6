#pragma once

#include <string>

#include "engine/geometry/Matrix.h"

namespace engine {

class DisplayObject;

/// An object and all that it holds, one a line: class, name, text, its box, and whether it is
/// hidden, transparent or untouchable. `toPoints` maps from its stage to the space of the boxes.
std::string describeTree(const DisplayObject& root, const Matrix& toPoints = {});

}  // namespace engine
