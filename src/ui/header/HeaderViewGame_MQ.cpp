/*
 * Reduces the puzzle header to an arrow at the left and the currency view at the right, each moved
 * inwards when the notch is on its side. A challenge gets the crown view instead of the usual one.
 */
#include "ui/header/HeaderViewGame_MQ.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "ui/header/HeaderCurrencyViewCrown.h"

namespace tarso {

using D = Dimentions;

namespace {
constexpr double CURRENCY_HEIGHT = 43;  // level with the arrow
}  // namespace

void HeaderViewGame_MQ::init() {
  HeaderViewGame::init();
  // Must follow the base init, which is where the button comes into being.
  leftButton()->setColour(Colours::BLACK);
}

std::shared_ptr<HeaderCurrencyView> HeaderViewGame_MQ::createCurrencyView(bool inverse) const {
  if (challengeHeader_) return engine::make<HeaderCurrencyViewCrown>();
  return HeaderViewGame::createCurrencyView(inverse);
}

void HeaderViewGame_MQ::onResizeBackButton() {
  // The arrow moves in only if landscape notches are allowed for and the notch is not at the
  // right. Otherwise it starts at 0.
  const bool isNotchOnLeft = D::ALLOW_FOR_NOTCH_LANDSCAPE && !D::NOTCH_ON_RIGHT;
  leftButton()->setPosition(isNotchOnLeft ? D::NOTCH_HEIGHT : 0, topOffset());
}

void HeaderViewGame_MQ::onResizeCurrencyView() {
  currencyView()->setHeight(CURRENCY_HEIGHT);
  currencyView()->setPosition(
      D::GAME_WIDTH - HeaderCurrencyView::WIDTH - (D::NOTCH_ON_RIGHT ? D::NOTCH_HEIGHT : 0),
      topOffset());
}

}  // namespace tarso
