#pragma once

#include <string_view>

namespace tarso {

/// What the player can do with the selected piece, which is outlined accordingly.
struct SelectionTypes {
  static constexpr std::string_view ROTATION = "rotation";
  static constexpr std::string_view MIRROR = "mirror";
  static constexpr std::string_view MIXED = "mixed";
};

}  // namespace tarso
