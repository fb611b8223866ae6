/*
 * Draws pieces onto a grid of letters and reads words back from it. The builders differ in what
 * they do with positions: one keeps the cells, one shifts a piece into the corner, and one applies
 * each piece's own move. Words in both directions are read by the same helper, so the same rules
 * hold for both.
 */
#include "algorithms/Layout.h"

#include "algorithms/ReplacementPiece.h"
#include "algorithms/Slicing.h"

namespace tarso {
namespace {

// Each tile must land inside the grid, which throws otherwise. A letter already there is
// overwritten.
void drawPiece(Layout::Letters& letters, const Piece& piece, int rowMove, int colMove) {
  for (const auto& tile : piece.getTiles()) {
    letters.at(tile->getRow() + rowMove, tile->getCol() + colMove) = tile->getLetter();
  }
}

/// The words along one line of cells.
void readLine(const Layout::Letters& letters, bool horizontal, int line, Word::List& words) {
  const int length = horizontal ? letters.cols() : letters.rows();
  std::vector<std::string> run;
  // Goes one step past the end, so that a run reaching the edge is closed like one that meets an
  // empty cell. In "CAT.A", step 3 yields CAT with start 3 - 3 = 0, and step 5 drops the single A.
  for (int i = 0; i <= length; ++i) {
    if (i < length) {
      const std::string& letter = horizontal ? letters.at(line, i) : letters.at(i, line);
      if (!letter.empty()) {
        run.push_back(letter);
        continue;
      }
    }
    const int start = i - static_cast<int>(run.size());
    if (run.size() >= 2) {
      words.push_back(std::make_shared<Word>(
          run, horizontal, horizontal ? Coords(line, start) : Coords(start, line)));
    }
    run.clear();
  }
}

}  // namespace

Layout Layout::slicingToLayout(const Slicing& slicing) {
  const auto [maxRow, maxCol] = slicing.getMaxRowAndCol();
  Letters letters(maxRow + 1, maxCol + 1);
  for (const auto& piece : slicing.getPieces()) drawPiece(letters, *piece, 0, 0);
  return Layout(std::move(letters));
}

Layout Layout::pieceToLayout(const Piece& piece) {
  const int top = piece.minRow();
  const int left = piece.minCol();
  // A piece in rows 3 to 4 and columns 5 to 6 gets a 2 x 2 grid, and its tile (4, 5) goes to (1,
  // 0).
  Letters letters(piece.maxRow() - top + 1, piece.maxCol() - left + 1);
  drawPiece(letters, piece, -top, -left);
  return Layout(std::move(letters));
}

Layout Layout::replacementPiecesToLayout(const std::vector<ReplacementPiece>& pieces, int r,
                                         int c) {
  Letters letters(r, c);
  for (const ReplacementPiece& replacement : pieces) {
    if (replacement.isEmpty()) continue;
    for (const auto& tile : replacement.getPiece()->getTiles()) {
      // The H move is added to the row and the V move to the column.
      const int row = tile->getRow() + replacement.getMovedH();
      const int col = tile->getCol() + replacement.getMovedV();
      if (letters.contains(row, col)) letters.at(row, col) = tile->getLetter();
    }
  }
  return Layout(std::move(letters));
}

int Layout::countTiles() const {
  int count = 0;
  for (int row = 0; row < tiles_.rows(); ++row) {
    for (int col = 0; col < tiles_.cols(); ++col) count += !tiles_.at(row, col).empty();
  }
  return count;
}

Word::List Layout::getHorizontalWords() const {
  Word::List words;
  for (int row = 0; row < tiles_.rows(); ++row) readLine(tiles_, true, row, words);
  return words;
}

Word::List Layout::getVerticalWords() const {
  Word::List words;
  for (int col = 0; col < tiles_.cols(); ++col) readLine(tiles_, false, col, words);
  return words;
}

Word::List Layout::getWords() const {
  Word::List words = getHorizontalWords();
  for (const auto& word : getVerticalWords()) words.push_back(word);
  return words;
}

std::string Layout::toString() const {
  std::string text;
  for (int row = 0; row < tiles_.rows(); ++row) {
    for (int col = 0; col < tiles_.cols(); ++col) {
      const std::string& letter = tiles_.at(row, col);
      // Every cell takes a space on both sides, and a dot stands for an empty one, so that columns
      // line up.
      text += " " + (letter.empty() ? "." : letter) + " ";
    }
    text += "\n";
  }
  return text;
}

}  // namespace tarso
