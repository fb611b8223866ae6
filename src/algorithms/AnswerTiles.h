#pragma once

#include "algorithms/TileData.h"
#include "engine/base/JsonForward.h"

namespace tarso {

/// The tiles of a serialised tile group, where they lie in the answer. Throws for a cell that no
/// board has: puzzles come from other players too, and grids are made as large as their cells say.
TileData::List readAnswerTiles(const engine::Json& tileGroup);

}  // namespace tarso
