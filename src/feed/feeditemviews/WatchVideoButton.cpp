/*
 * Draws a yellow bar with the video icon and the play caption, which are centred on it together.
 */
#include "feed/feeditemviews/WatchVideoButton.h"

#include "appearance/Colours.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;

void WatchVideoButton::init() {
  constexpr double TEXT_X = 30;
  Sprite::init();
  setTouchable(false);
  addChild(make<engine::Quad>(width_, HEIGHT, Colours::YELLOW));
  const auto content = addChild(make<engine::Sprite>());
  const auto icon = content->addChild(Atlases::mcCommon().createImage("IconVideo"));
  icon->setY((HEIGHT - icon->height()) / 2);
  const auto text = content->addChild(
      UIFactory::createLine(engine::toUpper(Lang::t("CTA_PLAY")),
                            Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::BLACK)));
  text->setPosition(TEXT_X, (HEIGHT - text->height()) / 2);
  // Icon and text share one sprite, so its width is known once both are in it. Content 70 wide in
  // a bar of 150 starts at 40, and its text at 40 + 30 = 70.
  content->setX((width_ - content->width()) / 2);
}

}  // namespace tarso
