#include "screens/mainmenu/TitleHeader.h"

#include <algorithm>

#include "appearance/Dimentions.h"
#include "engine/display/Image.h"
#include "resources/Atlases.h"
#include "ui/ButtonWrapper3.h"

namespace tarso {

namespace {
constexpr double FADES_FROM = -200;
constexpr double GONE_AT = -250;
constexpr double RISES_BY = 5;
constexpr double LEAST_TOUCHABLE = 0.5;
constexpr engine::Point NEWS_FROM_SETTINGS = {59, 21.5};  // level with them
}  // namespace

void TitleHeader::initButtons() {
  HeaderViewTitle::initButtons();
  newsButton_ = addChild(engine::make<Sprite>());
  newsButton_->addChild(Atlases::mcMenu().createImage("NewsButton"));
  newsNumber_ = newsButton_->addChild(Atlases::mcMenu().createImage("NewsNumber"));
  newsNumber_->setTouchable(false);
  const auto news = engine::make<ButtonWrapper3>(newsButton_);
  news->released.add(this, [this] { newsPressed.dispatch(); });
  news->firstFingerOnly = true;  // they would open over what the other finger chooses
}

void TitleHeader::onResizeBackButton() {
  HeaderViewTitle::onResizeBackButton();
  newsButton_->setPosition(leftButton()->position() + NEWS_FROM_SETTINGS);
}

void TitleHeader::showNewsNumber(bool show) { newsNumber_->setVisible(show); }

void TitleHeader::fadeFor(double scrolled) {
  const double alpha = Dimentions::IS_LANDSCAPE
                           ? 1
                           : std::clamp((scrolled - GONE_AT) / (FADES_FROM - GONE_AT), 0.0, 1.0);
  setAlpha(alpha);
  setY((alpha - 1) * RISES_BY);
  setTouchable(alpha >= LEAST_TOUCHABLE);
}

}  // namespace tarso
