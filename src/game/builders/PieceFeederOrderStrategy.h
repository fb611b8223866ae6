#pragma once

#include "game/models/ModelMap.h"
#include "game/models/PieceModel.h"

namespace tarso {

/// In which order pieces come into play, so that each new one can usually be joined to what is
/// there. Pieces that would touch it on several sides are preferred.
class PieceFeederOrderStrategy {
 public:
  /// With chance 1 every piece but the first must touch those before it. The first may be the one
  /// at the centre of the picture.
  PieceFeederOrderStrategy(const Pieces& piecesInPlay, Pieces piecesOutOfPlay,
                           double chanceOfForcedJoinable, bool startFromCenter);

  Pieces getPieceFeedOrder();

 private:
  std::shared_ptr<PieceModel> takeNextPiece();
  PieceModel* getPieceAtCenter() const;
  PieceModel* drawJoinablePiece();
  Tiles getEligibleTiles();
  void activate(const PieceModel& piece);

  Pieces piecesOutOfPlay_;
  double chanceOfForcedJoinable_;
  bool startFromCenter_;
  // The tiles at their answer cells: all of them, and those in play or already in the order.
  ModelMap answerModelMap_;
  ModelMap activeAnswerModelMap_;
  Tiles edgeOfActiveTiles_;  // may still have neighbours that are not active
};

}  // namespace tarso
