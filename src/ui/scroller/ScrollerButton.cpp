#include "ui/scroller/ScrollerButton.h"

#include <cmath>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "locaisation/Lang.h"
#include "particles/Filters.h"
#include "resources/Atlases.h"
#include "ui/PriceBox.h"

namespace tarso {

namespace {
constexpr double BADGE_OVERHANG = 3;
}

double ScrollerButton::getWidth() const { return Dimentions::MAIN_MENU_ITEM_WIDTH; }

void ScrollerButton::init() {
  ListItem::init();
  setSize(getWidth(), getHeight());
}

void ScrollerButton::over() {
  isOver_ = true;
  setFilter(Filters::createPressed());
}

void ScrollerButton::out() {
  isOver_ = false;
  setAlpha(1);
  setFilter(nullptr);
}

std::shared_ptr<engine::Image> ScrollerButton::addBox(const std::string& symbol,
                                                      const engine::Rect& area) {
  const auto box = addChild(Atlases::mcCommon().createImage(symbol));
  box->setPosition(area.x, area.y);
  box->setSize(area.width, area.height);
  return box;
}

void ScrollerButton::showNotificationBadge(bool show) {
  if (!badge_) {
    badge_ = addChild(Atlases::mcCommon().createImage("NotificationLarge"));
    badge_->setTouchable(false);
    badge_->setPosition(getWidth() - badge_->width() + BADGE_OVERHANG, -BADGE_OVERHANG);
  }
  badge_->setVisible(show);
}

void ScrollerButton::raiseBadge() {
  if (badge_) addChild(badge_);
}

void ScrollerButton::drawPriceBoxForFreePack(engine::Sprite* parent) {
  const std::string text = Lang::t("PRICE_TAG_FREE");
  if (AppConfig::APP_TYPE == CommonConfig::MQ)
    priceBox_ = engine::make<PriceBox_MQ>(text, Atlases::mcMenu());
  else
    priceBox_ = engine::make<PriceBox>(text, Atlases::mcMenu());
  positionPriceBox();
  (parent ? parent : this)->addChild(priceBox_);
}

void ScrollerButton::positionPriceBox() {
  priceBox_->setPosition(getWidth() - priceBox_->getWidth() - getSidePadding(),
                         std::floor((getHeight() - PriceBox::getHeight()) / 2));
}

void ScrollerButton::destroy() {
  for (const auto& image : imagesToDispose_) removeChild(image);
  triggered.removeAll();
  ListItem::destroy();
}

}  // namespace tarso
