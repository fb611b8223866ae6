#pragma once

#include <string>
#include <vector>

#include "algorithms/Layout.h"
#include "algorithms/Slicing.h"

namespace tarso {

/// A sliced puzzle as the search for false solutions sees it: its pieces, its words, and which
/// pieces lie on each word.
///
/// Pieces can be cut and merged; the letters stay on their cells, so the words stay the same. All
/// but the slicing and the layout exists for word puzzles only.
class Puzzle {
 public:
  Puzzle(Slicing slicing, bool isWordPuzzle);

  /// As it is after all cuts and merges; a new one replaces it at each.
  const Slicing& getSlicing() const { return slicing_; }
  const Piece::List& getPieces() const { return slicing_.getPieces(); }
  bool isWordPuzzle() const { return isWordPuzzle_; }

  const Layout& getLayout() const { return layout_; }
  int getLayoutR() const { return layout_.getTiles().rows(); }
  int getLayoutC() const { return layout_.getTiles().cols(); }

  /// Horizontal words, then vertical ones.
  const Word::List& getWords() const { return words_; }
  /// Texts of two or more letters that two words of the direction share. Looked for at each call.
  std::vector<std::string> getDuplicateSubstrings(bool horizontal) const;

  /// For each word the ids of its pieces, lowest first.
  const std::vector<std::vector<int>>& getPiecesWords() const { return piecesWords_; }
  Piece::List getPiecesForWordIdx(int i) const;
  /// Of the first word with the same text.
  Piece::List getPiecesForWord(const Word& word) const;
  /// The piece that holds the tile, among those of all words with the same text; null for none.
  Piece::Ptr getPiecesForWordContainsTile(const Word& word, const TileData& tile) const;

  /// 0 when every piece has the wanted size, and more the further they are from it.
  int scoreSlicing(int averagePieceSize) const;

  /// Two new pieces at the end of the list take the piece's place. A single tile stays as it is.
  void cutPiece(int piece);

  /// The merged piece takes the place of piece1, and the entry of piece2 is removed.
  void mergePieces(int piece1, int piece2);

  /// A piece beside this one on a word of that direction, chosen at random; -1 for none.
  int getNeighbour(int pieceId, bool horizontal) const;

  // False when there is nothing to merge with.
  bool mergeWithNeighbourDirected(int pieceId, bool horizontal);
  bool mergeWithNeighbour(int pieceId);

  /// One random cut or merge towards pieces of the wanted size.
  void mutate(int averagePieceSize);

 private:
  void update(Piece::List pieces);
  void mergeAllSingles();
  void cutOneOf(const std::vector<int>& ids);
  void mergeOneOf(const std::vector<int>& ids);

  Slicing slicing_;
  bool isWordPuzzle_;
  Layout layout_;
  Word::List words_;
  std::vector<std::vector<int>> piecesWords_;
};

}  // namespace tarso
