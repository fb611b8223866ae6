#include "ui/PriceBox.h"

#include <cmath>

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::HorizontalAlign;

namespace {
constexpr double EDGE = 3;  // left free at each end of a level box
}

void PriceBox::init() {
  Sprite::init();
  drawBg();
  drawContent();
}

double PriceBox::getDefaultWidth() const { return Lang::instance().isLote() ? 55 : 47; }

double PriceBox::getWidth() const { return box_ ? box_->width() : getDefaultWidth(); }

std::shared_ptr<engine::Image> PriceBox::getBgBox() const {
  return movieCreator_.createImage(SkinTheme::instance().getString(ThemeKeys::BUY_BOX_BG_1));
}

engine::Colour PriceBox::getTextColour() const {
  return SkinTheme::instance().getColour(ThemeKeys::COIN_BOX_TEXT_COLOUR_1);
}

void PriceBox::drawBg() {
  const double width = getWidth();
  box_ = addChild(getBgBox());
  box_->setSize(width, HEIGHT);
}

void PriceBox::drawContent() {
  const auto content = addChild(engine::make<Sprite>());
  const auto text = content->addChild(UIFactory::createLine(
      priceString_,
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, getTextColour(), HorizontalAlign::Left),
      HEIGHT));
  text->setTouchable(false);
  if (!getIconName().empty()) {
    const auto icon = content->addChild(movieCreator_.createImage(getIconName()));
    icon->setY((HEIGHT - icon->height()) / 2);
    text->setX(icon->width() + getIconGap());
  }
  makeRoomFor(*text);
  content->setX(std::trunc((getWidth() - text->x() - text->width()) / 2));
}

void PriceBox::makeRoomFor(engine::TextField& text) {
  if (text.width() + 3 > getWidth()) box_->setWidth(std::floor(text.width() + 6));
}

std::shared_ptr<engine::Image> PriceBoxCoin::getBgBox() const {
  return movieCreator().createImage(SkinTheme::instance().getString(ThemeKeys::BUY_BOX_BG_2));
}

double PriceBoxCoin::getDefaultWidth() const {
  return priceString().size() > 3 ? 55 : PriceBox::getDefaultWidth();
}

engine::Colour PriceBoxCoin::getTextColour() const {
  return SkinTheme::instance().getColour(ThemeKeys::COIN_BOX_TEXT_COLOUR_2);
}

double PriceBox_MQ::getDefaultWidth() const { return Lang::instance().isLote() ? 55 : 45; }

PriceBoxLevel::PriceBoxLevel(int requiredLevel, MyMovieCreator movieCreator)
    : PriceBox_MQ(Lang::t("LEVEL_NUM_LONG", "<NUMBER>", std::to_string(requiredLevel)),
                  std::move(movieCreator)) {}

double PriceBoxLevel::getDefaultWidth() const { return Lang::instance().isLote() ? 70 : 60; }

/// In smaller letters where it would reach over the box's edges.
void PriceBoxLevel::makeRoomFor(engine::TextField& text) {
  const double room = getWidth() - text.x() - 2 * EDGE;
  if (text.width() <= room) return;
  text.setSizing(engine::TextField::Sizing::Fixed);
  text.setWrapping(false);
  text.setShrinking(true);
  text.setWidth(room);
}

void PriceBoxLevel::drawBg() {
  addChild(engine::make<engine::Quad>(getDefaultWidth(), HEIGHT, Colours::LIGHT_GRAY));
}

}  // namespace tarso
