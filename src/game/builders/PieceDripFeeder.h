#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "game/models/PieceModel.h"

namespace tarso {

/// Hands out the pieces that wait off the board, one at a time, in an order that is fixed when the
/// feeder is made.
class PieceDripFeeder {
 public:
  /// `portions` is empty without portion control.
  PieceDripFeeder(const Pieces& piecesInPlay, const Pieces& piecesOutOfPlay,
                  std::vector<int> portions, double chanceOfForcedJoinable = 1,
                  bool startFromCenter = false);

  /// Null when all were handed out.
  std::shared_ptr<PieceModel> getNextPiece();

  int getNumPiecesOutOfPlay() const { return static_cast<int>(orderedPiecesToFeed_.size()); }
  int getNumPiecesInPlay() const { return totalPieces_ - getNumPiecesOutOfPlay(); }

  // With portions only.

  /// Of the next piece; of the last portion once all were handed out. Throws when the portions
  /// don't cover all pieces.
  int getCurrentPortionIndex() const;
  /// How many more make the portion complete that has been begun, or the next one.
  int getNumPiecesLeftInCurrentPortion() const;

 private:
  std::deque<std::shared_ptr<PieceModel>> orderedPiecesToFeed_;
  std::vector<int> portions_;
  int totalPieces_;
};

}  // namespace tarso
