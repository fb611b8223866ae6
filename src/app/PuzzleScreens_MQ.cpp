#include "app/PuzzleScreens_MQ.h"

#include "game/GameInitData.h"
#include "game/tutorial/GameViewJigsawTutorial.h"
#include "gameeditor/GameEditorView_MQ.h"

namespace tarso {

std::shared_ptr<GameView> PuzzleScreens_MQ::createTutorial(
    const std::shared_ptr<GameInitData>& launch) {
  return engine::make<GameViewJigsawTutorial>(launch);
}

std::shared_ptr<GameView> PuzzleScreens_MQ::createEditor(
    const std::shared_ptr<GameInitData>& launch) {
  if (!launch->isUGCPuzzle) return nullptr;
  return engine::make<GameEditorView_MQ>(launch);
}

}  // namespace tarso
