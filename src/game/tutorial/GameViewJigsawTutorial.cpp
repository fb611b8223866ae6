#include "game/tutorial/GameViewJigsawTutorial.h"

#include "game/play/PlayTable.h"

namespace tarso {

void GameViewJigsawTutorial::handlePieceDroppedAndFinishedAnimating(
    const std::shared_ptr<PieceView>& pieceView) {
  GameView::handlePieceDroppedAndFinishedAnimating(pieceView);
  const BoardFraming& framing = table().framing();
  if (state().isPlaying() && framing.tilesAreOffScreen()) {
    framing.driftToPieces(getScreenPadding());
  }
}

}  // namespace tarso
