#include "game/hints/PreviewHintSystem.h"

#include "appearance/Dimentions.h"
#include "engine/display/Sprite.h"
#include "game/GameInitData.h"
#include "ui/buttons/HintButton.h"

namespace tarso {

void PreviewHintSystem::initButtons() {
  if (shouldShowShareButton()) initShareButton();
}

bool PreviewHintSystem::shouldShowShareButton() const {
  return !launch().isJigsaw() && HintSystem::shouldShowShareButton();
}

void PreviewHintSystem::onResize() {
  for (const auto& button : buttons()) {
    button->outer()->setPosition(Dimentions::GAME_WIDTH - 58, Dimentions::HEADER_HEIGHT + 8);
  }
}

}  // namespace tarso
