#pragma once

#include "ports/GameViewKinds.h"

namespace tarso {

/// The puzzle screens that are more than that, of the word editions.
struct PuzzleScreens : GameViewKinds {
  std::shared_ptr<GameView> createTutorial(const std::shared_ptr<GameInitData>& launch) override;
  std::shared_ptr<GameView> createEditor(const std::shared_ptr<GameInitData>& launch) override;
};

}  // namespace tarso
