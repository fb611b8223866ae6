#pragma once

#include "algorithms/Layout.h"
#include "algorithms/Puzzle.h"
#include "algorithms/Slicing.h"

namespace tarso {

/// Cuts a crossword into the pieces that a player drags: every word into a few segments, and the
/// vertical ones joined to the horizontal ones that they cross. Letters that belong to no word are
/// in no piece.
class WordSlicer {
 public:
  explicit WordSlicer(const Layout& layout);

  /// Throws for a word of more than 42 letters.
  Slicing getRandomSlicing(bool bigPieces) const;

  /// Looks for a slicing whose pieces can spell an answer only as the solution does, up to the
  /// first limit; then, up to the second, for the one with the fewest and lightest false solutions.
  /// The limits are in milliseconds, and the caller waits. With useIPS, identical pieces in each
  /// other's places don't count as false.
  Slicing getHerringFreeSlicing(bool bigPieces, bool useIPS, int timeOutHerringFree,
                                int timeOutBest) const;

  /// The most tiles of a piece, for a crossword of that many letters.
  int maxAllowedSize(int size, bool bigPieces) const;

 private:
  Puzzle makeCandidate(bool bigPieces) const;

  Layout layout_;
  Word::List wordsH_;
  Word::List wordsV_;
};

}  // namespace tarso
