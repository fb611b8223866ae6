/*
 * Draws the busy symbol, on the menu's ground if asked, and lets it fade in late. Position and
 * ground are fixed in init(), so after a resize the owner makes a new one.
 */
#include "screens/transit/BusyIndicatorDisplay.h"

#include "appearance/Dimentions.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"

namespace tarso {

namespace {
constexpr double APPEARS_AFTER = 0.25;  // in a shorter wait it would only flash
constexpr double APPEARS_IN = 0.2;
}  // namespace

void BusyIndicatorDisplay::init() {
  Sprite::init();
  if (options_.showBackground) addChild(Backgrounds::instance().createMenuBg());
  const auto symbol =
      addChild(Atlases::mcCommon().createMovie(options_.inverse ? "Busy2" : "Busy", true));
  if (options_.center) {
    symbol->setPosition(Dimentions::GAME_WIDTH / 2,
                        Dimentions::GAME_HEIGHT * options_.verticalCenter);
  }
  symbol->setAlpha(0);
  // Nothing is seen for the first 0.25 seconds, and the symbol is fully there after 0.45.
  engine::tween(symbol, APPEARS_IN).to(engine::ALPHA, 1).delay(APPEARS_AFTER);
}

}  // namespace tarso
