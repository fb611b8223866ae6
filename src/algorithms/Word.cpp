/*
 * Lays a word on the grid as a line of tiles, one for each letter, and works out which pieces lie
 * on it. The questions about pieces rest on letterAt, which turns a cell into a place in the word
 * by means of the first cell and the direction.
 */
#include "algorithms/Word.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Text.h"

namespace tarso {

Word::Word(const std::string& word, bool hor, const Coords& firstCoord)
    : Word(engine::splitCharacters(word), hor, firstCoord) {}

// The text is joined from the letters, so its length may differ from size(), which counts tiles.
Word::Word(const std::vector<std::string>& letters, bool hor, const Coords& firstCoord)
    : word_(std::accumulate(letters.begin(), letters.end(), std::string())),
      hor_(hor),
      firstCoord_(firstCoord) {
  tiles_.reserve(letters.size());
  Coords cell = firstCoord;
  for (const std::string& letter : letters) {
    tiles_.push_back(std::make_shared<TileData>(letter, cell.row, cell.col));
    cell = hor ? cell.right() : cell.below();
  }
}

Word::Ptr Word::createHorizontalWord(const std::string& word, int row, int col) {
  return std::make_shared<Word>(word, true, Coords(row, col));
}

Word::Ptr Word::createVerticalWord(const std::string& word, int row, int col) {
  return std::make_shared<Word>(word, false, Coords(row, col));
}

// Ids come in ascending order, and a piece on a crossing is listed for both words.
std::vector<std::vector<int>> Word::wordsToPieces(const List& words, const Piece::List& pieces) {
  std::vector<std::vector<int>> ids(words.size());
  for (std::size_t word = 0; word < words.size(); ++word) {
    for (std::size_t piece = 0; piece < pieces.size(); ++piece) {
      if (words[word]->containsPiece(*pieces[piece])) ids[word].push_back(static_cast<int>(piece));
    }
  }
  return ids;
}

// For a horizontal word of five letters from (2, 3), cell (2, 5) gives across 0 and along 2, so
// letter 2. Cell (2, 8) gives along 5, which is past the end, so -1.
int Word::letterAt(const TileData& cell) const {
  const int across = hor_ ? cell.getRow() - firstCoord_.row : cell.getCol() - firstCoord_.col;
  const int along = hor_ ? cell.getCol() - firstCoord_.col : cell.getRow() - firstCoord_.row;
  return across == 0 && along >= 0 && along < size() ? along : -1;
}

bool Word::containsPiece(const Piece& piece) const {
  const auto& tiles = piece.getTiles();
  return std::any_of(tiles.begin(), tiles.end(),
                     [this](const auto& tile) { return letterAt(*tile) != -1; });
}

std::vector<int> Word::containsWhichTiles(const Piece& piece) const {
  std::vector<int> places;
  for (int i = 0; i < piece.size(); ++i) {
    if (letterAt(piece.getTile(i)) != -1) places.push_back(i);
  }
  return places;
}

// The order follows the pieces and their tiles, so the letter numbers needn't ascend.
std::vector<int> Word::whichLettersInPieces(const Piece::List& pieces) const {
  std::vector<int> letters;
  for (const auto& piece : pieces) {
    for (const int tile : containsWhichTiles(*piece)) {
      letters.push_back(letterAt(piece->getTile(tile)));
    }
  }
  return letters;
}

// The lists are letters, rows and columns. A horizontal word of five letters from (2, 3) is
// bounded by (2, 2) and (2, 8).
Piece::Ptr Word::getStartStop() const {
  const int end = size();
  return Piece::vectorsToPiece({"-", "-"},
                               {hor_ ? minRow() : minRow() - 1, hor_ ? minRow() : minRow() + end},
                               {hor_ ? minCol() - 1 : minCol(), hor_ ? minCol() + end : minCol()});
}

// The joined texts are compared, not how they are split into tiles.
bool Word::equals(const Word& other) const {
  return hor_ == other.hor_ && firstCoord_ == other.firstCoord_ && word_ == other.word_;
}

std::string Word::toString() const {
  return word_ + (hor_ ? " hor" : " ver") + "[" + std::to_string(firstCoord_.row) + "," +
         std::to_string(firstCoord_.col) + "])";
}

}  // namespace tarso
