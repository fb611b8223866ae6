#pragma once

#include <array>
#include <string>
#include <vector>

#include "algorithms/Grid.h"
#include "algorithms/Slicing.h"
#include "game/Coords.h"

namespace tarso {

class ReplacementPiece;
class Word;

/// A small matrix of numbers on which pieces are tried for overlaps and for blocks of two by two.
/// In a binary layout a covered cell is 1, any other 0; two of them added show where both cover.
///
/// The makers of layouts shift every tile by (rMove, cMove) into a matrix of rMax rows and cMax
/// columns, and throw when one falls outside.
class MyMatrix {
 public:
  using Numbers = Grid<int>;

  explicit MyMatrix(Numbers tiles) : tiles_(std::move(tiles)) {}

  static MyMatrix zeroes(int rows, int cols) { return MyMatrix(Numbers(rows, cols)); }
  static MyMatrix pieceToBinaryLayout(const Piece& piece, int rMove, int cMove, int rMax, int cMax);
  static MyMatrix piecesToBinaryLayout(const Piece::List& pieces, int rMove, int cMove, int rMax,
                                       int cMax);
  static MyMatrix replacementPiecesToBinaryLayout(const std::vector<ReplacementPiece>& pieces,
                                                  int rMove, int cMove, int rMax, int cMax);
  static MyMatrix wordToBinaryLayout(const Word& word, int rMove, int cMove, int rMax, int cMax);

  /// Whether two tiles of the replacements fall on one cell.
  static bool replacementPiecesOverlap(const std::vector<ReplacementPiece>& pieces, int rMove,
                                       int cMove, int rMax, int cMax);

  const Numbers& getTiles() const { return tiles_; }
  Numbers& getTiles() { return tiles_; }
  std::array<int, 2> getDimensions() const { return {tiles_.rows(), tiles_.cols()}; }

  /// Sets the cell to 1; false when it was already.
  bool cover(int row, int col);

  // Cell by cell; both must have the same size.
  MyMatrix plus(const MyMatrix& other) const;
  MyMatrix minus(const MyMatrix& other) const;

  int sum() const;
  bool contains(int val) const;
  std::vector<Coords> whichEquals(int val) const;  ///< row by row
  bool containsPositive() const;
  /// Some two by two cells add up to exactly 4.
  bool containsBlockOfOnes() const;

  /// One piece for each value, of the cells that hold it.
  Slicing toSolidSlicing(const std::vector<int>& values) const;

  std::string toString() const;

 private:
  Numbers tiles_;
};

}  // namespace tarso
