#pragma once

#include "ports/GameViewKinds.h"

namespace tarso {

/// Those of the jigsaw edition, whose players make puzzles of their photos.
struct PuzzleScreens_MQ : GameViewKinds {
  std::shared_ptr<GameView> createTutorial(const std::shared_ptr<GameInitData>& launch) override;
  /// Puzzles of packs are played in admin mode too: there are no tools to edit them.
  std::shared_ptr<GameView> createEditor(const std::shared_ptr<GameInitData>& launch) override;
};

}  // namespace tarso
