#pragma once

#include <string>

#include "engine/geometry/Matrix.h"

namespace engine {

class DisplayObject;

/// Something that a player sees, and where.
struct Sight {
  DisplayObject* object = nullptr;
  Rect area;  ///< without what lies beyond the window or a rectangle that cuts it
};

/// The topmost object with that text or name, at or below `object`, of which anything can be seen;
/// otherwise a sight of nothing. `toPoints` maps from its stage to the space of `window`.
Sight look(DisplayObject& object, const std::string& textOrName, const Matrix& toPoints,
           const Rect& window);

}  // namespace engine
