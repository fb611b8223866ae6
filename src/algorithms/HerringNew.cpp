/*
 * Keeps a wrong arrangement with the answer it spells, and lists its tiles once, at construction.
 */
#include "algorithms/HerringNew.h"

namespace tarso {

HerringNew::HerringNew(Word::Ptr affectedWord, Bit::List replacementBits, bool isHerring,
                       int weight)
    : affectedWord_(std::move(affectedWord)),
      replacementBits_(std::move(replacementBits)),
      isHerring_(isHerring),
      weight_(weight) {
  // Follows the bits in the order given, so they must come in reading order for the tiles to spell
  // the answer.
  for (const auto& bit : replacementBits_) {
    for (const int letter : bit->getLetters()) {
      replacementTiles_.push_back(bit->getPiece()->getTiles()[letter]);
    }
  }
}

std::string HerringNew::getSummaryString() const {
  std::string summary;
  for (const auto& bit : replacementBits_) {
    summary += (summary.empty() ? "[" : " [") + bit->getText() + "]";
  }
  return summary;
}

}  // namespace tarso
