#pragma once

#include <memory>
#include <string>
#include <vector>

#include "algorithms/TileData.h"

namespace tarso {

class ReplacementPiece;

/// Tiles that move together. It never changes: merging and cutting make new pieces.
///
/// Its tiles are sorted by column, then by row; that order gives them the index by which others
/// name them, and the piece's text. No two tiles share a cell.
class Piece {
 public:
  using Ptr = std::shared_ptr<const Piece>;
  using List = std::vector<Ptr>;

  explicit Piece(TileData::List tiles);

  /// Tile i has the i-th letter, row and column.
  static Ptr vectorsToPiece(const std::vector<std::string>& letters, const std::vector<int>& rows,
                            const std::vector<int>& cols);
  /// The same with a text of single letters.
  static Ptr arraysToPiece(const std::vector<int>& rows, const std::vector<int>& cols,
                           const std::string& letters);

  /// By column, then row: negative, 0 or positive.
  static int compare(const TileData& x, const TileData& y);
  static int compareRowFirst(const TileData& x, const TileData& y);

  bool equals(const Piece& other) const;
  /// The same letters in the same shape, wherever it lies. Turned and mirrored copies differ.
  bool equalsIgnorePosition(const Piece& other) const;
  /// Some of their tiles share a side.
  bool neighbours(const Piece& other) const;
  Ptr mergeWith(const Piece& other) const;
  /// Whether the replacements, as they were moved, put this piece's letters on all of its cells,
  /// which lie in a grid of r rows and c columns.
  bool replacedBy(const std::vector<ReplacementPiece>& replacementPieces, int r, int c) const;

  const TileData::List& getTiles() const { return tiles_; }
  const TileData& getTile(int index) const { return *tiles_[index]; }
  int size() const { return static_cast<int>(tiles_.size()); }
  std::string getText() const;

  // 1000 for the smallest and 0 for the largest when the piece has no tiles.
  int minRow() const;
  int maxRow() const;
  int minCol() const;
  int maxCol() const;

  bool isHorizontal() const;  ///< in one row, as a single tile is
  bool isVertical() const;    ///< in one column
  bool isSquare() const;      ///< two by two

  /// The places of the tiles with that letter.
  std::vector<int> whichTilesEqual(const std::string& letter) const;

  // New pieces of some of the tiles.
  Ptr subPiece(const std::vector<int>& idx) const;
  Ptr subPieceFirstNTiles(int n) const;
  Ptr subPieceTilesNToEnd(int n) const;

  /// The pieces with these ids, in the order of the list.
  static List subVector(const List& pieces, const std::vector<int>& idx);

  /// Those of the given ids whose pieces hold each of the letters, however often it is asked for.
  static std::vector<int> whichContainLetters(const List& pieces,
                                              const std::vector<int>& filteredPiecesIds,
                                              const std::string& letters);

  std::string toString() const;
  /// The piece drawn as a grid of letters.
  std::string toString2() const;

 private:
  TileData::List tiles_;
};

}  // namespace tarso
