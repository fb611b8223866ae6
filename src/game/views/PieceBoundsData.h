#pragma once

#include <memory>

#include "game/views/PieceView.h"

namespace tarso {

/// The outermost of some pieces, and the board points that they reach.
struct PieceBoundsData {
  std::shared_ptr<PieceView> highestPieceView;
  std::shared_ptr<PieceView> lowestPieceView;
  std::shared_ptr<PieceView> leftMostPieceView;
  std::shared_ptr<PieceView> rightMostPieceView;
  double topY = 0;
  double bottomY = 0;
  double leftX = 0;
  double rightX = 0;

  /// Over the pieces in play, or of these only the held ones and the first. Keeps what it has when
  /// no piece is in play.
  void updateDataFrom(const PieceViews& pieceViews, bool onlyDragging = false);

  bool hasValidBounds() const { return highestPieceView != nullptr; }
};

}  // namespace tarso
