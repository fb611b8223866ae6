#pragma once

#include <vector>

#include "algorithms/Bit.h"

namespace tarso {

/// How much work a search for false solutions may still do. Repetitive answers have millions of
/// matches or dead ends; ordinary crosswords need a few thousand steps.
class SearchSteps {
 public:
  static constexpr int ENOUGH_FOR_ANY_CROSSWORD = 100000;

  /// One bit tried at one position; false when no step is left.
  bool take() {
    exhausted_ = left_ == 0;
    if (!exhausted_) --left_;
    return !exhausted_;
  }

  /// The search was cut short, and its result holds only what was found by then.
  bool areExhausted() const { return exhausted_; }

 private:
  int left_ = ENOUGH_FOR_ANY_CROSSWORD;
  bool exhausted_ = false;
};

/// Finds the ways to spell a word with bits of distinct pieces laid one after another. All bits
/// given to it run in one direction.
class WordBitMatcher {
 public:
  /// Bits whose texts, read in order, are the word.
  using Match = Bit::List;
  using Matches = std::vector<Match>;

  /// Which matches don't count.
  struct Filters {
    bool checkFit = true;      ///< pieces that can't lie beside each other
    bool removeZigZag = true;  ///< two single letters, each of a larger piece, in a row
    bool removeReal = true;    ///< the solution itself
    bool removeIPS = false;    ///< a piece in the place of an identical one (see isIPS)
  };

  static Matches getCompleteWordBitMatches(const Puzzle& puzzle, const Word& word,
                                           const Bit::List& bits, const Filters& filters,
                                           SearchSteps& steps);

  /// Whether there is any, without looking for the others.
  static bool hasCompleteWordBitMatch(const Puzzle& puzzle, const Word& word, const Bit::List& bits,
                                      const Filters& filters, SearchSteps& steps);

  /// For each letter of the word the bits that can stand there.
  static std::vector<Bit::List> getWordBitPositions(const Word& word, const Bit::List& bits);

  /// The first match that lies on the word's own cells; -1 for none.
  static int getRealMatch(const Word& word, const Matches& matches);

  /// Whether the second bit's piece can lie directly after the first bit: the two neither overlap
  /// nor fill two by two cells.
  static bool piecesFit(const Bit& bit1, const Bit& bit2);
};

}  // namespace tarso
