/*
 * Finds in one pass the four extreme edges of the pieces and the piece behind each; a single piece
 * may hold several of them.
 */
#include "game/views/PieceBoundsData.h"

namespace tarso {

void PieceBoundsData::updateDataFrom(const PieceViews& pieceViews, bool onlyDragging) {
  bool isFirst = true;
  for (const auto& piece : pieceViews) {
    if (piece->model().isOutOfPlay()) continue;
    if (!isFirst && onlyDragging && !piece->touching) continue;
    const engine::Rect area = piece->getBoundsRelativeToStage();
    const auto widen = [&](bool further, double& edge, double value, auto& outermost) {
      // The first piece counted sets all four edges, which discards the values of an earlier
      // update. On a tie the earlier piece stays.
      if (!isFirst && !further) return;
      edge = value;
      outermost = piece;
    };
    widen(area.top() < topY, topY, area.top(), highestPieceView);
    widen(area.bottom() > bottomY, bottomY, area.bottom(), lowestPieceView);
    widen(area.left() < leftX, leftX, area.left(), leftMostPieceView);
    widen(area.right() > rightX, rightX, area.right(), rightMostPieceView);
    isFirst = false;
  }
}

}  // namespace tarso
