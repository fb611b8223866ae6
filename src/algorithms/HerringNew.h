#pragma once

#include <string>

#include "algorithms/Bit.h"
#include "algorithms/Word.h"

namespace tarso {

/// A false solution: pieces laid so that they spell an answer, but not as the solution does.
class HerringNew {
 public:
  // How likely a player is to be misled.
  static constexpr int CRITICAL = 100;  ///< identical pieces exchanged, or two of the answer's own
  static constexpr int HIGH = 10;  ///< one piece exchanged, or the answer in the other direction
  static constexpr int LOW = 1;    ///< two pieces exchanged

  HerringNew(Word::Ptr affectedWord, Bit::List replacementBits, bool isHerring, int weight);

  int getWeight() const { return weight_; }
  const Word::Ptr& getAffectedWord() const { return affectedWord_; }
  const Bit::List& getReplacementBits() const { return replacementBits_; }
  int numberOfReplacementBits() const { return static_cast<int>(replacementBits_.size()); }
  bool isHerring() const { return isHerring_; }

  /// The tiles that spell the answer here, in reading order, each on its cell of the solution.
  const TileData::List& getReplacementTiles() const { return replacementTiles_; }
  /// The answer's letters on their own cells.
  const TileData::List& getSolutionTiles() const { return affectedWord_->getTiles(); }

  /// The pieces' letters in brackets: "[CA] [T]".
  std::string getSummaryString() const;

 private:
  Word::Ptr affectedWord_;
  Bit::List replacementBits_;
  bool isHerring_;
  int weight_;
  TileData::List replacementTiles_;
};

}  // namespace tarso
