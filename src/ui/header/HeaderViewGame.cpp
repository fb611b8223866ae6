/*
 * Keeps the bar above a puzzle, where the clue is either title text or a round picture. setImage
 * builds the picture and remembers its texture, so that cloneForPopop can give the copy the same
 * one, and onResize gives it size and place. revealText drops the picture and ends in
 * showRevealed, at once or when an orb has reached the title. When a popup opens and closes, the
 * overridden hooks switch picture, button and title off and on.
 */
#include "ui/header/HeaderViewGame.h"

#include <cmath>
#include <utility>

#include "appconfig/AppConfig.h"
#include "appconfig/CommonConfig.h"
#include "appearance/Dimentions.h"
#include "engine/base/Random.h"
#include "engine/display/Image.h"
#include "engine/display/Properties.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "particles/Orb.h"
#include "ports/Dialogs.h"
#include "sound/Sounds.h"
#include "ui/CircleMaskedImage.h"
#include "ui/header/HeaderViewGame_MQ.h"

namespace tarso {

using engine::Point;
using D = Dimentions;

namespace {

constexpr double PICTURE_SHARE = 0.8;  // of the bar's height

}  // namespace

HeaderViewGame::HeaderViewGame(bool textTouchable, bool showRHS, bool inverse)
    : HeaderView({.textTouchable = textTouchable,
                  .inverse = inverse,
                  .showRHS = showRHS,
                  .includeCoinsCounter = true,
                  .includeAdsCounter = true}) {}

std::shared_ptr<HeaderViewGame> HeaderViewGame::instantiate(bool textTouchable, bool showRHS,
                                                            bool challengeHeader) {
  // This edition ignores textTouchable and showRHS, since its class fixes them at false and true.
  // The other edition ignores challengeHeader.
  if (AppConfig::APP_TYPE == CommonConfig::MQ) {
    return engine::make<HeaderViewGame_MQ>(true, challengeHeader);
  }
  return engine::make<HeaderViewGame>(textTouchable, showRHS);
}

void HeaderViewGame::init() {
  HeaderView::init();
  Dialogs::instance().onHidePopup.add(this, &HeaderViewGame::onResize);
}

void HeaderViewGame::setImage(const std::shared_ptr<engine::Texture>& sourceTexture) {
  sourceTexture_ = sourceTexture;
  // The member is emptied before destroy() runs, so nothing called from there can reach the old
  // picture through it.
  if (picture_) std::exchange(picture_, nullptr)->destroy();
  if (sourceTexture) {
    // As a child of content() the picture disappears with the title when the content is hidden.
    picture_ = content()->addChild(
        engine::make<CircleMaskedImage>(engine::make<engine::Image>(sourceTexture)));
    picture_->setTouchable(false);
    picture_->setName("clue picture");
  }
  // A new picture has neither size nor place until this call. Without one, only the base layout
  // runs.
  onResize();
}

void HeaderViewGame::onResize() {
  HeaderView::onResize();
  if (!picture_) return;
  // Rounded down to a whole size: a bar 52 high gives 41.6, so the picture is 41 and has 5.5 free
  // above and below.
  const double size = std::floor(D::HEADER_HEIGHT_INTERNAL * PICTURE_SHARE);
  picture_->setSize(size, size);
  // The call also moves the sub-line next to the picture, so it does more than return the x.
  picture_->setPosition(positionHeaderText1(size),
                        topOffset() + (D::HEADER_HEIGHT_INTERNAL - size) / 2);
}

void HeaderViewGame::revealText(const std::string& revealedText, std::optional<Point> globalPoint) {
  // This forgets the texture too, so a later copy for a popup does not bring the picture back.
  if (picture_) setImage(nullptr);
  // There is no title field before the first title. The orb would have no target then, so the text
  // is set at once.
  if (globalPoint && mainText())
    flyOrb(revealedText, toLocal(*globalPoint));
  else
    showRevealed(revealedText);
}

void HeaderViewGame::flyOrb(const std::string& revealedText, Point from) {
  // The middle of the title in this header's coordinates. With the content at 0,0 and a text of 80
  // by 30 at 100,10 the orb flies to 140,25.
  const Point title = content()->position() + mainText()->position() +
                      Point{mainText()->width(), mainText()->height()} * 0.5;
  // The text is captured by copy, because the caller's string may be gone when the orb lands.
  Orb::fly(*this, {.from = from, .to = title}, {this, [this, revealedText] {
                                                  Sounds::playSound(Sounds::SHOW_HINT_2);
                                                  showRevealed(revealedText);
                                                }});
}

void HeaderViewGame::showRevealed(const std::string& revealedText) {
  changeTexts(revealedText, "CLUE:");
}

// The copy takes the lines and the texture of this moment, and a later setImage here does not
// reach it. Its title takes no touches, whatever this header allows.
std::shared_ptr<HeaderView> HeaderViewGame::cloneForPopop() const {
  const auto copy = engine::make<HeaderViewGame>(false, showsRHS());
  copy->setBgAlpha(0.4);
  copy->hideBackButton();
  copy->setContent(mainLine(), subLine());
  if (sourceTexture_) copy->setImage(sourceTexture_);
  return copy;
}

void HeaderViewGame::hideForPopupWithHeader() {
  HeaderView::hideForPopupWithHeader();
  hideBackButton();
  content()->setVisible(false);
}

void HeaderViewGame::handlePopupWithoutHeader() {
  // Without a header above the popup the title stays, and only the picture has to go.
  if (picture_) picture_->setVisible(false);
}

// Undoes both ways of hiding without asking which one ran, so each step must do no harm where
// nothing was hidden.
void HeaderViewGame::unhideAfterPopup() {
  HeaderView::unhideAfterPopup();
  if (picture_) picture_->setVisible(true);
  showBackButton();
  content()->setVisible(true);
}

}  // namespace tarso
