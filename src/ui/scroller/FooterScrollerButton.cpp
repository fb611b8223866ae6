/*
 * Builds a link from a faint box, a centred label and a thin line around both. init calls the
 * drawing steps once, after the base has set itself up, and label and line share one colour.
 */
#include "ui/scroller/FooterScrollerButton.h"

#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"

namespace tarso {

void FooterScrollerButton::init() {
  ScrollerButton::init();
  addBox("Box_3", {0, 0, buttonWidth_, HEIGHT})->setAlpha(0.1);
  drawLabel();
  drawKeyline();
}

void FooterScrollerButton::drawLabel() {
  const auto format =
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour_, engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Centre, forceBitmapFont_);
  addChild(engine::make<engine::TextField>(buttonWidth_, HEIGHT, label_, format));
}

void FooterScrollerButton::drawKeyline() {
  // The bars lie inside the button's bounds, so the line adds nothing to its size: at a width of
  // 281 the right bar is at x 280, and the bottom one at y 39 of 40.
  for (const engine::Rect& bar : {engine::Rect{0, 0, buttonWidth_, 1},
                                  {0, HEIGHT - 1, buttonWidth_, 1},
                                  {0, 0, 1, HEIGHT},
                                  {buttonWidth_ - 1, 0, 1, HEIGHT}}) {
    addChild(engine::make<engine::Quad>(bar.width, bar.height, colour_))->setPosition(bar.x, bar.y);
  }
}

void FooterScrollerButton::out() {
  setOver(false);
  // Leaving also removes any filter set on the button, which over() does not put back.
  setFilter(nullptr);
}

}  // namespace tarso
