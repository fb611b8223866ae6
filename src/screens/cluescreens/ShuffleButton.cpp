#include "screens/cluescreens/ShuffleButton.h"

#include "appearance/Dimentions.h"
#include "resources/Atlases.h"
#include "ui/buttons/HintButton.h"

namespace tarso {

std::shared_ptr<HintButton> ShuffleButton::addTo(engine::Sprite& card) {
  const auto outer = card.addChild(engine::make<engine::Sprite>());
  const auto middle = outer->addChild(engine::make<engine::Sprite>());
  const auto face = engine::make<engine::Sprite>();
  face->addChild(Atlases::mcGame().createImage("HintButton_BG"));
  const auto icon = face->addChild(Atlases::mcGame().createImage("ShuffleButton"));
  middle->addChild(face);
  const auto button = engine::make<HintButton>(outer, middle, face, icon);
  button->disable();
  place(*button);
  return button;
}

void ShuffleButton::place(const HintButton& button) {
  const double notch = Dimentions::NOTCH_ON_RIGHT ? Dimentions::NOTCH_HEIGHT : 0;
  button.outer()->setPosition(Dimentions::GAME_WIDTH - 58 - notch, Dimentions::HEADER_HEIGHT + 8);
}

}  // namespace tarso
