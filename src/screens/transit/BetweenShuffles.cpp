/*
 * Repeats the last look of a shuffled puzzle's clue card: the shuffle button, the large disc and,
 * if there was one, the old clue from TransitConfig.
 */
#include "screens/transit/BetweenShuffles.h"

#include "engine/display/Image.h"
#include "screens/cluescreens/ClueDisc.h"
#include "screens/cluescreens/ShuffleButton.h"

namespace tarso {

void BetweenShuffles::drawForeground() {
  keep(ShuffleButton::addTo(*this));
  const auto holder = addChild(engine::make<engine::Sprite>());
  holder->setPosition(ClueDisc::centre());
  holder->addChild(ClueDisc::create(ClueDisc::largeRadius()));
  if (TransitConfig::oldClueString.empty()) return;
  const auto clue = holder->addChild(ClueDisc::createText(
      TransitConfig::oldClueLabel, TransitConfig::oldClueString, ClueDisc::colours()));
  // Moved up from where createText() put it, by the card's own slide.
  clue->setY(clue->y() - ClueDisc::SHUFFLE_SLIDE);
}

}  // namespace tarso
