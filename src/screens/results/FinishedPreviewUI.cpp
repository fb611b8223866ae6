/*
 * Shows a single button on a panel, at the right in landscape and in the middle below in portrait.
 * Each resize sizes the panel anew, replaces the button and places the whole; a press goes out as
 * finishedSignal.
 */
#include "screens/results/FinishedPreviewUI.h"

#include "appearance/Dimentions.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "sound/Sounds.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"
#include "ui/buttons/UIButtonBase.h"

namespace tarso {
namespace {

constexpr double PANEL_PAD = 5;
constexpr double BUTTONS_BOTTOM_OFFSET = 75;
constexpr double BUTTONS_RIGHT_OFFSET = 180;
constexpr double BUTTON_WIDTH_PORTRAIT = 280;
constexpr double BUTTON_WIDTH_LANDSCAPE = 160;
constexpr double PREVIEW_BUTTON_HEIGHT = 50;

}  // namespace

void FinishedPreviewUI::init() {
  Sprite::init();
  panel_ = addChild(engine::make<engine::Sprite>());
  bg_ = panel_->addChild(UIFactory::createThemeImage(ThemeKeys::PANEL_BG));
  // Makes the first button too, as init itself adds none.
  onResize();
}

void FinishedPreviewUI::onResize() {
  const bool landscape = Dimentions::IS_LANDSCAPE;
  const double buttonWidth = landscape ? BUTTON_WIDTH_LANDSCAPE : BUTTON_WIDTH_PORTRAIT;
  const double width = buttonWidth + 2 * PANEL_PAD;
  bg_->setSize(width, PREVIEW_BUTTON_HEIGHT + 2 * PANEL_PAD);
  // Puts the panel's own zero at its middle, where the button is centred as well.
  bg_->setX(-width / 2);
  drawButton(buttonWidth);
  // In landscape the panel is 160 + 10 = 170 wide and its middle lies 180 - 85 = 95 from the right
  // edge, which leaves 10 free there.
  panel_->setPosition(landscape ? Dimentions::GAME_WIDTH - BUTTONS_RIGHT_OFFSET + width / 2
                                : Dimentions::GAME_WIDTH / 2,
                      Dimentions::GAME_HEIGHT - BUTTONS_BOTTOM_OFFSET);
}

void FinishedPreviewUI::drawButton(double width) {
  if (button_) button_->destroy();
  button_ = panel_->addChild(
      UIFactory::createButton(ButtonData::fromLabel("FINISHED"), width, PREVIEW_BUTTON_HEIGHT));
  button_->setPosition(0, PANEL_PAD + PREVIEW_BUTTON_HEIGHT / 2);
  button_->released.add(this, [this] {
    Sounds::playSound(Sounds::FORWARD);
    finishedSignal.dispatch();
  });
}

ScreenPadding FinishedPreviewUI::getScreenPadding() {
  if (Dimentions::IS_LANDSCAPE) return {.right = BUTTONS_RIGHT_OFFSET};
  return {.bottom = BUTTONS_BOTTOM_OFFSET};
}

}  // namespace tarso
