/*
 * Builds lists of pieces from a grid size or from JSON, picks pieces by their size and draws the
 * whole as text. A piece's id is its place in the list; the size queries return such ids, and
 * those that look for one piece return -1 when none fits. toString joins the symbols of the pieces
 * with the letters of a Layout.
 */
#include "algorithms/Slicing.h"

#include <algorithm>

#include "algorithms/AnswerTiles.h"
#include "algorithms/Layout.h"
#include "algorithms/MatrixFunctions.h"
#include "algorithms/Sets.h"
#include "engine/base/Json.h"

namespace tarso {
namespace {

// Each entry needs two characters, as toString puts one before the letter and one after it. With
// 21 entries, piece 21 looks like piece 0 again.
constexpr std::array SYMBOLS = {"{}", "[]", "<>", "!!", "::", "()", "||", "--", ";;", "^^", "**",
                                "++", "~~", "??", "..", ",,", "##", "$$", "&&", "%%", "@@"};

template <class Condition>
std::vector<int> idsOf(const Piece::List& pieces, Condition condition) {
  std::vector<int> ids;
  for (std::size_t id = 0; id < pieces.size(); ++id) {
    if (condition(pieces[id]->size())) ids.push_back(static_cast<int>(id));
  }
  return ids;
}

}  // namespace

Slicing Slicing::newSolidSlicing(int maxR, int maxC) {
  TileData::List tiles;
  for (int row = 0; row < maxR; ++row) {
    for (int col = 0; col < maxC; ++col) {
      // All cells go into one piece, which can then be cut up.
      tiles.push_back(std::make_shared<TileData>(".", row, col));
    }
  }
  return Slicing({std::make_shared<Piece>(std::move(tiles))});
}

Slicing Slicing::parse(const engine::Json& jsonObject) {
  Piece::List pieces;
  for (const engine::Json& group : engine::member(jsonObject, "tileGroups")) {
    pieces.push_back(std::make_shared<Piece>(readAnswerTiles(group)));
  }
  return Slicing(std::move(pieces));
}

std::string Slicing::getSymbol(int row, int col) const {
  for (std::size_t id = 0; id < pieces_.size(); ++id) {
    for (const auto& tile : pieces_[id]->getTiles()) {
      // The first piece that covers the cell wins.
      if (tile->getRow() == row && tile->getCol() == col) return SYMBOLS[id % SYMBOLS.size()];
    }
  }
  return {};
}

double Slicing::getAveragePieceSize() const {
  int tiles = 0;
  for (const auto& piece : pieces_) tiles += piece->size();
  // The cast keeps the fraction: 7 tiles in 2 pieces give 3.5. There must be at least one piece
  // for the result to be a number.
  return tiles / static_cast<double>(size());
}

double Slicing::getAverageDeltaPieceSize(int requiredSize) const {
  return getAveragePieceSize() - requiredSize;
}

std::vector<int> Slicing::getSmallPieces(int requiredSize, int delta) const {
  // With 5 wanted and a delta of 1, sizes up to 4 are small and sizes from 6 are big. With a delta
  // of 0, a piece of exactly 5 is in both lists.
  return idsOf(pieces_, [=](int size) { return size <= requiredSize - delta; });
}

std::vector<int> Slicing::getBigPieces(int requiredSize, int delta) const {
  return idsOf(pieces_, [=](int size) { return size >= requiredSize + delta; });
}

int Slicing::getTooBigPiece(int requiredSize) const {
  const auto found =
      std::find_if(pieces_.begin(), pieces_.end(),
                   [requiredSize](const auto& piece) { return piece->size() > requiredSize; });
  return found == pieces_.end() ? -1 : static_cast<int>(found - pieces_.begin());
}

int Slicing::getSingleCount() const {
  return static_cast<int>(idsOf(pieces_, [](int size) { return size == 1; }).size());
}

int Slicing::getSingle() const {
  // Shuffling all ids first makes the choice among singles random. It uses one random draw for
  // each piece, even when there is no single.
  for (const int id : MatrixFunctions::shuffleVector(Sets::sequence(0, size() - 1))) {
    if (getPiece(id).size() == 1) return id;
  }
  return -1;
}

std::array<int, 2> Slicing::getMaxRowAndCol() const {
  std::array<int, 2> largest = {0, 0};
  for (const auto& piece : pieces_) {
    largest = {std::max(largest[0], piece->maxRow()), std::max(largest[1], piece->maxCol())};
  }
  return largest;
}

std::array<int, 2> Slicing::getMinRowAndCol() const {
  // Matches what Piece gives without tiles, so empty pieces don't change the result. With no
  // pieces at all, toString starts at row 1000, ends at 0 and draws nothing.
  std::array<int, 2> smallest = {1000, 1000};
  for (const auto& piece : pieces_) {
    smallest = {std::min(smallest[0], piece->minRow()), std::min(smallest[1], piece->minCol())};
  }
  return smallest;
}

std::string Slicing::toString() const {
  const Layout layout = Layout::slicingToLayout(*this);
  const auto [minRow, minCol] = getMinRowAndCol();
  const auto [maxRow, maxCol] = getMaxRowAndCol();
  std::string text;
  for (int row = minRow; row <= maxRow; ++row) {
    for (int col = minCol; col <= maxCol; ++col) {
      const std::string symbol = getSymbol(row, col);
      // A covered cell with a one-character letter is as wide as the " . " of a free one, for
      // example "[A]", so the columns line up.
      text += symbol.empty() ? " . " : symbol[0] + layout.getTileLetter(row, col) + symbol[1];
    }
    text += "\n";
  }
  return text;
}

}  // namespace tarso
