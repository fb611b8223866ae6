#pragma once

#include <functional>
#include <string>

#include "engine/geometry/Matrix.h"

namespace engine {

class DisplayObject;

/// Something that a player sees, and where.
struct Sight {
  DisplayObject* object = nullptr;
  Rect area;  ///< without what lies beyond the window or a rectangle that cuts it
};

/// Tells of everything at or below `object` of which anything can be seen, the topmost first, until
/// `visit` answers true; whether it did. `toPoints` maps from its stage to the space of `window`.
bool visitSights(DisplayObject& object, const Matrix& toPoints, const Rect& window,
                 const std::function<bool(const Sight&)>& visit);

}  // namespace engine
