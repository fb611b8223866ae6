#pragma once

#include <array>

#include "engine/base/Lists.h"

namespace tarso {

/// The sizes, in tiles a side, for which jigsaws are cut by a template instead of at random.
inline constexpr std::array<int, 7> TEMPLATE_PUZZLE_SIZES = {5, 6, 7, 8, 10, 12, 18};

constexpr bool hasJigsawTemplates(int size) {
  return engine::contains(TEMPLATE_PUZZLE_SIZES, size);
}

}  // namespace tarso
