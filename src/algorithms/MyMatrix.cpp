/*
 * Stamps tiles as 1 into a zeroed grid of numbers, then answers questions about that grid. The
 * layout makers all end in cover, either through coverTiles or through coverReplacements, which
 * also adds each replacement's own move. Layouts of one size can be added or subtracted into a new
 * matrix, and the result searched for a value, a positive number or a full two by two block.
 * toSolidSlicing goes the other way and turns the cells that hold given numbers back into pieces.
 */
#include "algorithms/MyMatrix.h"

#include "algorithms/ReplacementPiece.h"
#include "algorithms/Word.h"

namespace tarso {
namespace {

constexpr int LETTER_COUNT = 26;

/// A to Z, then 1A to 1Z, then A again.
std::string labelOf(int piece) {
  // Piece 27 gives B with a quotient of 1, so "1B"; piece 52 gives A with a quotient of 2, so it
  // shares its label with piece 0.
  const std::string letter(1, static_cast<char>('A' + piece % LETTER_COUNT));
  return piece / LETTER_COUNT % 2 == 0 ? letter : "1" + letter;
}

template <class Visit>
void forEachCell(const MyMatrix::Numbers& numbers, Visit visit) {
  for (int row = 0; row < numbers.rows(); ++row) {
    for (int col = 0; col < numbers.cols(); ++col) visit(row, col, numbers.at(row, col));
  }
}

MyMatrix combine(const MyMatrix& one, const MyMatrix& other, int factor) {
  // The loop below walks the cells of `other` and writes to the same places in the copy of `one`,
  // so both need the same rows and columns.
  if (one.getDimensions() != other.getDimensions()) {
    throw engine::Error("Can't add binary layouts with different dimensions");
  }
  MyMatrix result = one;
  forEachCell(other.getTiles(), [&](int row, int col, int number) {
    result.getTiles().at(row, col) += factor * number;
  });
  return result;
}

/// Covers the replacements' cells; false as soon as one is covered twice and `stopAtOverlap`.
bool coverReplacements(MyMatrix& matrix, const std::vector<ReplacementPiece>& pieces, int rMove,
                       int cMove, bool stopAtOverlap) {
  for (const ReplacementPiece& replacement : pieces) {
    // An empty replacement holds a null piece, so it must be skipped before its tiles are read.
    if (replacement.isEmpty()) continue;
    for (const auto& tile : replacement.getPiece()->getTiles()) {
      const bool wasFree = matrix.cover(tile->getRow() + rMove + replacement.getMovedH(),
                                        tile->getCol() + cMove + replacement.getMovedV());
      // The matrix is left partly covered here. Only replacementPiecesOverlap asks for the early
      // stop, and it drops its matrix afterwards.
      if (!wasFree && stopAtOverlap) return false;
    }
  }
  return true;
}

// Takes the matrix by value and hands it back, so piecesToBinaryLayout can move one matrix through
// all pieces and gather their tiles in it.
MyMatrix coverTiles(const TileData::List& tiles, int rMove, int cMove, MyMatrix matrix) {
  for (const auto& tile : tiles) matrix.cover(tile->getRow() + rMove, tile->getCol() + cMove);
  return matrix;
}

}  // namespace

MyMatrix MyMatrix::pieceToBinaryLayout(const Piece& piece, int rMove, int cMove, int rMax,
                                       int cMax) {
  return coverTiles(piece.getTiles(), rMove, cMove, zeroes(rMax, cMax));
}

MyMatrix MyMatrix::piecesToBinaryLayout(const Piece::List& pieces, int rMove, int cMove, int rMax,
                                        int cMax) {
  MyMatrix matrix = zeroes(rMax, cMax);
  for (const auto& piece : pieces) {
    matrix = coverTiles(piece->getTiles(), rMove, cMove, std::move(matrix));
  }
  return matrix;
}

MyMatrix MyMatrix::replacementPiecesToBinaryLayout(const std::vector<ReplacementPiece>& pieces,
                                                   int rMove, int cMove, int rMax, int cMax) {
  MyMatrix matrix = zeroes(rMax, cMax);
  coverReplacements(matrix, pieces, rMove, cMove, false);
  return matrix;
}

MyMatrix MyMatrix::wordToBinaryLayout(const Word& word, int rMove, int cMove, int rMax, int cMax) {
  return coverTiles(word.getTiles(), rMove, cMove, zeroes(rMax, cMax));
}

bool MyMatrix::replacementPiecesOverlap(const std::vector<ReplacementPiece>& pieces, int rMove,
                                        int cMove, int rMax, int cMax) {
  MyMatrix matrix = zeroes(rMax, cMax);
  return !coverReplacements(matrix, pieces, rMove, cMove, true);
}

bool MyMatrix::cover(int row, int col) {
  int& cell = tiles_.at(row, col);
  // Only an exact 1 counts as covered. This fits binary layouts; a 2 left by plus would be set
  // back to 1 and reported as free.
  if (cell == 1) return false;
  cell = 1;
  return true;
}

MyMatrix MyMatrix::plus(const MyMatrix& other) const { return combine(*this, other, 1); }
MyMatrix MyMatrix::minus(const MyMatrix& other) const { return combine(*this, other, -1); }

int MyMatrix::sum() const {
  int total = 0;
  forEachCell(tiles_, [&total](int, int, int number) { total += number; });
  return total;
}

bool MyMatrix::contains(int val) const { return !whichEquals(val).empty(); }

std::vector<Coords> MyMatrix::whichEquals(int val) const {
  std::vector<Coords> cells;
  forEachCell(tiles_, [&](int row, int col, int number) {
    if (number == val) cells.emplace_back(row, col);
  });
  return cells;
}

bool MyMatrix::containsPositive() const {
  bool found = false;
  // forEachCell can't stop early, so `found` has to keep its value once it is true.
  forEachCell(tiles_, [&found](int, int, int number) { found = found || number > 0; });
  return found;
}

bool MyMatrix::containsBlockOfOnes() const {
  // Stops one short of the last row and column, as each step also reads the cells below and to the
  // right. A matrix with a single row or column gives false.
  for (int row = 0; row + 1 < tiles_.rows(); ++row) {
    for (int col = 0; col + 1 < tiles_.cols(); ++col) {
      if (tiles_.at(row, col) + tiles_.at(row, col + 1) + tiles_.at(row + 1, col) +
              tiles_.at(row + 1, col + 1) ==
          4) {
        return true;
      }
    }
  }
  return false;
}

Slicing MyMatrix::toSolidSlicing(const std::vector<int>& values) const {
  Piece::List pieces;
  for (const int value : values) {
    TileData::List tiles;
    for (const Coords& cell : whichEquals(value)) {
      // The label comes from the number of pieces finished so far. A value that no cell holds
      // still adds an empty piece, so piece i belongs to values[i].
      tiles.push_back(
          std::make_shared<TileData>(labelOf(static_cast<int>(pieces.size())), cell.row, cell.col));
    }
    pieces.push_back(std::make_shared<Piece>(std::move(tiles)));
  }
  return Slicing(std::move(pieces));
}

std::string MyMatrix::toString() const {
  std::string text;
  for (int row = 0; row < tiles_.rows(); ++row) {
    for (int col = 0; col < tiles_.cols(); ++col) {
      const int number = tiles_.at(row, col);
      // Numbers from 0 to 99 take four characters each, which keeps the columns in line.
      text += (number < 10 ? "  " : " ") + std::to_string(number) + " ";
    }
    text += "\n";
  }
  return text;
}

}  // namespace tarso
