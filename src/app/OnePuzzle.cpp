#include "app/OnePuzzle.h"

#include <utility>

#include "app/PuzzleLauncher.h"
#include "app/commands/CommandQueue.h"
#include "app/commands/StepCommand.h"
#include "engine/base/Error.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "game/LaunchImages.h"
#include "initialisation/LoadAtlasCommand.h"
#include "models/packs/PackDataManager.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "resources/AtlasAssets.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

void OnePuzzle::start(engine::Sprite& stage) {
  stage_ = &stage;
  PuzzleLauncher::instance().launchSignal.add(this, &OnePuzzle::load);
  PuzzleLauncher::instance().exitToMenu.add(this, &OnePuzzle::close);
  // A puzzle that was solved before pays nothing.
  PackDataManager::instance().loadPackList();
  engine::guard([] { UserData::gameProgress().load(); });
  const auto launch = [this] {
    PuzzleLauncher::instance().launchPackPuzzle(packId_, puzzleIndex_);
  };
  if (!engine::guard(launch)) App::start(stage);  // there is no such puzzle
}

void OnePuzzle::load(const std::shared_ptr<GameInitData>& launch) {
  queue_ = engine::make<CommandQueue>();
  queue_->push(engine::make<LoadAtlasCommand>(Atlases::GAME_ASSETS, AtlasAssets::GAME_TESTASSET));
  queue_->push(engine::make<StepCommand>([launch](const engine::Callback<>& done) {
    launch->assetsLoadedSignal.addOnce(done);
    launch->assetsErrorSignal.addOnce(done);
    LaunchImages::load(*launch);
  }));
  queue_->push(engine::make<StepCommand>([launch](const engine::Callback<>& done) {
    Backgrounds::instance().bgLoadedSignal.addOnce(done);
    Backgrounds::instance().loadBgTexture(launch->getBgTextureName());
  }));
  queue_->completed.addOnce(this, [this, launch] { show(launch); });
  queue_->start();
}

void OnePuzzle::show(const std::shared_ptr<GameInitData>& launch) {
  std::exchange(queue_, nullptr)->destroy();
  if (gameView_) gameView_->destroy();
  gameView_ = GameView::instantiate(launch);
  PuzzleLauncher::instance().setupGameViewEventListeners(*gameView_);
  stage_->addChild(gameView_);
  finishedInitialLoad.dispatch();
  AppMain::instance().transitionExitCompleteSignal.dispatch();
}

void OnePuzzle::close() {
  if (gameView_) std::exchange(gameView_, nullptr)->destroy();
  queue_ = engine::make<CommandQueue>();
  queue_->push(engine::make<LoadAtlasCommand>(Atlases::MAIN_MENU_ASSETS, "TitleButtonBg"));
  queue_->completed.addOnce(this, [this] { App::start(*stage_); });
  queue_->start();
}

}  // namespace tarso
