/*
 * Adds a disabled HintButton to a card and places it; whoever holds it must enable it.
 */
#include "screens/cluescreens/ShuffleButton.h"

#include "ui/buttons/HintButton.h"

namespace tarso {

std::shared_ptr<HintButton> ShuffleButton::addTo(engine::Sprite& card) {
  auto button = HintButton::addTo(card, "ShuffleButton");
  button->disable();
  button->placeFirst();
  return button;
}

}  // namespace tarso
