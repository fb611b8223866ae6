/*
 * Looks for other ways to spell each answer with the puzzle's bits, and weighs them by how little
 * they differ from the solution. For each word it tries the bits across its direction, then those
 * along it; only the latter are compared with the word's own bits. One pass collects and counts,
 * and sorting is left to the caller that wants a ranking.
 */
#include "algorithms/HerringDetector.h"

#include <algorithm>

#include "algorithms/Puzzle.h"

namespace tarso {
namespace {

struct Difference {
  Bit::List ofWord;
  Bit::List ofMatch;
};

/// What is left of both when equal bits at equal positions are struck out.
Difference differenceOf(const Bit::List& wordBits, const WordBitMatcher::Match& match) {
  Difference difference;
  auto own = wordBits.begin();
  auto laid = match.begin();
  int ownPosition = 0;
  int laidPosition = 0;
  // Whichever side is behind moves on, so bits after a difference can meet again at the same
  // position. [CA] [T] against [C] [AT] leaves two bits on each side; against [CA] and another
  // piece's [T] it leaves one on each.
  while (own != wordBits.end() && laid != match.end()) {
    if (ownPosition == laidPosition && (*own)->equals(**laid)) {
      ownPosition += (*own++)->size();
      laidPosition += (*laid++)->size();
    } else if (ownPosition <= laidPosition) {
      difference.ofWord.push_back(*own);
      ownPosition += (*own++)->size();
    } else {
      difference.ofMatch.push_back(*laid);
      laidPosition += (*laid++)->size();
    }
  }
  difference.ofWord.insert(difference.ofWord.end(), own, wordBits.end());
  difference.ofMatch.insert(difference.ofMatch.end(), laid, match.end());
  return difference;
}

}  // namespace

int HerringDetector::herringWeight(const Bit::List& wordBits, const WordBitMatcher::Match& match) {
  const auto [ofWord, ofMatch] = differenceOf(wordBits, match);
  if (ofWord.size() == 1 && ofMatch.size() == 1) {
    const bool isCopy = ofMatch[0]->getPiece()->equalsIgnorePosition(*ofWord[0]->getPiece());
    return isCopy ? HerringNew::CRITICAL : HerringNew::HIGH;
  }
  // The word's own two bits in exchanged order, as when TOTO is made of two pieces that both read
  // TO.
  if (ofWord.size() == 2 && ofMatch.size() == 2 && ofMatch[0]->equals(*ofWord[1]) &&
      ofMatch[1]->equals(*ofWord[0])) {
    return HerringNew::CRITICAL;
  }
  return ofWord.size() < 3 && ofMatch.size() < 3 ? HerringNew::LOW : 0;
}

HerringDetector::Findings HerringDetector::search(const Puzzle& puzzle, bool removeIPS) {
  const Bit::List verticalBits = Bit::verticalBits(puzzle);
  const Bit::List horizontalBits = Bit::horizontalBits(puzzle);
  const WordBitMatcher::Filters filters = {.removeIPS = removeIPS};
  // One count serves the searches of all words, so it tells at the end whether any of them ran out
  // of steps.
  SearchSteps steps;
  Findings findings;

  const auto addHerring = [&](const Word::Ptr& word, const WordBitMatcher::Match& match,
                              int weight) {
    // Counted before the weight is looked at, so the total may exceed the number of herrings kept.
    ++findings.matches;
    if (weight > 0) findings.herrings.emplace_back(word, match, true, weight);
  };

  for (std::size_t i = 0; i < puzzle.getWords().size(); ++i) {
    const Word::Ptr& word = puzzle.getWords()[i];
    const Bit::List& crossing = word->isHorizontal() ? verticalBits : horizontalBits;
    const Bit::List& along = word->isHorizontal() ? horizontalBits : verticalBits;

    // Bits of the other direction never equal the word's own, so there is nothing to compare and
    // the weight is fixed.
    for (const auto& match :
         WordBitMatcher::getCompleteWordBitMatches(puzzle, *word, crossing, filters, steps)) {
      addHerring(word, match, HerringNew::HIGH);
    }
    const auto matches =
        WordBitMatcher::getCompleteWordBitMatches(puzzle, *word, along, filters, steps);
    if (matches.empty()) continue;
    const Bit::List wordBits =
        Bit::wordToBits(*word, puzzle.getPiecesForWordIdx(static_cast<int>(i)));
    for (const auto& match : matches) addHerring(word, match, herringWeight(wordBits, match));
  }
  findings.isComplete = !steps.areExhausted();
  return findings;
}

std::vector<HerringNew> HerringDetector::getAllHerrings(const Puzzle& puzzle, bool removeIPS) {
  std::vector<HerringNew> herrings = search(puzzle, removeIPS).herrings;
  // Stable, so that herrings of equal weight stay in the order of their words.
  std::stable_sort(herrings.begin(), herrings.end(), [](const auto& one, const auto& other) {
    return one.getWeight() > other.getWeight();
  });
  return herrings;
}

}  // namespace tarso
