/*
 * Fixes the feeding order once, at construction, as a queue, and derives the rest from how long
 * that queue still is. Handing out a piece shortens it, which moves the counts and the current
 * portion along, so no separate portion counter has to be kept in step.
 */
#include "game/builders/PieceDripFeeder.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "game/builders/PieceFeederOrderStrategy.h"

namespace tarso {

PieceDripFeeder::PieceDripFeeder(const Pieces& piecesInPlay, const Pieces& piecesOutOfPlay,
                                 std::vector<int> portions, double chanceOfForcedJoinable,
                                 bool startFromCenter)
    : portions_(std::move(portions)),
      totalPieces_(static_cast<int>(piecesInPlay.size() + piecesOutOfPlay.size())) {
  PieceFeederOrderStrategy strategy(piecesInPlay, piecesOutOfPlay, chanceOfForcedJoinable,
                                    startFromCenter);
  const Pieces order = strategy.getPieceFeedOrder();
  orderedPiecesToFeed_.assign(order.begin(), order.end());
}

std::shared_ptr<PieceModel> PieceDripFeeder::getNextPiece() {
  if (orderedPiecesToFeed_.empty()) return nullptr;
  const auto piece = orderedPiecesToFeed_.front();
  orderedPiecesToFeed_.pop_front();
  return piece;
}

// Adds up portions from the end until they cover the waiting pieces. With {2, 3, 5} and 8 waiting,
// 5 is too few and 5 + 3 is enough, so index 1.
int PieceDripFeeder::getCurrentPortionIndex() const {
  int piecesFromHereOn = 0;
  for (int index = static_cast<int>(portions_.size()) - 1; index >= 0; --index) {
    piecesFromHereOn += portions_[index];
    if (piecesFromHereOn >= getNumPiecesOutOfPlay()) return index;
  }
  throw engine::Error("Error assigning Portions _totalPieces: " + std::to_string(totalPieces_) +
                      " " + engine::join(portions_, ","));
}

// With {2, 3, 5} and 3 in play, the first portion uses up 2, and the second lacks 3 - 1 = 2.
int PieceDripFeeder::getNumPiecesLeftInCurrentPortion() const {
  int fed = getNumPiecesInPlay();
  for (const int portion : portions_) {
    if (portion > fed) return portion - fed;
    fed -= portion;
  }
  return 0;
}

}  // namespace tarso
