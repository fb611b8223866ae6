/*
 * Keeps a group of tiles in one fixed order and answers questions of shape, text and touch from
 * it. The constructor sorts the tiles, and merging, cutting and the factories all pass through it,
 * so a tile's index holds for one piece only and may differ in a piece made from it. Comparisons
 * walk two sorted lists side by side, while replacedBy and the drawn form go through a Layout.
 */
#include "algorithms/Piece.h"

#include <algorithm>

#include "algorithms/Layout.h"
#include "algorithms/ReplacementPiece.h"
#include "algorithms/Sets.h"
#include "engine/base/Text.h"

namespace tarso {
namespace {

// These are also the starting values of the searches below, so a smallest number never comes out
// above 1000 and a largest never below 0.
constexpr int SMALLEST_WITHOUT_TILES = 1000;
constexpr int LARGEST_WITHOUT_TILES = 0;

using Number = int (TileData::*)() const;

// The getter is passed in as a member pointer, so one loop serves both rows and columns.
int smallest(const TileData::List& tiles, Number number) {
  int result = SMALLEST_WITHOUT_TILES;
  for (const auto& tile : tiles) result = std::min(result, ((*tile).*number)());
  return result;
}

int largest(const TileData::List& tiles, Number number) {
  int result = LARGEST_WITHOUT_TILES;
  for (const auto& tile : tiles) result = std::max(result, ((*tile).*number)());
  return result;
}

}  // namespace

Piece::Piece(TileData::List tiles) : tiles_(std::move(tiles)) {
  std::sort(tiles_.begin(), tiles_.end(),
            [](const auto& x, const auto& y) { return compare(*x, *y) < 0; });
}

Piece::Ptr Piece::vectorsToPiece(const std::vector<std::string>& letters,
                                 const std::vector<int>& rows, const std::vector<int>& cols) {
  TileData::List tiles;
  // The letters set the number of tiles. A shorter list of rows or columns makes at() throw, and
  // surplus entries in them are ignored.
  for (std::size_t i = 0; i < letters.size(); ++i) {
    tiles.push_back(std::make_shared<TileData>(letters[i], rows.at(i), cols.at(i)));
  }
  return std::make_shared<Piece>(std::move(tiles));
}

Piece::Ptr Piece::arraysToPiece(const std::vector<int>& rows, const std::vector<int>& cols,
                                const std::string& letters) {
  return vectorsToPiece(engine::splitCharacters(letters), rows, cols);
}

int Piece::compare(const TileData& x, const TileData& y) {
  // The column decides first: a tile at row 5, column 1 comes before one at row 0, column 2.
  return x.getCol() != y.getCol() ? x.getCol() - y.getCol() : x.getRow() - y.getRow();
}

int Piece::compareRowFirst(const TileData& x, const TileData& y) {
  return x.getRow() != y.getRow() ? x.getRow() - y.getRow() : x.getCol() - y.getCol();
}

bool Piece::equals(const Piece& other) const {
  // Giving both ends of both lists makes pieces of different sizes unequal instead of reading past
  // the shorter one.
  return std::equal(tiles_.begin(), tiles_.end(), other.tiles_.begin(), other.tiles_.end(),
                    [](const auto& mine, const auto& theirs) { return mine->equals(*theirs); });
}

bool Piece::equalsIgnorePosition(const Piece& other) const {
  if (size() != other.size()) return false;
  // The shift is measured between the first tiles, so there must be one.
  if (tiles_.empty()) return true;
  // A shift keeps the order of the tiles, so they can be compared one by one.
  const int rows = getTile(0).getRow() - other.getTile(0).getRow();
  const int cols = getTile(0).getCol() - other.getTile(0).getCol();
  return std::equal(tiles_.begin(), tiles_.end(), other.tiles_.begin(),
                    [rows, cols](const auto& mine, const auto& theirs) {
                      // If this piece starts at row 2, column 3 and the other at row 0, column 1,
                      // the shift is 2 and 2, and every further pair must differ by exactly that.
                      return mine->getRow() == theirs->getRow() + rows &&
                             mine->getCol() == theirs->getCol() + cols &&
                             mine->equalsLetter(*theirs);
                    });
}

bool Piece::neighbours(const Piece& other) const {
  return std::any_of(tiles_.begin(), tiles_.end(), [&other](const auto& mine) {
    return std::any_of(other.tiles_.begin(), other.tiles_.end(),
                       [&mine](const auto& theirs) { return mine->neighbours(*theirs); });
  });
}

Piece::Ptr Piece::mergeWith(const Piece& other) const {
  TileData::List tiles = tiles_;
  // The tiles of `other` are simply appended; the constructor sorts them in. Nothing looks for
  // tiles present in both, so the two pieces must not overlap.
  tiles.insert(tiles.end(), other.tiles_.begin(), other.tiles_.end());
  return std::make_shared<Piece>(std::move(tiles));
}

bool Piece::replacedBy(const std::vector<ReplacementPiece>& replacementPieces, int r, int c) const {
  const Layout layout = Layout::replacementPiecesToLayout(replacementPieces, r, c);
  // Letters are compared, not tiles: a different tile with the same letter on the cell is good
  // enough. A piece without tiles counts as replaced.
  return std::all_of(tiles_.begin(), tiles_.end(), [&layout](const auto& tile) {
    return layout.getTileLetter(tile->getRow(), tile->getCol()) == tile->getLetter();
  });
}

std::string Piece::getText() const {
  std::string text;
  for (const auto& tile : tiles_) text += tile->getLetter();
  return text;
}

int Piece::minRow() const { return smallest(tiles_, &TileData::getRow); }
int Piece::maxRow() const { return largest(tiles_, &TileData::getRow); }
int Piece::minCol() const { return smallest(tiles_, &TileData::getCol); }
int Piece::maxCol() const { return largest(tiles_, &TileData::getCol); }

// Without tiles this compares 1000 with 0, so an empty piece is neither horizontal nor vertical,
// while a single tile is both.
bool Piece::isHorizontal() const { return minRow() == maxRow(); }
bool Piece::isVertical() const { return minCol() == maxCol(); }
bool Piece::isSquare() const {
  // Four tiles on different cells within two rows and two columns must fill all four cells.
  return size() == 4 && maxRow() - minRow() == 1 && maxCol() - minCol() == 1;
}

std::vector<int> Piece::whichTilesEqual(const std::string& letter) const {
  std::vector<int> places;
  for (int i = 0; i < size(); ++i) {
    if (getTile(i).getLetter() == letter) places.push_back(i);
  }
  return places;
}

Piece::Ptr Piece::subPiece(const std::vector<int>& idx) const {
  TileData::List tiles;
  // The order of `idx` is lost when the new piece sorts its tiles, and an index outside the piece
  // throws.
  for (const int i : idx) tiles.push_back(tiles_.at(i));
  return std::make_shared<Piece>(std::move(tiles));
}

// With n = 3 the indices are 0, 1 and 2; with n = 0 the sequence is empty and so is the piece. An
// n above the size throws.
Piece::Ptr Piece::subPieceFirstNTiles(int n) const { return subPiece(Sets::sequence(0, n - 1)); }

Piece::Ptr Piece::subPieceTilesNToEnd(int n) const {
  // An n equal to the size gives an empty piece.
  return subPiece(Sets::sequence(n, size() - 1));
}

Piece::List Piece::subVector(const List& pieces, const std::vector<int>& idx) {
  List chosen;
  // Walks the pieces rather than `idx`, so an id given twice yields its piece once and an id
  // outside the list is ignored.
  for (int id = 0; id < static_cast<int>(pieces.size()); ++id) {
    if (Sets::contains(idx, id)) chosen.push_back(pieces[id]);
  }
  return chosen;
}

std::vector<int> Piece::whichContainLetters(const List& pieces,
                                            const std::vector<int>& filteredPiecesIds,
                                            const std::string& letters) {
  std::vector<int> ids = filteredPiecesIds;
  for (const std::string& letter : engine::splitCharacters(letters)) {
    // Each letter narrows what the letters before it left over. An id outside `pieces` throws
    // here.
    std::erase_if(ids, [&](int id) { return pieces.at(id)->whichTilesEqual(letter).empty(); });
  }
  return ids;
}

std::string Piece::toString() const {
  std::string text;
  for (const auto& tile : tiles_) text += tile->toString() + "\n";
  return text;
}

std::string Piece::toString2() const { return Layout::pieceToLayout(*this).toString(); }

}  // namespace tarso
