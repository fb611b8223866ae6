/*
 * Changes a slicing by random cuts and merges while its words stay fixed. The constructor reads
 * the layout and the words once; cutPiece and mergePieces then build a new list of pieces and hand
 * it to update, which replaces the slicing and works out again which pieces lie on which word.
 * Piece ids are places in that list, so an id taken before a cut or merge may name another piece
 * afterwards. mutate chooses the kind of change from the sizes of the pieces.
 */
#include "algorithms/Puzzle.h"

#include <cmath>

#include "algorithms/MatrixFunctions.h"
#include "algorithms/Sets.h"
#include "algorithms/StringMatcher.h"
#include "engine/base/Random.h"

namespace tarso {
namespace {

constexpr int MANY_SINGLES = 3;
constexpr double CHANCE_TO_MERGE_FEW_SINGLES = 0.3;
constexpr double CHANCE_TO_CUT_BIG_PIECES = 0.8;
constexpr double CHANCE_TO_CUT_SMALL_PIECES = 0.2;

}  // namespace

Puzzle::Puzzle(Slicing slicing, bool isWordPuzzle)
    : slicing_(std::move(slicing)),
      isWordPuzzle_(isWordPuzzle),
      layout_(Layout::slicingToLayout(slicing_)) {
  // Without words getNeighbour finds no partner, so the merges with a neighbour return false for
  // such a puzzle.
  if (!isWordPuzzle) return;
  words_ = layout_.getWords();
  piecesWords_ = Word::wordsToPieces(words_, getPieces());
}

void Puzzle::update(Piece::List pieces) {
  slicing_ = Slicing(std::move(pieces));
  if (isWordPuzzle_) piecesWords_ = Word::wordsToPieces(words_, getPieces());
}

std::vector<std::string> Puzzle::getDuplicateSubstrings(bool horizontal) const {
  Word::List words;
  for (const auto& word : words_) {
    if (word->isHorizontal() == horizontal) words.push_back(word);
  }
  return StringMatcher::getDuplicateSubstrings(words);
}

Piece::List Puzzle::getPiecesForWordIdx(int i) const {
  Piece::List pieces;
  for (const int id : piecesWords_.at(i)) pieces.push_back(getPieces()[id]);
  return pieces;
}

Piece::List Puzzle::getPiecesForWord(const Word& word) const {
  for (std::size_t i = 0; i < words_.size(); ++i) {
    if (words_[i]->getText() == word.getText()) return getPiecesForWordIdx(static_cast<int>(i));
  }
  return {};
}

Piece::Ptr Puzzle::getPiecesForWordContainsTile(const Word& word, const TileData& tile) const {
  for (std::size_t i = 0; i < words_.size(); ++i) {
    // Goes on after a word that lacks the tile, since a later word with the same text may have it.
    if (words_[i]->getText() != word.getText()) continue;
    for (const int id : piecesWords_[i]) {
      for (const auto& own : getPieces()[id]->getTiles()) {
        if (own->equals(tile)) return getPieces()[id];
      }
    }
  }
  return nullptr;
}

int Puzzle::scoreSlicing(int averagePieceSize) const {
  int score = 0;
  for (const auto& piece : getPieces()) {
    // Squaring makes too small and too big count alike: sizes 3 and 6 with 4 wanted score 1 + 4 =
    // 5.
    const int difference = piece->size() - averagePieceSize;
    score += difference * difference;
  }
  return score;
}

void Puzzle::cutPiece(int piece) {
  TileData::List rest = slicing_.getPiece(piece).getTiles();
  if (rest.size() < 2) return;

  // The first two of the shuffled indices are the tiles from which the two parts grow.
  const auto order =
      MatrixFunctions::shuffleVector(Sets::sequence(0, static_cast<int>(rest.size()) - 1));
  TileData::List partA = {rest[order[0]]};
  TileData::List partB = {rest[order[1]]};
  rest = Sets::diff(rest, {partA[0], partB[0]});

  // In turns each part takes all that touches it. What neither can reach ends with part B.
  std::size_t restBefore = 0;
  for (bool turnOfA = true; !rest.empty(); turnOfA = !turnOfA) {
    if (turnOfA) {
      // Checked on A's turns only, when both parts have had a go since the last check. If nothing
      // was taken in that round, nothing will be later, and the loop would never end.
      if (rest.size() == restBefore) break;
      restBefore = rest.size();
    }
    TileData::List& part = turnOfA ? partA : partB;
    const TileData::List added = TileData::getNeighbours(part, rest);
    part.insert(part.end(), added.begin(), added.end());
    rest = Sets::diff(rest, added);
  }
  partB.insert(partB.end(), rest.begin(), rest.end());

  Piece::List pieces = getPieces();
  // Later ids move down by one: cutting piece 1 of 4 leaves the others as 0, 1 and 2 and adds the
  // parts as 3 and 4.
  pieces.erase(pieces.begin() + piece);
  pieces.push_back(std::make_shared<Piece>(std::move(partA)));
  pieces.push_back(std::make_shared<Piece>(std::move(partB)));
  update(std::move(pieces));
}

void Puzzle::mergePieces(int piece1, int piece2) {
  Piece::List pieces = getPieces();
  pieces[piece1] = pieces[piece1]->mergeWith(*pieces[piece2]);
  // When piece2 is the lower id, the merged piece slides down by one: merging 4 with 2 leaves it
  // at 3. The two ids must differ.
  pieces.erase(pieces.begin() + piece2);
  update(std::move(pieces));
}

int Puzzle::getNeighbour(int pieceId, bool horizontal) const {
  for (std::size_t i = 0; i < words_.size(); ++i) {
    const std::vector<int>& ids = piecesWords_[i];
    if (words_[i]->isHorizontal() != horizontal || !Sets::contains(ids, pieceId)) continue;
    // Words are tried in their order; only the pieces within a word are shuffled. Sharing a word
    // isn't enough, as a third piece may lie between the two.
    for (const int other : MatrixFunctions::shuffleVector(Sets::diff(ids, {pieceId}))) {
      if (slicing_.getPiece(other).neighbours(slicing_.getPiece(pieceId))) return other;
    }
  }
  return -1;
}

bool Puzzle::mergeWithNeighbourDirected(int pieceId, bool horizontal) {
  const int partner = getNeighbour(pieceId, horizontal);
  if (partner == -1) return false;
  mergePieces(pieceId, partner);
  return true;
}

bool Puzzle::mergeWithNeighbour(int pieceId) {
  const bool horizontalFirst = engine::random() >= 0.5;
  // The second direction must be tried only after the first fails, since a merge changes the ids.
  return mergeWithNeighbourDirected(pieceId, horizontalFirst) ||
         mergeWithNeighbourDirected(pieceId, !horizontalFirst);
}

void Puzzle::mutate(int averagePieceSize) {
  // A lone piece has no partner, so cutting is the only change left.
  if (slicing_.size() == 1) return cutPiece(0);

  const double average = slicing_.getAveragePieceSize();
  // When all pieces are single tiles, only one merge is made; mergeAllSingles would go on until no
  // single was left or one found no partner.
  if (average == 1) {
    mergeWithNeighbour(static_cast<int>(engine::Random::instance().index(slicing_.size())));
    return;
  }

  const int singles = slicing_.getSingleCount();
  if (singles > MANY_SINGLES || (singles > 0 && engine::random() < CHANCE_TO_MERGE_FEW_SINGLES)) {
    return mergeAllSingles();
  }

  // Too big means at least one whole tile above the wanted size: with 5 wanted, an average of 5.9
  // is not, but 6 is.
  const bool areTooBig = std::trunc(average - averagePieceSize) > 0;
  if (engine::random() < (areTooBig ? CHANCE_TO_CUT_BIG_PIECES : CHANCE_TO_CUT_SMALL_PIECES)) {
    cutOneOf(slicing_.getBigPieces(averagePieceSize));
  } else {
    mergeOneOf(slicing_.getSmallPieces(averagePieceSize));
  }
}

void Puzzle::mergeAllSingles() {
  // A new single is looked up after each merge because the ids have shifted. Each merge removes a
  // piece, so the loop ends; it also ends at the first single without a partner.
  int single = slicing_.getSingle();
  while (single != -1 && mergeWithNeighbour(single)) single = slicing_.getSingle();
}

void Puzzle::cutOneOf(const std::vector<int>& ids) {
  if (!ids.empty()) cutPiece(MatrixFunctions::shuffleVector(ids).front());
}

void Puzzle::mergeOneOf(const std::vector<int>& ids) {
  if (!ids.empty()) mergeWithNeighbour(MatrixFunctions::shuffleVector(ids).front());
}

}  // namespace tarso
