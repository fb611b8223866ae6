/*
 * Cuts pieces into straight runs of letters, in one direction at a time. One path takes every run
 * of every piece, to be tried anywhere; the other takes only the letters that a given word's
 * pieces have on its line, sorted into reading order. A bit keeps indexes into its piece and
 * copies only the text.
 */
#include "algorithms/Bit.h"

#include <algorithm>

#include "algorithms/Puzzle.h"
#include "algorithms/Sets.h"
#include "algorithms/Word.h"

namespace tarso {
namespace {

/// Whether a run along that direction goes on from one tile to the other.
bool follows(const TileData& next, const TileData& previous, bool horizontal) {
  const int rows = next.getRow() - previous.getRow();
  const int cols = next.getCol() - previous.getCol();
  return horizontal ? rows == 0 && cols == 1 : rows == 1 && cols == 0;
}

// An L of (0,0), (1,0) and (1,1) gives horizontal runs of one and two letters, and vertical ones
// of two and one. Only the horizontal case sorts: vertical runs come out whole when the piece
// holds its tiles column by column, from the top.
void addBits(const Piece::Ptr& piece, bool horizontal, Bit::List& bits) {
  std::vector<int> order = Sets::sequence(0, piece->size() - 1);
  if (horizontal) {
    std::sort(order.begin(), order.end(), [&piece](int x, int y) {
      return Piece::compareRowFirst(piece->getTile(x), piece->getTile(y)) < 0;
    });
  }
  std::vector<int> run;
  for (const int tile : order) {
    if (!run.empty() && !follows(piece->getTile(tile), piece->getTile(run.back()), horizontal)) {
      bits.push_back(std::make_shared<Bit>(piece, horizontal, std::move(run)));
      // A moved-from vector has no guaranteed content, so it is emptied explicitly before the next
      // run begins.
      run = {};
    }
    run.push_back(tile);
  }
  if (!run.empty()) bits.push_back(std::make_shared<Bit>(piece, horizontal, std::move(run)));
}

Bit::List bitsOf(const Piece::List& pieces, bool horizontal) {
  Bit::List bits;
  for (const auto& piece : pieces) addBits(piece, horizontal, bits);
  return bits;
}

}  // namespace

Bit::Bit(Piece::Ptr piece, bool horizontal, std::vector<int> letters)
    : piece_(std::move(piece)), horizontal_(horizontal), letters_(std::move(letters)) {
  for (const int letter : letters_) text_ += piece_->getTile(letter).getLetter();
}

Bit::List Bit::horizontalBits(const Puzzle& puzzle) { return bitsOf(puzzle.getPieces(), true); }
Bit::List Bit::verticalBits(const Puzzle& puzzle) { return bitsOf(puzzle.getPieces(), false); }

Bit::List Bit::wordToBits(const Word& word, const Piece::List& pieces) {
  const bool horizontal = word.isHorizontal();
  const Coords& first = word.getFirstCoord();
  List bits;
  for (const auto& piece : pieces) {
    std::vector<int> letters;
    for (int i = 0; i < piece->size(); ++i) {
      const TileData& tile = piece->getTile(i);
      if (horizontal ? tile.getRow() == first.row : tile.getCol() == first.col) {
        letters.push_back(i);
      }
    }
    bits.push_back(std::make_shared<Bit>(piece, horizontal, std::move(letters)));
  }
  // Both comparisons read a bit's first tile, so each of the pieces must have at least one letter
  // on the word's line.
  std::sort(bits.begin(), bits.end(), [horizontal](const auto& x, const auto& y) {
    return (horizontal ? compareH(*x, *y) : compareV(*x, *y)) < 0;
  });
  return bits;
}

int Bit::compareH(const Bit& x, const Bit& y) {
  return x.getTile(0).getCol() - y.getTile(0).getCol();
}

int Bit::compareV(const Bit& x, const Bit& y) {
  return x.getTile(0).getRow() - y.getTile(0).getRow();
}

// The cheap comparisons come first, and a shared piece spares comparing the pieces' contents.
bool Bit::equals(const Bit& other) const {
  return horizontal_ == other.horizontal_ && letters_ == other.letters_ && text_ == other.text_ &&
         (piece_ == other.piece_ || piece_->equals(*other.piece_));
}

}  // namespace tarso
