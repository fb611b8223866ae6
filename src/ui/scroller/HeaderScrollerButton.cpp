/*
 * Draws a heading as capital letters centred on no box of its own size, but over a smaller one.
 */
#include "ui/scroller/HeaderScrollerButton.h"

#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"

namespace tarso {

void HeaderScrollerButton::init() {
  ScrollerButton::init();
  // Within 295 by 50 the box leaves 47 free at the left, 48 at the right, and 10 above and below.
  addBox(bgAssetName_, {47, 10, 200, 30});
  addChild(
      engine::make<engine::TextField>(WIDTH, HEIGHT, engine::toUpper(text_),
                                      Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM, textColour_)));
}

}  // namespace tarso
