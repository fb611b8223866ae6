#pragma once

#include <array>
#include <string>
#include <vector>

#include "algorithms/Piece.h"
#include "engine/base/JsonForward.h"

namespace tarso {

/// The pieces of one puzzle. A piece's id is its place in the list.
class Slicing {
 public:
  explicit Slicing(Piece::List pieces) : pieces_(std::move(pieces)) {}

  /// One piece of maxR rows and maxC columns, each tile with the letter ".".
  static Slicing newSolidSlicing(int maxR, int maxC);

  /// The solved puzzle: one piece for each of the puzzle object's tile groups.
  static Slicing parse(const engine::Json& jsonObject);

  int size() const { return static_cast<int>(pieces_.size()); }
  const Piece::List& getPieces() const { return pieces_; }
  const Piece& getPiece(int index) const { return *pieces_[index]; }

  /// The two marks between which a piece's letters are drawn, that of the first piece on the cell;
  /// empty when there is none.
  std::string getSymbol(int row, int col) const;

  /// In tiles; not a number without pieces.
  double getAveragePieceSize() const;
  double getAverageDeltaPieceSize(int requiredSize) const;

  // Pieces by their number of tiles: ids, lowest first, or one id, -1 for none.

  /// At least `delta` tiles fewer than required.
  std::vector<int> getSmallPieces(int requiredSize, int delta = 1) const;
  /// At least `delta` tiles more.
  std::vector<int> getBigPieces(int requiredSize, int delta = 1) const;
  int getTooBigPiece(int requiredSize) const;
  int getSingleCount() const;
  /// A piece of one tile, chosen at random.
  int getSingle() const;

  // Row and column; 0 for the largest and 1000 for the smallest without pieces.
  std::array<int, 2> getMaxRowAndCol() const;
  std::array<int, 2> getMinRowAndCol() const;

  /// Drawn as a grid, each piece with its marks.
  std::string toString() const;

 private:
  Piece::List pieces_;
};

}  // namespace tarso
