#pragma once

#include <string_view>

#include "engine/base/JsonForward.h"
#include "game/Coords.h"

namespace tarso {

/// A cell from a file; an absent number is 0. Throws when it lies farther out than any board
/// reaches: files come from other players too, and sums of cells must not overflow.
Coords readCell(const engine::Json& object, std::string_view rowName, std::string_view colName);

}  // namespace tarso
