/*
 * Shows a fixed-size bubble whose tap plays a sound, opens the currency screen and then tells the
 * listeners of pressed. The drawing and placing methods let the base class do its work first and
 * then correct the result, so those calls must stay in front.
 */
#include "game/tutorial/UpsellTooltip.h"

#include "appearance/Dimentions.h"
#include "engine/display/Quad.h"
#include "ports/Dialogs.h"
#include "resources/Atlases.h"
#include "sound/Sounds.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double TOUCH_HEIGHT = 60;
constexpr double TOUCH_ABOVE = 5;
constexpr double SPIKE_MARGIN = 10;  // from the box's right edge
}  // namespace

UpsellTooltip::UpsellTooltip(const std::string& text, bool overridePosition)
    : TutorialToolTipClassic(
          text,
          {HEIGHT, HEIGHT, Dimentions::HEADER_HEIGHT_PORTRAIT, Dimentions::HEADER_HEIGHT_LANDSCAPE},
          true, POINT_UP),
      overridePosition_(overridePosition) {
  enterImmediately = true;
}

void UpsellTooltip::draw() {
  TutorialToolTipClassic::draw();
  const auto button = UIFactory::createInvisButton(WIDTH, TOUCH_HEIGHT);
  // The invisible button reaches from 5 above the holder's origin to 55 below it, beyond the box's
  // own height of 40.
  tutorialHolderOuter_->addChild(button->display())->setY(-TOUCH_ABOVE);
  button->released.add(this, &UpsellTooltip::openCoinsScreen);
}

void UpsellTooltip::openCoinsScreen() {
  Sounds::playSound(Sounds::FORWARD);
  Dialogs::instance().showGetCurrencyScreen();
  pressed.dispatch();
}

void UpsellTooltip::drawBg() {
  TutorialToolTipClassic::drawBg();
  bgBox_->setWidth(WIDTH);
}

void UpsellTooltip::drawSpike() {
  TutorialToolTipClassic::drawSpike();
  // The base class has set the holder's width, so the scale goes back to 1 before that width is
  // read. A tip 20 wide is then centred at 120 - 10 - 10 = 100.
  spikeHolder_->setScale(1);
  spikeHolder_->setX(WIDTH - spikeHolder_->width() / 2 - SPIKE_MARGIN);
}

std::shared_ptr<engine::Image> UpsellTooltip::getTipUpAsset() const {
  return Atlases::mcCommon().createImage("TutorialTipUpSmall");
}

void UpsellTooltip::updatePosition() {
  // Returns before the base class runs too, or that would move the bubble from where its owner put
  // it.
  if (overridePosition_) return;
  TutorialToolTipClassic::updatePosition();
  tutorialHolderOuter_->setX(Dimentions::GAME_WIDTH - WIDTH -
                             (Dimentions::NOTCH_ON_RIGHT ? Dimentions::NOTCH_HEIGHT : 0));
}

}  // namespace tarso
