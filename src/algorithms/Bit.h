#pragma once

#include <memory>
#include <string>
#include <vector>

#include "algorithms/Piece.h"

namespace tarso {

class Puzzle;
class Word;

/// A straight run of one piece's letters, as long as the piece allows. Pieces laid one after
/// another along a line are read as their bits in turn. It never changes.
class Bit {
 public:
  using Ptr = std::shared_ptr<const Bit>;
  using List = std::vector<Ptr>;

  /// `letters` are the places in the piece of the run's tiles, from left to right or from the top.
  Bit(Piece::Ptr piece, bool horizontal, std::vector<int> letters);

  // All runs of all pieces, piece by piece; a single letter is one too.
  static List horizontalBits(const Puzzle& puzzle);
  static List verticalBits(const Puzzle& puzzle);

  /// The word's own bits in reading order: for each of its pieces the letters on the word's line.
  static List wordToBits(const Word& word, const Piece::List& pieces);

  // The order of two bits along their line, by their first letters.
  static int compareH(const Bit& x, const Bit& y);
  static int compareV(const Bit& x, const Bit& y);

  bool equals(const Bit& other) const;

  const std::string& getText() const { return text_; }
  const Piece::Ptr& getPiece() const { return piece_; }
  bool isHorizontal() const { return horizontal_; }
  const std::vector<int>& getLetters() const { return letters_; }
  int size() const { return static_cast<int>(letters_.size()); }
  int getFirstLetter() const { return letters_.front(); }
  int getLastLetter() const { return letters_.back(); }
  const TileData& getTile(int index) const { return piece_->getTile(letters_[index]); }

 private:
  std::string text_;
  Piece::Ptr piece_;
  bool horizontal_;
  std::vector<int> letters_;
};

}  // namespace tarso
