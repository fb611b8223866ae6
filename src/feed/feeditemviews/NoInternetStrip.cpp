/*
 * Lays a grey ground under a line of text with an icon and passes a tap on through selected;
 * hiding the strip and asking the server again are left to the listener. The parts are made once
 * in init(), and onResize() places them, first from there and then at each resizeSignal.
 */
#include "feed/feeditemviews/NoInternetStrip.h"

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;
using D = Dimentions;

void NoInternetStrip::init() {
  Sprite::init();
  // The width of 1 lasts only until onResize() sets the real one.
  ground_ = addChild(make<engine::Quad>(1, HEIGHT, Colours::LIGHT_GRAY));
  message_ = addChild(make<engine::Sprite>());
  // Touches go to the ground behind the message, which is the button.
  message_->setTouchable(false);
  const auto text = message_->addChild(
      UIFactory::createLine(Lang::t("FEED_UNABLE_TO_CONNECT"),
                            Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, Colours::BLACK)));
  const auto icon = message_->addChild(Atlases::mcMenu().createImage("IconRefresh"));
  constexpr double GAP = 5;
  engine::centreIn(*text, {0, 0, text->width(), HEIGHT});
  engine::centreIn(*icon, {text->width() + GAP, 0, icon->width(), HEIGHT});
  make<ButtonWrapper3>(ground_, ButtonWrapper3::NONE)->released.add(this, [this] {
    selected.dispatch();
  });
  onResize();
  AppMain::instance().resizeSignal.add(this, &NoInternetStrip::onResize);
}

void NoInternetStrip::onResize() {
  constexpr double BESIDE_TABS = 325;
  const double width = D::isShortLandscape() ? BESIDE_TABS : D::GAME_WIDTH;
  ground_->setWidth(width);
  // Even when only 325 wide, the ground is centred in the full game width, and so stays behind the
  // message.
  engine::centreIn(*ground_, {0, 0, D::GAME_WIDTH, HEIGHT});
  engine::centreIn(*message_, {0, 0, D::GAME_WIDTH, HEIGHT});
  setY(D::HEADER_HEIGHT);
}

}  // namespace tarso
