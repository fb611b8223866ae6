/*
 * Searches for ways to spell a word by laying bits of different pieces end to end. The bits are
 * first listed under the positions where their letters agree with the word, then MatchSearch goes
 * depth-first from position to position. Rules about neighbouring bits cut off branches while a
 * match grows; the filters for the solution and for swapped copies judge complete matches before
 * the caller's callback sees them. The caller's SearchSteps is shared by the searches it is passed
 * to, so a result is known to be complete only if the steps aren't exhausted.
 */
#include "algorithms/WordBitMatcher.h"

#include <algorithm>
#include <functional>

#include "algorithms/MyMatrix.h"
#include "algorithms/Puzzle.h"

namespace tarso {
namespace {

using Match = WordBitMatcher::Match;
using Filters = WordBitMatcher::Filters;

// The caller must make sure that the bit ends within the word, as getWordBitPositions does.
bool standsAt(const Bit& bit, const Word& word, int position) {
  for (int i = 0; i < bit.size(); ++i) {
    if (!bit.getTile(i).equalsLetter(word.getTile(position + i))) return false;
  }
  return true;
}

bool isZigZag(const Bit& bit1, const Bit& bit2) {
  return bit1.size() == 1 && bit2.size() == 1 && bit1.getPiece()->size() > 1 &&
         bit2.getPiece()->size() > 1;
}

/// Depth-first over all ways to go on from a position.
class MatchSearch {
 public:
  /// Answers whether to look for more.
  using Found = std::function<bool(const Match&)>;

  // Apart from the growing match, the members are references, so the arguments must outlive the
  // search.
  MatchSearch(const std::vector<Bit::List>& positions, const Filters& filters, SearchSteps& steps,
              const Found& found)
      : positions_(positions), filters_(filters), steps_(steps), found_(found) {}

  /// False when the search is over.
  bool searchFrom(std::size_t position) {
    // This position is hit exactly, because bits are listed only where they end within the word.
    if (position == positions_.size()) return found_(match_);
    for (const auto& bit : positions_[position]) {
      // A step is spent before the bit is checked, so dead ends use up the budget as well as
      // matches.
      if (!steps_.take()) return false;
      if (!canFollow(bit)) continue;
      match_.push_back(bit);
      const bool goOn = searchFrom(position + bit->size());
      // The bit is removed before the result is looked at, so the match is restored whether the
      // search goes on or stops.
      match_.pop_back();
      if (!goOn) return false;
    }
    return true;
  }

 private:
  bool canFollow(const Bit::Ptr& bit) const {
    if (match_.empty()) return true;
    // Pieces are compared as objects, not by content, so two identical pieces may both be used in
    // one match.
    const bool isUsed = std::any_of(match_.begin(), match_.end(), [&bit](const auto& used) {
      return used->getPiece() == bit->getPiece();
    });
    if (isUsed) return false;
    if (filters_.removeZigZag && isZigZag(*match_.back(), *bit)) return false;
    return !filters_.checkFit || WordBitMatcher::piecesFit(*match_.back(), *bit);
  }

