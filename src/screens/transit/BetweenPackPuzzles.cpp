/*
 * Shows the number of the next puzzle on the small clue disc, or, in the MQ edition, no disc but a
 * ground of another scale. Callers go through instantiate(), which picks the class by the edition.
 */
#include "screens/transit/BetweenPackPuzzles.h"

#include "appconfig/Edition.h"
#include "appearance/Dimentions.h"
#include "resources/Backgrounds.h"
#include "screens/cluescreens/ClueDisc.h"

namespace tarso {

std::shared_ptr<BetweenPackPuzzles> BetweenPackPuzzles::instantiate(const TransitConfig& config) {
  if (AppConfig::APP_TYPE == CommonConfig::MQ) return engine::make<BetweenPackPuzzles_MQ>(config);
  return engine::make<BetweenPackPuzzles>(config);
}

void BetweenPackPuzzles::drawForeground() {
  const auto holder = addChild(engine::make<engine::Sprite>());
  holder->setPosition(ClueDisc::centre());
  holder->addChild(ClueDisc::create(ClueDisc::SMALL_RADIUS));
  holder->addChild(ClueDisc::createNumber(config().puzzleNumber, ClueDisc::colours().clue));
}

std::shared_ptr<engine::DisplayObject> BetweenPackPuzzles_MQ::createBackdrop() const {
  const auto ground = BetweenPackPuzzles::createBackdrop();
  if (!Backgrounds::instance().bgTiled()) {
    // As the board shows it from its smallest play area.
    constexpr double WIDTH = 34 * CommonConfig::GRID_SIZE * 0.7;
    // setScale() replaces the scale that the base has set, so the factor is multiplied by the
    // present one: 400 wide at 0.5, with 600 wanted, gives 0.75. The new size then needs centring
    // again.
    ground->setScale(WIDTH / ground->width() * ground->scaleX());
    engine::centreIn(*ground, {0, 0, Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT});
  }
  return ground;
}

}  // namespace tarso
