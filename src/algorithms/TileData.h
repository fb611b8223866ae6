#pragma once

#include <memory>
#include <string>
#include <vector>

namespace tarso {

/// One lettered cell, as the slicing algorithms know it. It never changes, so pieces, words and
/// slicings share it.
///
/// Two kinds of sameness: `equals` compares letter and cell; lists that are joined, filtered or
/// searched for neighbours look for the very same object.
class TileData {
 public:
  using Ptr = std::shared_ptr<const TileData>;
  using List = std::vector<Ptr>;

  TileData(std::string letter, int row, int col)
      : letter_(std::move(letter)), row_(row), col_(col) {}

  const std::string& getLetter() const { return letter_; }
  int getRow() const { return row_; }
  int getCol() const { return col_; }

  bool equals(const TileData& other) const { return equalsPosition(other) && equalsLetter(other); }
  bool equalsPosition(const TileData& other) const {
    return row_ == other.row_ && col_ == other.col_;
  }
  bool equalsLetter(const TileData& other) const { return letter_ == other.letter_; }

  /// They share a side.
  bool neighbours(const TileData& other) const;
  List filterNeighbours(const List& tiles) const;

  /// The candidates that share a side with any of the tiles, each once: first the neighbours of the
  /// first tile, then those of the second, and so on.
  static List getNeighbours(const List& tiles, const List& potentialNeighbours);

  std::string toString() const;

 private:
  std::string letter_;
  int row_;
  int col_;
};

}  // namespace tarso
