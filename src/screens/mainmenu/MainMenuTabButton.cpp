#include "screens/mainmenu/MainMenuTabButton.h"

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/display/Quad.h"
#include "engine/display/Touch.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"

namespace tarso {
namespace {

constexpr double TAB_ICON_Y = 4;
constexpr double TAB_LABEL_HEIGHT = 16;
constexpr double TAB_BADGE_SCALE = 0.8;
constexpr double TAB_BADGE_Y = 3;
constexpr int HIGHEST_NUMBER = 5;

}  // namespace

void MainMenuTabButton::init() {
  Sprite::init();
  icon_ = addChild(Atlases::mcCommon().createImage(iconName_));
  icon_->setPosition((WIDTH - icon_->width()) / 2, TAB_ICON_Y);
  const double size = Lang::instance().useDeviceFont().empty() ? 14 : 12;
  label_ = addChild(engine::make<engine::TextField>(WIDTH, TAB_LABEL_HEIGHT, text_,
                                                    Fonts::getTextFormat(size, Colours::WHITE)));
  label_->setWrapping(false);
  label_->setY(TAB_ICON_Y + icon_->height());

  const auto hitArea = addChild(engine::make<engine::Quad>(WIDTH, height_));
  hitArea->setAlpha(0);
  hitArea->touched.add(this, [this, hitArea = hitArea.get()](engine::TouchEvent& event) {
    if (!selected_ && event.touch(*hitArea, engine::TouchPhase::Began)) pressed.dispatch();
  });
}

void MainMenuTabButton::select(bool selected) {
  selected_ = selected;
  const engine::Colour colour = selected ? Colours::YELLOW : Colours::WHITE;
  icon_->setColour(colour);
  engine::TextFormat format = label_->format();
  format.colour = colour;
  label_->setFormat(format);
}

void MainMenuTabButton::showNumberBadge(int number) {
  if (badge_) std::exchange(badge_, nullptr)->destroy();
  if (number <= 0) return;
  const std::string symbol =
      number > HIGHEST_NUMBER ? "NewPacksBadge" : "NewPacksBadge_" + std::to_string(number);
  badge_ = addChild(Atlases::mcCommon().createImage(symbol));
  badge_->setTouchable(false);
  badge_->setScale(TAB_BADGE_SCALE);
  badge_->setPosition(icon_->x() + icon_->width(), TAB_BADGE_Y);
}

}  // namespace tarso
