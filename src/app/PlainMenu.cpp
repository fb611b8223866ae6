#include "app/PlainMenu.h"

#include "appearance/Dimentions.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

void PlainMenu::init() {
  AppMain::instance().resizeSignal.add(this, &PlainMenu::layOut);
  layOut();
}

void PlainMenu::layOut() {
  const std::string title = "TitleContent";
  removeChildren();
  addChild(Backgrounds::instance().createMenuBg());
  const MyMovieCreator& menu = Atlases::mcMenu();
  if (!menu.library().has(title)) return;
  const auto picture = addChild(menu.library().create(title));
  engine::centreIn(*picture, {0, 0, Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT});
}

}  // namespace tarso
