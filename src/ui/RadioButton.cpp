#include "ui/RadioButton.h"

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Json.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double MARK_CENTRE = 20;
constexpr double TEXT_LEFT = 35;
constexpr double BELOW_TEXT = 10;
}  // namespace

RadioButton::RadioButton(engine::Json value, std::string text1, std::string text2,
                         MyMovieCreator mc, double buttonWidth)
    : value_(std::move(value)),
      text1_(std::move(text1)),
      text2_(std::move(text2)),
      mc_(std::move(mc)),
      buttonWidth_(buttonWidth) {}

void RadioButton::init() {
  Sprite::init();
  off_ = addChild(mc_.createImage("RadioOff"));
  on_ = addChild(mc_.createImage("RadioOn"));
  for (const auto& mark : {off_, on_}) mark->setPosition(MARK_CENTRE, MARK_CENTRE);

  double bottom = addLine(text1_, 9, 30);
  if (!text2_.empty()) bottom = addLine(text2_, 29, 70);

  const auto button = UIFactory::createInvisButton(buttonWidth_, bottom + BELOW_TEXT);
  button->pressed.add(this, &RadioButton::onPressed);
  addChild(button->display());
  deselect();
}

double RadioButton::addLine(const std::string& text, double y, double height) {
  const auto field = addChild(engine::make<engine::TextField>(
      buttonWidth_ - TEXT_LEFT, height, text,
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL,
                           SkinTheme::instance().getColour(ThemeKeys::PANEL_TEXT_COLOUR),
                           engine::HorizontalAlign::Left, engine::VerticalAlign::Top)));
  field->setPosition(TEXT_LEFT, y);
  return y + field->textBounds().height;
}

void RadioButton::onPressed() {
  if (!on_->visible()) selectedSignal.dispatch();
}

void RadioButton::select() {
  on_->setVisible(true);
  off_->setVisible(false);
}

void RadioButton::deselect() {
  on_->setVisible(false);
  off_->setVisible(true);
}

}  // namespace tarso
