#include "game/tutorial/TutorialToolTip.h"

#include <numbers>

#include "appearance/Colours.h"
#include "appearance/Dimentions.h"
#include "engine/base/Text.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "particles/Filters.h"
#include "resources/Atlases.h"
#include "resources/Fonts.h"
#include "ui/UIFactory.h"

namespace tarso {

using engine::make;
using engine::Sprite;
using D = Dimentions;

namespace {

constexpr double DRAWN_WIDTH = 500;  // until the first layout
constexpr double BG_WIDTH_LANDSCAPE = 280;
constexpr std::size_t LONG_TEXT = 100;

// What a tooltip that points right leaves free beside it.
constexpr double RIGHT_OFFSET_HINT = 65;
constexpr double RIGHT_OFFSET_HEADER = 90;

constexpr double TOUCH_GUARD_HEIGHT = 45;
constexpr double FADE_SECONDS = 0.3;

}  // namespace

TutorialToolTip::TutorialToolTip(std::string text, const Place& place, bool touchGuard, Type type)
    : text_(std::move(text)), place_(place), touchGuard_(touchGuard), type_(type) {}

void TutorialToolTip::init() {
  Sprite::init();
  addedToStage.addOnce(this, &TutorialToolTip::draw);
  removedFromStage.add(this, &TutorialToolTip::destroy);
}

void TutorialToolTip::draw() {
  tutorialHolderOuter_ = addChild(make<Sprite>());
  tutorialHolderOuter_->setTouchable(false);
  tutorialHolderInner_ = tutorialHolderOuter_->addChild(make<Sprite>());
  tutorialHolderInner_->setVisible(false);
  drawBg();
  drawBody();
  onResize();
  if (enterImmediately) enter(enterDelay_);
}

void TutorialToolTip::drawBg() {
  if (touchGuard_) {
    const auto guard = tutorialHolderOuter_->addChild(Atlases::mcCommon().createImage("Box_F"));
    guard->setHeight(TOUCH_GUARD_HEIGHT);
    guard->setAlpha(0);
  }
  tutorialBg_ = tutorialHolderInner_->addChild(make<Sprite>());
  bgBox_ =
      tutorialBg_->addChild(make<engine::Quad>(DRAWN_WIDTH, place_.heightPortrait, getBgColour()));
  if (type_ != POINT_NONE) drawSpike();
  if (shouldShowFilters()) tutorialBg_->setFilter(Filters::createOutlineAndDropShaddowChain());
}

/// A square on its corner, half of which looks out from behind the box.
void TutorialToolTip::drawSpike() {
  spikeHolder_ = tutorialBg_->addChild(make<Sprite>());
  const double height = bgBox_->height();
  const double side = height / std::numbers::sqrt2;
  const auto spike = spikeHolder_->addChild(make<engine::Quad>(side, side, getBgColour()));
  spike->setPivot(side / 2, side / 2);
  spike->setRotation(std::numbers::pi / 4);
  if (type_ == POINT_UP) {
    spikeHolder_->setHeight(2 * TIP_WIDTH);
    spikeHolder_->setY(TIP_WIDTH);
    bgBox_->setY(TIP_WIDTH);
  } else {
    spike->setY(height / 2);
    spikeHolder_->setWidth(2 * TIP_WIDTH);
  }
}

void TutorialToolTip::drawBody() {
  contentHolder_ = tutorialHolderInner_->addChild(make<Sprite>());
  contentHolder_->addChild(UIFactory::createLine(text_, getTitleFormat()));
}

void TutorialToolTip::onResize() {
  if (!contentHolder_) return;  // not drawn yet
  onResizeBg();
  tutorialBg_->filterAgain();
  onResizeContent();
  updatePosition();
}

void TutorialToolTip::onResizeBg() {
  bgBox_->setHeight(D::IS_LANDSCAPE ? place_.heightLandscape : place_.heightPortrait);
  bgBox_->setWidth(boxWidth());
  if (!spikeHolder_) return;
  if (type_ == POINT_RIGHT || type_ == POINT_RIGHT_HEADER) {
    spikeHolder_->setHeight(bgBox_->height());
  }
  spikeHolder_->setX(pointsRight() ? bgBox_->width() : bgBox_->width() / 2);
}

double TutorialToolTip::boxWidth() const {
  if (type_ == POINT_RIGHT_SMALL) {
    const bool isLong = engine::characterCount(text_) > LONG_TEXT;
    return isLong ? BG_WIDTH_SMALL_LONG_TEXT : BG_WIDTH_SMALL;
  }
  if (D::IS_LANDSCAPE) return BG_WIDTH_LANDSCAPE;
  return D::GAME_WIDTH - (pointsRight() ? rightOffset() + TIP_WIDTH : 0);
}

void TutorialToolTip::onResizeContent() {
  contentHolder_->setPosition((bgBox_->width() - contentHolder_->width()) / 2,
                              bgBox_->y() + (bgBox_->height() - contentHolder_->height()) / 2);
}

void TutorialToolTip::updatePosition() {
  const double notch = D::ALLOW_FOR_NOTCH ? D::NOTCH_HEIGHT : 0;
  tutorialHolderOuter_->setY((D::IS_LANDSCAPE ? place_.yLandscape : place_.yPortrait) + notch);
  if (pointsRight()) {
    const double notchBeside = D::NOTCH_ON_RIGHT ? D::NOTCH_HEIGHT : 0;
    tutorialHolderOuter_->setX(D::GAME_WIDTH - rightOffset() - bgBox_->width() - TIP_WIDTH -
                               notchBeside);
  } else {
    tutorialHolderOuter_->setX((D::GAME_WIDTH - tutorialHolderOuter_->width()) / 2);
  }
}

double TutorialToolTip::rightOffset() const {
  return type_ == POINT_RIGHT_HEADER ? RIGHT_OFFSET_HEADER : RIGHT_OFFSET_HINT;
}

double TutorialToolTip::getBottomBounds() const {
  if (!tutorialBg_) return 0;
  return tutorialHolderOuter_->y() + tutorialBg_->y() + tutorialBg_->height();
}

void TutorialToolTip::enter(double delay) {
  showing_ = true;
  hasEntered_ = true;
  enterImmediately = true;
  enterDelay_ = delay;
  if (!tutorialHolderInner_) return;
  tutorialHolderOuter_->setTouchable(touchGuard_);
  engine::stopTweens(tutorialHolderInner_.get());
  tutorialHolderInner_->setVisible(true);
  tutorialHolderInner_->setAlpha(0);
  tutorialHolderInner_->setPosition(pointsRight() ? -200 : 0, type_ == POINT_UP ? 5 : 0);
  engine::tween(tutorialHolderInner_, FADE_SECONDS)
      .to(engine::X, 0)
      .to(engine::Y, 0)
      .to(engine::ALPHA, 1)
      .delay(delay);
}

void TutorialToolTip::exit(bool instant) {
  showing_ = false;
  enterImmediately = false;
  if (!tutorialHolderInner_) return;
  tutorialHolderOuter_->setTouchable(false);
  engine::stopTweens(tutorialHolderInner_.get());
  if (instant) {
    tutorialHolderInner_->setAlpha(0);
  } else {
    engine::tween(tutorialHolderInner_, FADE_SECONDS).to(engine::ALPHA, 0);
  }
}

engine::TextFormat TutorialToolTip::getTitleFormat() const {
  return Fonts::getTextFormat(Fonts::FONT_SIZE_SMALL, getTextColour(),
                              engine::HorizontalAlign::Centre, engine::VerticalAlign::Top);
}

engine::Colour TutorialToolTip::getBgColour() const { return Colours::WHITE; }
engine::Colour TutorialToolTip::getTextColour() const { return Colours::WHITE; }

}  // namespace tarso
