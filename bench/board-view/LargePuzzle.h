#pragma once

#include <memory>

namespace tarso {
class PuzzleData;
}

namespace bench {

/// A crossword of 60 pieces on the largest board, the same one each time.
std::shared_ptr<tarso::PuzzleData> makeLargePuzzle();

}  // namespace bench
