#include "app/Screens.h"

#include <utility>

#include "app/PlainMenu.h"
#include "app/PuzzleLauncher.h"
#include "app/commands/CommandQueue.h"
#include "app/commands/StepCommand.h"
#include "game/GameInitData.h"
#include "game/GameView.h"
#include "game/LaunchImages.h"
#include "initialisation/LoadAtlasCommand.h"
#include "ports/AppMain.h"
#include "ports/Dialogs.h"
#include "resources/AtlasAssets.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "ui/GlobalLayers.h"

namespace tarso {

using engine::make;

void Screens::transitThen(engine::Callback<> next) { next(); }

void Screens::screenReady() { screenReadySignal.dispatch(); }

void Screens::endLoad() {
  if (queue_) std::exchange(queue_, nullptr)->destroy();
}

void Screens::load(const Commands& commands, const engine::Callback<>& loaded) {
  endLoad();
  queue_ = make<CommandQueue>();
  for (const auto& command : commands) queue_->push(command);
  queue_->completed.addOnce(this, [this, loaded] {
    endLoad();
    loaded();
  });
  queue_->start();
}

void Screens::destroyScreens(bool hidePopups) {
  endLoad();
  if (hidePopups) {
    Dialogs::instance().hidePopup();
    Dialogs::instance().closeAnyScreenPopups();
  }
  for (const auto& screen : std::exchange(current_, {})) screen->destroy();
}

void Screens::show(const std::shared_ptr<engine::DisplayObject>& screen) {
  destroyScreens();
  current_.push_back(screen);
  GlobalLayers::instance().screenHolder->addChild(screen);
}

void Screens::loadAssetsThenShowMainMenu(const std::vector<std::string>& /*initialDrillOrder*/,
                                         bool /*forceTitlePage*/) {
  destroyScreens();
  load({make<LoadAtlasCommand>(Atlases::MAIN_MENU_ASSETS, AtlasAssets::MAIN_MENU_TESTASSET)},
       {this, [this] {
          show(make<PlainMenu>());
          screenReady();
        }});
}

void Screens::loadAssetsThenShowHome() { loadAssetsThenShowMainMenu(); }
void Screens::loadAssetsThenShowPacksRoot() { loadAssetsThenShowMainMenu(); }
void Screens::loadAssetsThenShowGoldenGalleryScreen() { loadAssetsThenShowMainMenu(); }
void Screens::loadAssetsThenShowUnlockedPackCollectionScreen() { loadAssetsThenShowMainMenu(); }
void Screens::loadAssetsThenShowPuzzleSelectScreen(int /*forceIndex*/) {
  loadAssetsThenShowMainMenu();
}
void Screens::loadAssetsThenShowPuzzleSelectScreenUGC(
    const std::string& /*title*/, const std::vector<std::shared_ptr<PuzzleData>>& /*puzzles*/) {
  loadAssetsThenShowMainMenu();
}

void Screens::loadAssetsThenShowGameView(const std::shared_ptr<GameInitData>& launch) {
  destroyScreens();
  const auto loadPictures = [launch](const engine::Callback<>& done) {
    launch->assetsLoadedSignal.addOnce(done);
    launch->assetsErrorSignal.addOnce(done);
    LaunchImages::load(*launch);
  };
  const auto loadBackground = [launch](const engine::Callback<>& done) {
    Backgrounds::instance().bgLoadedSignal.addOnce(done);
    Backgrounds::instance().loadBgTexture(launch->getBgTextureName());
  };
  load({make<LoadAtlasCommand>(Atlases::GAME_ASSETS, AtlasAssets::GAME_TESTASSET),
        make<StepCommand>(loadPictures), make<StepCommand>(loadBackground)},
       {this, [this, launch] { showGameView(launch); }});
}

void Screens::showGameView(const std::shared_ptr<GameInitData>& launch) {
  const auto view = GameView::instantiate(launch);
  PuzzleLauncher::instance().setupGameViewEventListeners(*view);
  show(view);
  screenReady();
  AppMain::instance().transitionExitCompleteSignal.dispatch();
}

void Screens::handlePuzzleLaunch(const std::shared_ptr<GameInitData>& launch) {
  transitThen({this, [this, launch] { loadAssetsThenShowGameView(launch); }});
}

void Screens::handleParcelDownloadStarted() { transitThen(); }
void Screens::handleParcelDownloadProgress(int /*percent*/) {}

}  // namespace tarso
