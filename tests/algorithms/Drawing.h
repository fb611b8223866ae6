#pragma once

#include <map>
#include <string>
#include <vector>

#include "algorithms/Layout.h"
#include "algorithms/Slicing.h"

namespace tarso {

/// A crossword from its rows; a dot is an empty cell.
inline Layout drawLayout(const std::vector<std::string>& rows) {
  Layout::Letters letters(static_cast<int>(rows.size()), static_cast<int>(rows[0].size()));
  for (int row = 0; row < letters.rows(); ++row) {
    for (int col = 0; col < letters.cols(); ++col) {
      if (rows[row][col] != '.') letters.at(row, col) = rows[row][col];
    }
  }
  return Layout(letters);
}

/// The same cut into pieces: the second drawing has a mark for each cell's piece. Ids follow the
/// marks in ascending order.
inline Slicing drawSlicing(const std::vector<std::string>& rows,
                           const std::vector<std::string>& marks) {
  std::map<char, TileData::List> tiles;
  for (std::size_t row = 0; row < rows.size(); ++row) {
    for (std::size_t col = 0; col < rows[row].size(); ++col) {
      if (rows[row][col] == '.') continue;
      tiles[marks[row][col]].push_back(std::make_shared<TileData>(
          std::string(1, rows[row][col]), static_cast<int>(row), static_cast<int>(col)));
    }
  }
  Piece::List pieces;
  for (const auto& [mark, ofPiece] : tiles) pieces.push_back(std::make_shared<Piece>(ofPiece));
  return Slicing(pieces);
}

}  // namespace tarso
