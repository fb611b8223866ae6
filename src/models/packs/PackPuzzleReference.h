#pragma once

#include <optional>
#include <string>

#include "engine/base/JsonForward.h"

namespace tarso {

/// One puzzle of one pack, and perhaps one of its modes.
struct PackPuzzleReference {
  std::string packId;
  int puzzleIndex = -1;
  int modeIndex = -1;  ///< -1 when no mode is meant

  /// Nothing when the object names no pack. Servers write "pack_id", the game itself "packId".
  static std::optional<PackPuzzleReference> parse(const engine::Json& object);

  bool equals(const PackPuzzleReference& other, bool disregardMode = false) const {
    return packId == other.packId && puzzleIndex == other.puzzleIndex &&
           (disregardMode || modeIndex == other.modeIndex);
  }
};

}  // namespace tarso
