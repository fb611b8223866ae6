/*
 * Draws a button in one pass, in init(): background, label, icon, price and signs, then either a
 * veil or the press handling, before the pieces are lined up. Virtual steps let subclasses change
 * single parts; the later ones read iconX_, iconLabelGap_ and sidePadding_, so setupItemSpacing()
 * has to come first. updateAlignment() comes last because it needs the measured sizes of label,
 * icon and golden tick. The pivot is moved to the centre, while the children are still placed from
 * the top left corner.
 */
#include "ui/buttons/UIButtonBase.h"

#include <algorithm>
#include <cmath>

#include "appearance/Colours.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/base/Text.h"
#include "engine/display/Quad.h"
#include "engine/text/TextField.h"
#include "persistance/PackProgress.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/ButtonWrapper3.h"
#include "ui/PriceBox.h"
#include "ui/UIFactory.h"
#include "ui/buttons/ButtonData.h"

namespace tarso {

using engine::HorizontalAlign;
using engine::make;
using engine::Quad;

namespace {
constexpr double BIG_SIDE_PADDING = 55;
constexpr double NARROW_BUTTON = 200;
constexpr double ARROW_FROM_RIGHT = 25;
constexpr double LEAST_LABEL_GAP = 6;  // between an icon and what follows, or a sign and the label
}  // namespace

UIButtonBase::UIButtonBase(std::shared_ptr<ButtonData> buttonData, double buttonWidth,
                           double buttonHeight, engine::Colour colour, double fontSize)
    : data_(std::move(buttonData)),
      buttonWidth_(buttonWidth),
      buttonHeight_(buttonHeight),
      colour_(colour),
      fontSize_(fontSize) {}

void UIButtonBase::init() {
  Sprite::init();
  setupItemSpacing();
  addChild(make<Quad>(buttonWidth_, buttonHeight_, colour_));
  content_ = addChild(make<Sprite>());
  drawLabels();
  if (!data_->iconName.empty() && shouldDrawIcon()) drawIcon();
  drawPrice();
  drawSigns();
  // A disabled button gets no wrapper, so nothing here passes a press on to released.
  data_->disabled ? drawVeil() : wrapAsButton();
  setPivot(buttonWidth_ / 2, buttonHeight_ / 2);
  updateAlignment();
}

void UIButtonBase::setupItemSpacing() {
  if (data_->align == HorizontalAlign::Centre) {
    iconX_ = 10;
    iconLabelGap_ = 20;
    sidePadding_ = BIG_SIDE_PADDING;
  } else if (data_->leftOffset > 0) {
    iconX_ = data_->leftOffset;
    // -1 stands for a gap that was not given. One given without a leftOffset is not read at all.
    iconLabelGap_ = data_->iconLabelGap == -1 ? 30 : data_->iconLabelGap;
  } else if (buttonWidth_ < NARROW_BUTTON) {
    iconX_ = 20;
    iconLabelGap_ = 30;
  } else {
    // The gap keeps its default of 45, so a label beside an icon begins at 35 + 45 = 80; on a
    // narrow button it is 20 + 30 = 50.
    iconX_ = 35;
  }
}

void UIButtonBase::drawLabels() {
  label_ = content_->addChild(
      UIFactory::createLine(engine::toUpper(data_->label),
                            Fonts::getTextFormat(fontSize_, Colours::WHITE, data_->align)));
  label_->setY((buttonHeight_ - label_->height()) / 2 - 1);
}

const MyMovieCreator& UIButtonBase::getIconAtlas() const {
  return data_->iconAtlas ? *data_->iconAtlas : Atlases::mcCommon();
}

void UIButtonBase::drawIcon() {
  // An invisible icon is still a real image, hidden after it is made, because the alignment needs
  // its position and width.
  const bool isInvisible = data_->iconName == INVISIBLE_ICON;
  icon_ = addChild(getIconAtlas().createImage(isInvisible ? "BackIcon" : data_->iconName));
  icon_->setVisible(!isInvisible);
  if (data_->align == HorizontalAlign::Left) {
    // The gap counts from the icon's left edge, so the icon has to fit into it: with a gap of 45
    // there is room for 39, and an icon 52 wide is scaled to 0.75.
    icon_->setScale(std::min(1.0, (iconLabelGap_ - LEAST_LABEL_GAP) / icon_->width()));
  }
  icon_->setPosition(iconX_, (buttonHeight_ - icon_->height()) / 2);
}

void UIButtonBase::drawPrice() {
  if (data_->coinValue == ButtonData::COIN_ONLY) {
    const auto coin = addImage("IconCoin_micro");
    coin->setX(buttonWidth_ - coin->width() - sidePadding_ - 10);
  }
  if (data_->coinValue <= ButtonData::COIN_ONLY) return;
  const auto box = addChild(
      UIFactory::createPriceBoxCoin(std::to_string(data_->coinValue), Atlases::mcCommon()));
  box->setPosition(buttonWidth_ - box->getWidth() - sidePadding_,
                   std::floor((buttonHeight_ - PriceBox::getHeight()) / 2));
}

void UIButtonBase::drawSigns() {
  if (data_->videoIcon) {
    const auto video = addImage("IconVideo");
    video->setX(buttonWidth_ - video->width() - sidePadding_ - 9);
    video->setY(std::floor(video->y()));
  }
  // Made even when it is not ticked, so that showTick() can switch it on later without drawing
  // anything.
  tick_ = addImage("Tick");
  tick_->setX(buttonWidth_ - iconX_ - tick_->width() / 2);
  tick_->setVisible(data_->ticked);
  if (data_->arrowed) {
    const auto arrow = addImage("IconDrill");
    arrow->setX(buttonWidth_ - ARROW_FROM_RIGHT - arrow->width() / 2);
  }
  if (data_->goldenTickState != -1) drawGoldenTickImage();
}

void UIButtonBase::drawGoldenTickImage() {
  const auto game = Atlases::instance().getAtlas(Atlases::GAME_ASSETS);
  // Without the game's atlas at hand, the symbol is taken from the common one.
  const MyMovieCreator& atlas = game ? *game : Atlases::mcCommon();
  const char* symbol = "ProgressTicOff";
  if (data_->goldenTickState == PuzzleCompleteStatus::COMPLETED) symbol = "ProgressTicOn";
  if (data_->goldenTickState == PuzzleCompleteStatus::MID_PUZZLE) symbol = "ProgressTicMid";
  goldenTick_ = addChild(atlas.createImage(symbol));
  const double fromRight = data_->rightOffset == 0 ? iconX_ : data_->rightOffset;
  goldenTick_->setPosition(buttonWidth_ - fromRight - goldenTick_->width() / 2,
                           (buttonHeight_ - goldenTick_->height()) / 2);
}

std::shared_ptr<engine::Image> UIButtonBase::addImage(const std::string& symbol) {
  const auto image = addChild(Atlases::mcCommon().createImage(symbol));
  image->setY((buttonHeight_ - image->height()) / 2);
  return image;
}

/// What can't be pressed is still to be read.
void UIButtonBase::drawVeil() {
  addChild(make<Quad>(buttonWidth_, buttonHeight_, colour_))->setAlpha(0.35);
}

void UIButtonBase::wrapAsButton() {
  const auto wrapper =
      make<ButtonWrapper3>(engine::share(this), ButtonWrapper3::PRESS_IN_AND_LIGHTEN);
  wrapper->released.add(this, [this] { released.dispatch(); });
}

// The format is set before anything is measured, since it decides how wide the label is. With an
// icon, the label follows it at the left or is centred together with it. Without one, a price or
// video at the right pushes the label to the left padding, even if centring was asked for.
void UIButtonBase::updateAlignment() {
  if (icon_ && data_->align == HorizontalAlign::Left) {
    label_->setFormat(getTextFormat());
    label_->setX(icon_->x() + iconLabelGap_);
    if (goldenTick_) shrinkBeforeTick();
  } else if (icon_) {
    label_->setFormat(getTextFormat());
    centreWithLabel();
  } else if (hasRightHandSide()) {
    label_->setFormat(getTextFormat());
    content_->setX(sidePadding_);
  } else {
    label_->setFormat(getTextFormat(data_->align));
    const bool isCentred = data_->align == HorizontalAlign::Centre;
    label_->setX(isCentred ? (buttonWidth_ - label_->width()) / 2 : sidePadding_);
    if (isCentred && goldenTick_) keepClearOfTick();
  }
}

/// A label that is still too long from where it begins gets smaller.
void UIButtonBase::shrinkBeforeTick() {
  // With the tick at 230 and the label at 80, the room is 230 - 6 - 80 = 144, so a label 180 wide
  // is scaled to 0.8. It is then centred again for its new height.
  const double room = goldenTick_->x() - LEAST_LABEL_GAP - label_->x();
  label_->setScale(std::min(1.0, room / label_->width()));
  label_->setY((buttonHeight_ - label_->height()) / 2 - 1);
}

void UIButtonBase::keepClearOfTick() {
  const double right = goldenTick_->x() - LEAST_LABEL_GAP;
  // On a button 280 wide with the tick at 230, a label of 200 moves from 40 to 24 and keeps its
  // size. One of 240 stops at the left limit of 6 and has to shrink to 218.
  label_->setX(std::max(LEAST_LABEL_GAP, std::min(label_->x(), right - label_->width())));
  shrinkBeforeTick();
}

void UIButtonBase::centreWithLabel() {
  const double half = icon_->width() / 2;
  // Here the gap counts from the icon's middle. With a width of 280, an icon of 40, a label of 100
  // and a gap of 20, the icon goes to 70 and the label to 110, which leaves 70 free on both sides.
  icon_->setX((buttonWidth_ - label_->width() - half - iconLabelGap_) / 2);
  label_->setX(icon_->x() + iconLabelGap_ + half);
}

bool UIButtonBase::hasRightHandSide() const {
  return data_->coinValue > ButtonData::COIN_ONLY || data_->videoIcon;
}

engine::TextFormat UIButtonBase::getTextFormat(HorizontalAlign align) const {
  const auto colour = SkinTheme::instance().getColour(ThemeKeys::BUTTON_TEXT_COLOUR);
  return Fonts::getTextFormat(fontSize_, colour, align);
}

void UIButtonBase::showTick(bool show) {
  // The tick exists only after init(), so this can't be called before then.
  tick_->setVisible(show);
  data_->ticked = show;
}

}  // namespace tarso