  const std::vector<Bit::List>& positions_;
  const Filters& filters_;
  SearchSteps& steps_;
  const Found& found_;
  Match match_;
};

/// Every bit lies on the cells of the word that it spells.
bool isReal(const Word& word, const Match& match) {
  // Comparing the direction and the first tile's cell is enough here, since standsAt has already
  // compared the letters in the search.
  int position = 0;
  return std::all_of(match.begin(), match.end(), [&](const auto& bit) {
    const bool isInPlace = bit->isHorizontal() == word.isHorizontal() &&
                           bit->getTile(0).equalsPosition(word.getTile(position));
    position += bit->size();
    return isInPlace;
  });
}

/// How many words have the tile in one of their pieces.
int countWordsWith(const Puzzle& puzzle, const TileData& tile) {
  const auto& words = puzzle.getWords();
  return static_cast<int>(std::count_if(words.begin(), words.end(), [&](const auto& word) {
    return puzzle.getPiecesForWordContainsTile(*word, tile) != nullptr;
  }));
}

bool anotherWordHolds(const Puzzle& puzzle, const Word& word, const TileData& tile) {
  const auto& words = puzzle.getWords();
  return std::any_of(words.begin(), words.end(), [&](const auto& other) {
    // The word itself is left out by its text and cells, not by its address, so the caller may
    // pass an equal copy.
    return !other->equals(word) && puzzle.getPiecesForWordContainsTile(*other, tile);
  });
}

/// The match takes one piece from elsewhere: is it a copy of the piece whose place it takes, and
/// does neither of them lie on a further word?
bool isSwapWithForeignPiece(const Puzzle& puzzle, const Word& word, const Piece& foreign,
                            int position) {
  const TileData& tile = word.getTile(position);
  // One tile stands for its whole piece: a word answers for it when one of its pieces holds the
  // tile, even if the tile itself lies off that word.
  if (anotherWordHolds(puzzle, word, tile)) return false;
  const Piece::Ptr own = puzzle.getPiecesForWordContainsTile(word, tile);
  // The foreign piece must lie on exactly one word, the one it is borrowed from; otherwise moving
  // it would disturb a further word.
  return own && countWordsWith(puzzle, foreign.getTile(0)) == 1 &&
         foreign.equalsIgnorePosition(*own);
}

/// The match has the word's own pieces: do two copies of one piece change places?
bool isSwapWithinWord(const Puzzle& puzzle, const Word& word, const Match& match) {
  int position = 0;
  for (const auto& bit : match) {
    const Piece& piece = *bit->getPiece();
    const Piece::Ptr own = puzzle.getPiecesForWordContainsTile(word, word.getTile(position));
    // The first bit whose piece is a displaced copy decides the answer: both that piece and the
    // one whose place it takes must be free of other words.
    if (own && !piece.equals(*own) && piece.equalsIgnorePosition(*own)) {
      return !anotherWordHolds(puzzle, word, piece.getTile(0)) &&
             !anotherWordHolds(puzzle, word, own->getTile(0));
    }
    position += bit->size();
  }
  return false;
}

/// An interchangeable-piece swap: the match only puts a piece in the place of an identical one,
/// which the board puts right by itself when it is played.
bool isIPS(const Puzzle& puzzle, const Match& match, const Word& word) {
  const Piece* foreign = nullptr;
  int foreignPosition = 0;
  int position = 0;
  for (const auto& bit : match) {
    if (!word.containsPiece(*bit->getPiece())) {
      // A second piece from elsewhere means more than one exchange, so this is no simple swap.
      if (foreign) return false;
      foreign = bit->getPiece().get();
      foreignPosition = position;
    }
    position += bit->size();
  }
  return foreign ? isSwapWithForeignPiece(puzzle, word, *foreign, foreignPosition)
                 : isSwapWithinWord(puzzle, word, match);
}

void forEachMatch(const Puzzle& puzzle, const Word& word, const Bit::List& bits,
                  const Filters& filters, SearchSteps& steps, const MatchSearch::Found& found) {
  const auto positions = WordBitMatcher::getWordBitPositions(word, bits);
  // A filtered match answers true, so the search goes on as if nothing had been found. The steps
  // it took stay spent.
  const MatchSearch::Found foundAny = [&](const Match& match) {
    const bool isFiltered = (filters.removeReal && isReal(word, match)) ||
                            (filters.removeIPS && isIPS(puzzle, match, word));
    return isFiltered || found(match);
  };
  MatchSearch(positions, filters, steps, foundAny).searchFrom(0);
}

}  // namespace

WordBitMatcher::Matches WordBitMatcher::getCompleteWordBitMatches(const Puzzle& puzzle,
                                                                  const Word& word,
                                                                  const Bit::List& bits,
                                                                  const Filters& filters,
                                                                  SearchSteps& steps) {
  Matches matches;
  forEachMatch(puzzle, word, bits, filters, steps, [&matches](const Match& match) {
    matches.push_back(match);
    return true;
  });
  return matches;
}

bool WordBitMatcher::hasCompleteWordBitMatch(const Puzzle& puzzle, const Word& word,
                                             const Bit::List& bits, const Filters& filters,
                                             SearchSteps& steps) {
  bool found = false;
  forEachMatch(puzzle, word, bits, filters, steps, [&found](const Match&) {
    found = true;
    // Answering false ends the search at once and leaves the remaining steps for the caller's next
    // search.
    return false;
  });
  return found;
}

std::vector<Bit::List> WordBitMatcher::getWordBitPositions(const Word& word,
                                                           const Bit::List& bits) {
  // A bit is listed at each position it fits: "AN" stands at 1 and 3 in "BANANA". A bit longer
  // than the word is listed nowhere.
  std::vector<Bit::List> positions(word.size());
  for (const auto& bit : bits) {
    for (int position = 0; position + bit->size() <= word.size(); ++position) {
      if (standsAt(*bit, word, position)) positions[position].push_back(bit);
    }
  }
  return positions;
}

int WordBitMatcher::getRealMatch(const Word& word, const Matches& matches) {
  const auto real = std::find_if(matches.begin(), matches.end(),
                                 [&word](const Match& match) { return isReal(word, match); });
  return real == matches.end() ? -1 : static_cast<int>(real - matches.begin());
}

// The second piece is shifted so that its bit starts on the cell right after the first bit, to the
// right or below. In a horizontal word with the last letter at (2, 4) and the next one at (7, 1),
// the moves are -5 and 4, which puts that letter at (2, 5).
bool WordBitMatcher::piecesFit(const Bit& bit1, const Bit& bit2) {
  const Piece& piece1 = *bit1.getPiece();
  const Piece& piece2 = *bit2.getPiece();
  const TileData& last = piece1.getTile(bit1.getLastLetter());
  const TileData& first = piece2.getTile(bit2.getFirstLetter());
  const int rowMove = last.getRow() - first.getRow() + (bit1.isHorizontal() ? 0 : 1);
  const int colMove = last.getCol() - first.getCol() + (bit1.isHorizontal() ? 1 : 0);

  // The box around both pieces, with the second one moved, sets the matrix size. Subtracting top
  // and left makes the indexes start at 0 even if a moved cell has a negative row or column.
  const int top = std::min(piece1.minRow(), piece2.minRow() + rowMove);
  const int left = std::min(piece1.minCol(), piece2.minCol() + colMove);
  const int bottom = std::max(piece1.maxRow(), piece2.maxRow() + rowMove);
  const int right = std::max(piece1.maxCol(), piece2.maxCol() + colMove);
  MyMatrix matrix =
      MyMatrix::pieceToBinaryLayout(piece1, -top, -left, bottom - top + 1, right - left + 1);
  for (const auto& tile : piece2.getTiles()) {
    // A cell that the first piece already covers makes this false, which means an overlap.
    if (!matrix.cover(tile->getRow() + rowMove - top, tile->getCol() + colMove - left)) {
      return false;
    }
  }
  return !matrix.containsBlockOfOnes();
}

}  // namespace tarso
