#pragma once

#include "game/GameView.h"

namespace tarso {

/// The first jigsaw of all: always from its beginning, and on a board that stays where it is.
class GameViewJigsawTutorial : public GameView {
 public:
  using GameView::GameView;

 protected:
  bool shouldLoadPuzzleProgress() const override { return false; }
  bool shouldUseBgGestures() const override { return false; }
  bool levelShouldAutoScrollAtEdges() const override { return false; }
};

}  // namespace tarso
