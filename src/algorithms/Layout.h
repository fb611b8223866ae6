#pragma once

#include <array>
#include <string>
#include <vector>

#include "algorithms/Grid.h"
#include "algorithms/Word.h"

namespace tarso {

class ReplacementPiece;
class Slicing;

/// A crossword as a grid of letters, which is how its words are read: every run of two or more
/// letters along a row or a column is one.
class Layout {
 public:
  /// An empty text is an empty cell.
  using Letters = Grid<std::string>;

  explicit Layout(Letters tiles) : tiles_(std::move(tiles)) {}

  /// From cell (0, 0) to the largest row and column. No tile may lie on a negative cell.
  static Layout slicingToLayout(const Slicing& slicing);
  /// The piece alone, with its top row and left column at 0.
  static Layout pieceToLayout(const Piece& piece);
  /// As the pieces were moved. Later pieces lie over earlier ones; what falls outside is dropped.
  static Layout replacementPiecesToLayout(const std::vector<ReplacementPiece>& pieces, int r,
                                          int c);

  const Letters& getTiles() const { return tiles_; }
  const std::string& getTileLetter(int r, int c) const { return tiles_.at(r, c); }
  std::array<int, 2> getDimensions() const { return {tiles_.rows(), tiles_.cols()}; }
  int countTiles() const;

  // The words as new records at each call: row by row, or column by column.
  Word::List getHorizontalWords() const;
  Word::List getVerticalWords() const;
  /// The horizontal words, then the vertical ones. A word's place in this list is how other parts
  /// name it.
  Word::List getWords() const;

  std::string toString() const;

 private:
  Letters tiles_;
};

}  // namespace tarso
