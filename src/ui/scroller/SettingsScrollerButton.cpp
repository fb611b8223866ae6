#include "ui/scroller/SettingsScrollerButton.h"

#include <cmath>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {

constexpr double ICON_LEFT = 23;
constexpr double LABEL_LEFT = 60;
constexpr double TICK_FROM_RIGHT = 45;

engine::TextFormat settingsFormat() {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_MEDIUM_2,
                              SkinTheme::instance().getColour(ThemeKeys::BUTTON_TEXT_COLOUR),
                              engine::HorizontalAlign::Left);
}

}  // namespace

void SettingsScrollerButton::init() {
  ScrollerButton::init();
  labelString_ = engine::toUpper(labelString_);
  addedToStage.addOnce(this, &SettingsScrollerButton::draw);
}

void SettingsScrollerButton::draw() {
  addBox("Box_3", {0, 0, getWidth(), getHeight()});
  tick_ = addChild(Atlases::mcCommon().createImage("Tick"));
  tick_->setPosition(width() - TICK_FROM_RIGHT, (getHeight() - tick_->height()) / 2);
  tick_->setVisible(ticked);
  label_ = addChild(UIFactory::createLine(labelString_, settingsFormat(), getHeight()));
  label_->setX(LABEL_LEFT);
  raiseBadge();
  if (icon_.empty()) return;
  const auto icon = addChild(Atlases::mcCommon().createImage(icon_));
  icon->setPosition(ICON_LEFT, std::floor((getHeight() - icon->height()) / 2));
}

void SettingsScrollerButton::updateLabel(const std::string& newLabel, const std::string& font) {
  labelString_ = newLabel;
  const bool isOtherFont = std::exchange(font_, font) != font;
  if (!label_) return;
  if (isOtherFont) label_->setFormat(settingsFormat());
  label_->setText(newLabel);
}

void SettingsScrollerButton::showTick(bool show) {
  ticked = show;
  if (tick_) tick_->setVisible(show);
}

void SettingsScrollerButton::out() {
  setOver(false);
  setFilter(nullptr);
}

}  // namespace tarso
