#include "app/App.h"

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

App& App::instance() { return engine::service<App>(); }

void App::start(engine::Sprite& stage) {
  screen_ = stage.addChild(engine::make<engine::Sprite>());
  AppMain::instance().resizeSignal.add(this, &App::layOut);
  layOut();
  finishedInitialLoad.dispatch();
}

void App::layOut() {
  const std::string title = "TitleContent";
  screen_->removeChildren();
  screen_->addChild(Backgrounds::instance().createMenuBg());
  const MyMovieCreator& menu = Atlases::mcMenu();
  if (!menu.library().has(title)) return;
  const auto picture = screen_->addChild(menu.library().create(title));
  engine::centreIn(*picture, {0, 0, Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT});
}

}  // namespace tarso
