#pragma once

#include <vector>

namespace tarso {

/// Into which lengths a word can be cut.
struct WordPartitions {
  /// The places, in ascending order, of the letters at which a new segment begins, drawn at random.
  /// Throws for words of more than 42 letters.
  static std::vector<int> drawCuts(int letters, bool bigPieces);
};

}  // namespace tarso
