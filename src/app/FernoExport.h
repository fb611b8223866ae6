#pragma once

#include <memory>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

class PuzzleData;

/// Word puzzles in the form of a sister product, for the makers: two of them teach how to play
/// there.
struct FernoExport {
  static engine::Json make(const std::vector<std::shared_ptr<PuzzleData>>& puzzles);

  /// The current pack, as text on the device's clipboard.
  static void exportPackForFerno();
};

}  // namespace tarso
