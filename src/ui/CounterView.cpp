#include "ui/CounterView.h"

#include <cmath>

#include "appearance/Colours.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "persistance/StoreCoins.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
/// A running number makes the box narrower only by more than this.
constexpr double SIGNIFICANT_LOSS = 10;
}  // namespace

void CounterView::init() {
  Sprite::init();
  bg_ = addChild(createBGAsset());
  bg_->setNineSlice({5, 5, 1, 1});
  initIcon();
  initText();
  initValue();
  listenForUpdates();
}

std::shared_ptr<engine::Image> CounterView::createBGAsset() const {
  return Atlases::mcGame().createImage("RoundedWhiteBoxWithKeyline");
}

void CounterView::initText() {
  valueText_ = addChild(UIFactory::createLine("0", getTextFormat()));
  valueText_->setTouchable(false);
  valueText_->setX(PADDING);
}

engine::TextFormat CounterView::getTextFormat() const {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER_LEGACY, Colours::BLACK,
                              engine::HorizontalAlign::Left, engine::VerticalAlign::Top, true);
}

void CounterView::initValue() {
  setText(std::to_string(StoreCoins::instance().getCoins()));
  onResize();
}

void CounterView::listenForUpdates() {
  StoreCoins::instance().coinsUpdateSignal.add(this, &CounterView::initValue);
}

double CounterView::getWidth() const { return bg_->width(); }
double CounterView::getHeight() const { return bg_->height(); }

void CounterView::setText(const std::string& text) { valueText_->setText(text); }

void CounterView::incrementDisplayedValue(int byAmount) {
  setText(std::to_string(std::atoi(valueText_->text().c_str()) + byAmount));
  onResize(true);
}

void CounterView::onResize(bool onlyChangeIfSignificant) {
  const double before = bg_->width();
  const double textWidth = std::ceil(valueText_->width() / 2) * 2;
  const double needed = valueText_->x() + textWidth + PADDING - 1 + getRightHandWidth();
  if (!onlyChangeIfSignificant || needed > before || needed + SIGNIFICANT_LOSS < before) {
    bg_->setWidth(needed);
  }
  valueText_->setY(std::max(0.0, std::ceil((getHeight() - valueText_->height()) / 2)));
  if (icon_) icon_->setY(std::floor((getHeight() - icon_->height()) / 2));
  if (needed != before) onResizedSignal.dispatch();
}

}  // namespace tarso
