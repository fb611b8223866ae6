#include "screens/transit/BusyIndicatorDisplay.h"

#include "appearance/Dimentions.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

void BusyIndicatorDisplay::init() {
  Sprite::init();
  if (options_.showBackground) addChild(Backgrounds::instance().createMenuBg());
  const auto symbol =
      addChild(Atlases::mcCommon().createMovie(options_.inverse ? "Busy2" : "Busy", true));
  if (options_.center) {
    symbol->setPosition(Dimentions::GAME_WIDTH / 2,
                        Dimentions::GAME_HEIGHT * options_.verticalCenter);
  }
}

}  // namespace tarso
