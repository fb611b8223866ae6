#pragma once

#include <string>

#include "engine/base/JsonForward.h"

namespace tarso {

/// Puzzles that a developer's launch opens, in the format of PuzzleDataParser.
struct TestPuzzles {
  // Words.

  static engine::Json crossword();  ///< ten answers, all with a cat
  static engine::Json fruit();
  static engine::Json threeWords();

  // Jigsaws.

  /// A picture of the starter pack, cut when it is opened. The mode as in GameModeTypes.
  static engine::Json jigsaw(const std::string& picture, const std::string& mode, int size);
  /// One that comes with its pieces, each turned as it is written here.
  static engine::Json turnedJigsaw();
};

}  // namespace tarso
