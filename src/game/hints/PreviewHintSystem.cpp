/*
 * Replaces the base class's set of buttons by the share button, which jigsaws do not get, and puts
 * it in first place.
 */
#include "game/hints/PreviewHintSystem.h"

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
  for (const auto& button : buttons()) button->placeFirst();
}

}  // namespace tarso
