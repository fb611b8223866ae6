/*
 * Writes the offer's reward as a number over the reward area, centred across and a little below
 * the middle.
 */
#include "ui/scroller/IAPAdsScrollerButton.h"

#include <cmath>

#include "appearance/Colours.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double BELOW_MIDDLE = 4;  // where the calendar's leaf is
}

void IAPAdsScrollerButton::drawRewardLabel() {
  // A reward of -1 means no number at all, while 0 would be written.
  if (offer().reward == -1) return;
  const auto days = addChild(UIFactory::createLine(
      std::to_string(offer().reward),
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, Colours::WHITE,
                           engine::HorizontalAlign::Centre, engine::VerticalAlign::Centre, true)));
  // Only x is rounded down: a label 21 wide in an area of 60 starts at 19, not 19.5.
  days->setPosition(std::floor((getRewardWidth() - days->width()) / 2),
                    (HEIGHT - days->height()) / 2 + BELOW_MIDDLE);
}

}  // namespace tarso
