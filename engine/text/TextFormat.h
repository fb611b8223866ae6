#pragma once

#include <string>

#include "engine/geometry/Colour.h"

namespace engine {

enum class HorizontalAlign { Left, Centre, Right };
enum class VerticalAlign { Top, Centre, Bottom };

/// How a text is written.
struct TextFormat {
  std::string font;  ///< registered with FontCatalogue, or one of the device
  double size = 16;  ///< in points
  Colour colour = 0;
  HorizontalAlign horizontal = HorizontalAlign::Centre;
  VerticalAlign vertical = VerticalAlign::Centre;
};

}  // namespace engine
