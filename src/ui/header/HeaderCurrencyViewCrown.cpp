/*
 * Draws a black, translucent crown and, once told to, hides it and puts the lit one in the same
 * place; the base class's counting hooks stay empty here.
 */
#include "ui/header/HeaderCurrencyViewCrown.h"

#include "appearance/Colours.h"
#include "engine/motion/DelayedCall.h"
#include "resources/Atlases.h"
#include "sound/Sounds.h"

namespace tarso {

namespace {

constexpr engine::Point CROWN_PLACE = {45, 8};
constexpr double CROWN_SCALE = 1.3;

std::shared_ptr<engine::Image> createCrown(const char* symbol) {
  const auto crown = Atlases::mcCommon().createImage(symbol);
  crown->setPosition(CROWN_PLACE);
  crown->setScale(CROWN_SCALE);
  crown->setTouchable(false);
  return crown;
}

}  // namespace

void HeaderCurrencyViewCrown::init() {
  HeaderCurrencyView::init();
  const auto crown = createCrown("CrownOff");
  crown->setColour(Colours::BLACK);
  crown->setAlpha(0.4);
  // Added after the base class has built its button and flight layer, so the crown lies above
  // both.
  dimCrown_ = addChild(crown);
}

void HeaderCurrencyViewCrown::makeCrown(bool animate) {
  if (!animate) return lightCrown();
  engine::delay(1, this, [this] {
    lightCrown();
    Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
  });
}

void HeaderCurrencyViewCrown::lightCrown() {
  dimCrown_->setVisible(false);
  addChild(createCrown("CrownOn"));
}

}  // namespace tarso
