#pragma once

#include <memory>
#include <string>
#include <vector>

#include "algorithms/Piece.h"
#include "game/Coords.h"

namespace tarso {

/// One word of a crossword. It never changes. Its tiles are its own: a cell where two words cross
/// has one in each, equal but not the same.
class Word {
 public:
  using Ptr = std::shared_ptr<const Word>;
  using List = std::vector<Ptr>;

  /// One tile for each character of the text.
  Word(const std::string& word, bool hor, const Coords& firstCoord);
  /// One tile for each of the letters, which may be longer texts.
  Word(const std::vector<std::string>& letters, bool hor, const Coords& firstCoord);

  static Ptr createHorizontalWord(const std::string& word, int row, int col);
  static Ptr createVerticalWord(const std::string& word, int row, int col);

  /// For each word the ids of the pieces that have a tile on it.
  static std::vector<std::vector<int>> wordsToPieces(const List& words, const Piece::List& pieces);

  const std::string& getText() const { return word_; }
  int size() const { return static_cast<int>(tiles_.size()); }
  bool isHorizontal() const { return hor_; }
  const Coords& getFirstCoord() const { return firstCoord_; }
  const TileData::List& getTiles() const { return tiles_; }
  const TileData& getTile(int index) const { return *tiles_[index]; }

  // Whether a piece lies on the word is a question of cells alone, not of letters.
  bool containsPiece(const Piece& piece) const;
  /// The places, in the piece, of its tiles on the word.
  std::vector<int> containsWhichTiles(const Piece& piece) const;
  /// Which letters of the word the pieces' tiles lie on, piece by piece.
  std::vector<int> whichLettersInPieces(const Piece::List& pieces) const;

  int minRow() const { return firstCoord_.row; }
  int maxRow() const { return hor_ ? minRow() : minRow() + size() - 1; }
  int minCol() const { return firstCoord_.col; }
  int maxCol() const { return hor_ ? minCol() + size() - 1 : minCol(); }

  /// The two cells that bound the word, with the letter "-". They may lie at row or column -1.
  Piece::Ptr getStartStop() const;

  /// The same text on the same cells.
  bool equals(const Word& other) const;

  std::string toString() const;

 private:
  /// Which letter of the word lies on the cell; -1 for none.
  int letterAt(const TileData& cell) const;

  std::string word_;
  bool hor_;
  Coords firstCoord_;
  TileData::List tiles_;
};

}  // namespace tarso
