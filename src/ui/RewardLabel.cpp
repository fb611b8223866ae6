#include "ui/RewardLabel.h"

#include <cmath>

#include "appearance/Colours.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

namespace {
constexpr double REWARD_PADDING = 6;
}

void RewardLabel::init() {
  Sprite::init();
  bg_ = addChild(getBG());
  bg_->setNineSlice({5, 5, 1, 1});
  text_ = addChild(UIFactory::createLine("", getTextFormat()));
  text_->setTouchable(false);
  text_->setX(REWARD_PADDING);
  setText(std::to_string(value_));
  setVisible(value_ >= 1);
}

std::shared_ptr<engine::Image> RewardLabel::getBG() const {
  return Atlases::mcCommon().createImage("RoundedWhiteBox");
}

engine::TextFormat RewardLabel::getTextFormat() const {
  return Fonts::getTextFormat(12, Colours::BLACK, engine::HorizontalAlign::Left,
                              engine::VerticalAlign::Centre, true);
}

void RewardLabel::setText(const std::string& text) {
  text_->setText(text);
  bg_->setWidth(2 * REWARD_PADDING + text_->width());
  text_->setY(std::max(0.0, std::trunc((bg_->height() - text_->height()) / 2)));
}

}  // namespace tarso
