#include "ui/scroller/IAPScrollerButton.h"

#include <cmath>

#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Image.h"
#include "engine/text/TextField.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/PriceBox.h"
#include "ui/RewardLabel.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::HorizontalAlign;
using engine::VerticalAlign;

namespace {
constexpr double GAP = 5;
constexpr double PRICE_FROM_RIGHT_SMALL = 12;
}  // namespace

void IAPScrollerButton::init() {
  ScrollerButton::init();
  addedToStage.addOnce(this, &IAPScrollerButton::draw);
}

void IAPScrollerButton::draw() {
  double left = 0;
  if (!offer_.iconName.empty()) {
    addBox("Box_3", {0, 0, getRewardWidth(), HEIGHT});
    left = getRewardWidth() + GAP;
  }
  addBox("Box_3", {left, 0, getWidth() - left, HEIGHT});
  if (!offer_.iconName.empty()) drawIcon();
  if (offer_.reward != 0) drawRewardLabel();
  drawLabels(left + getSidePadding());
  drawRightHandSide();
  raiseBadge();
}

void IAPScrollerButton::drawIcon() {
  const MyMovieCreator& atlas = Atlases::mcCommon();
  if (!atlas.library().has(offer_.iconName)) return;
  const auto icon = addChild(atlas.createImage(offer_.iconName));
  icon->setPosition(std::floor((getRewardWidth() - icon->width()) / 2),
                    (HEIGHT - icon->height()) / 2);
}

void IAPScrollerButton::drawRewardLabel() {
  const auto label = addChild(engine::make<RewardLabel>(offer_.reward));
  label->setPosition(getRewardWidth() - label->width() - 6, 37);
}

void IAPScrollerButton::drawLabels(double left) {
  const auto ink = SkinTheme::instance().getColour(ThemeKeys::PANEL_TEXT_COLOUR);
  const bool hasHeader = shouldDrawHeader();
  const auto add = [&](const std::string& text, double size, const engine::Rect& area,
                       VerticalAlign align) {
    const auto field = addChild(engine::make<engine::TextField>(
        area.width, area.height, text,
        Fonts::getTextFormat(size, ink, HorizontalAlign::Left, align)));
    field->setPosition(area.x, area.y);
    field->setTouchable(false);
  };
  const engine::Rect area = {left, 0, getWidth() - left, HEIGHT};
  if (!hasHeader) {
    return add(offer_.label1, Fonts::FONT_SIZE_MEDIUM_2, area, VerticalAlign::Centre);
  }
  add(*offer_.label2, Fonts::FONT_SIZE_SMALLER, {left, 11, 200, HEIGHT}, VerticalAlign::Top);
  add(offer_.label1, Fonts::FONT_SIZE_MEDIUM_2, {left, 23, area.width, 40}, VerticalAlign::Top);
}

void IAPScrollerButton::drawRightHandSide() {
  if (offer_.coinCost > 0) {
    const auto box = addChild(
        UIFactory::createPriceBoxCoin(std::to_string(offer_.coinCost), Atlases::mcCommon()));
    placeAtRight(*box, box->getWidth(), PriceBox::getHeight());
  }
  if (!offer_.useVideoIcon) return;
  const auto video = addChild(Atlases::mcCommon().createImage("IconVideo"));
  placeAtRight(*video, video->width(), video->height());
}

void IAPScrollerButton::placeAtRight(engine::DisplayObject& object, double width,
                                     double height) const {
  const double margin = offer_.small ? PRICE_FROM_RIGHT_SMALL : PRICE_FROM_RIGHT;
  object.setPosition(getWidth() - width - margin, std::floor((HEIGHT - height) / 2));
}

void IAPScrollerButton::over() { enabled ? ScrollerButton::over() : setOver(true); }

void IAPScrollerButton::out() {
  setOver(false);
  setFilter(nullptr);
}

}  // namespace tarso
