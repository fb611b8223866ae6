#include "app/PuzzleScreens.h"

#include "game/GameInitData.h"
#include "game/tutorial/GameViewTutorial.h"
#include "gameeditor/GameEditorViewJigsaw_KT.h"

namespace tarso {

std::shared_ptr<GameView> PuzzleScreens::createTutorial(
    const std::shared_ptr<GameInitData>& launch) {
  return engine::make<GameViewTutorial>(launch);
}

std::shared_ptr<GameView> PuzzleScreens::createEditor(const std::shared_ptr<GameInitData>& launch) {
  if (launch->isJigsaw()) return engine::make<GameEditorViewJigsaw_KT>(launch);
  return engine::make<GameEditorView>(launch);
}

}  // namespace tarso
