#include "app/PuzzleScreens.h"

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "game/GameInitData.h"
#include "game/tutorial/GameViewJigsawTutorial.h"
#include "game/tutorial/GameViewTutorial.h"
#include "gameeditor/GameEditorViewJigsaw_KT.h"

namespace tarso {

std::shared_ptr<GameView> PuzzleScreens::createTutorial(
    const std::shared_ptr<GameInitData>& launch) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return engine::make<GameViewJigsawTutorial>(launch);
  return engine::make<GameViewTutorial>(launch);
}

std::shared_ptr<GameView> PuzzleScreens::createEditor(const std::shared_ptr<GameInitData>& launch) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return nullptr;  // it has no editor yet
  if (launch->isJigsaw()) return engine::make<GameEditorViewJigsaw_KT>(launch);
  return engine::make<GameEditorView>(launch);
}

}  // namespace tarso
