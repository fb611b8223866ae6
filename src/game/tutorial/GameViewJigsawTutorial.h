#pragma once

#include "game/GameView.h"

namespace tarso {

/// The first jigsaw of all: always from its beginning, and on a board that no finger moves. So it
/// moves by itself when a piece was dropped where its player can't see it any more.
class GameViewJigsawTutorial : public GameView {
 public:
  using GameView::GameView;

 protected:
  bool shouldLoadPuzzleProgress() const override { return false; }
  bool shouldUseBgGestures() const override { return false; }
  bool levelShouldAutoScrollAtEdges() const override { return false; }
  void handlePieceDroppedAndFinishedAnimating(const std::shared_ptr<PieceView>& pieceView) override;
};

}  // namespace tarso
