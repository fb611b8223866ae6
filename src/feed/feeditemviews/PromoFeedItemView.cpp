/*
 * Builds a paper card with two upper-case lines and loads the picture below them. The height
 * counts a fixed 97 for the picture, so the feed can place the next rows before it has loaded.
 */
#include "feed/feeditemviews/PromoFeedItemView.h"

#include "appearance/Colours.h"
#include "engine/base/Text.h"
#include "engine/text/TextField.h"
#include "resources/Fonts.h"
#include "resources/ImageLoader.h"
#include "ui/UIFactory.h"

namespace tarso {
namespace {

constexpr double PROMO_PAD = 10;
constexpr double PROMO_TOP = 9;
constexpr double PROMO_IMAGE_HEIGHT = 97;

}  // namespace

void PromoFeedItemView::init() {
  ScrollerButton::init();
  const auto paper = addChild(UIFactory::createCardPaper());
  double y = PROMO_TOP;
  y += addLine(content_.textLine1, Fonts::FONT_SIZE_SMALLER, y) + 2;
  y += addLine(content_.textLine2, Fonts::FONT_SIZE_MEDIUM, y) + 5;
  loader_ = engine::make<ImageLoader>();
  // The picture's place is captured by value, as y ends with init(). Without a texture the space
  // stays empty.
  loader_->assetsLoadedSignal.add(this, [this, y] {
    const auto texture = loader_->getAsset(content_.image);
    if (!texture) return;
    const auto image = addChild(engine::make<engine::Image>(texture));
    image->setPosition(PROMO_PAD, y);
    // One scale for both directions: in a card 300 wide, a picture 560 wide gets (300 - 20) / 560
    // = 0.5.
    image->setScale((getWidth() - 2 * PROMO_PAD) / image->width());
  });
  loader_->loadLocalAssets({ResourceData::createExtraImageResourceData(content_.image, ".jpg")});
  height_ = y + PROMO_IMAGE_HEIGHT + PROMO_PAD;
  paper->setSize(getWidth(), height_);
}

double PromoFeedItemView::addLine(const std::string& text, double size, double y) {
  const auto line = addChild(
      UIFactory::createLine(engine::toUpper(text), Fonts::getTextFormat(size, Colours::BLACK)));
  line->setPosition(PROMO_PAD, y);
  return line->height();
}

void PromoFeedItemView::destroy() {
  // init() makes the loader, so it must have run before this.
  loader_->destroy();
  ScrollerButton::destroy();
}

}  // namespace tarso
