#pragma once

#include <vector>

#include "algorithms/HerringNew.h"
#include "algorithms/WordBitMatcher.h"

namespace tarso {

/// Finds the false solutions of a sliced word puzzle.
class HerringDetector {
 public:
  struct Findings {
    std::vector<HerringNew> herrings;  ///< word by word
    int matches = 0;  ///< all false arrangements, also those too far from the solution to weigh
    bool isComplete = true;  ///< false when the search was cut short
  };

  /// With removeIPS, pieces in the places of identical ones don't count: the board puts that right.
  static Findings search(const Puzzle& puzzle, bool removeIPS);

  /// The heaviest first. For repetitive answers, which have countless ones, not all.
  static std::vector<HerringNew> getAllHerrings(const Puzzle& puzzle, bool removeIPS);

  /// The weight of a match that runs in its word's direction; `wordBits` are the word's own bits. 0
  /// when three or more bits differ, which misleads nobody.
  static int herringWeight(const Bit::List& wordBits, const WordBitMatcher::Match& match);
};

}  // namespace tarso
