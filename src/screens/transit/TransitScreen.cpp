/*
 * Covers the change from one screen to the next and keeps touches off both. enter() shows either
 * the content for transitConfig or the menu's ground with the busy symbol, and enterComplete
 * follows a moment later. Meanwhile a clock of ten seconds runs, which setText() starts anew; when
 * it runs out, the player is offered a way out. exit() takes all of it down and ends in
 * exitComplete.
 */
#include "screens/transit/TransitScreen.h"

#include <utility>

#include "appearance/Dimentions.h"
#include "appearance/SkinTheme.h"
#include "appearance/ThemeKeys.h"
#include "engine/display/Properties.h"
#include "engine/display/Quad.h"
#include "engine/motion/DelayedCall.h"
#include "engine/motion/Tween.h"
#include "engine/text/TextField.h"
#include "locaisation/Lang.h"
#include "ports/AppMain.h"
#include "ports/BusyOverlay.h"
#include "resources/Backgrounds.h"
#include "resources/Fonts.h"
#include "screens/transit/BetweenPackPuzzles.h"
#include "screens/transit/BetweenShuffles.h"

namespace tarso {
namespace {

/// So that the cover is drawn before slow work begins.
constexpr double ENTER_SECONDS = 0.1;
constexpr double PATIENCE_SECONDS = 10;
constexpr double MESSAGE_HEIGHT = 90;
constexpr double MESSAGE_BELOW_MIDDLE = 25;

std::shared_ptr<TransitScreenContent> createContent(const TransitConfig& config) {
  if (config.type == TransitTypes::BETWEEN_PACK_PUZZLES)
    return BetweenPackPuzzles::instantiate(config);
  if (config.type == TransitTypes::BETWEEN_SHUFFLES) return engine::make<BetweenShuffles>(config);
  return engine::make<TransitScreenContent>(config);
}

bool hasMessage(const TransitConfig& config) {
  return config.type != TransitTypes::BETWEEN_PACK_PUZZLES &&
         config.type != TransitTypes::BETWEEN_SHUFFLES;
}

}  // namespace

void TransitScreen::init() {
  Sprite::init();
  // Made before buildBackground(), which gives it its size. It stays invisible, and so lets
  // touches through, until enter().
  blocker_ = addChild(engine::make<engine::Quad>(1, 1));
  blocker_->setAlpha(0);
  blocker_->setVisible(false);
  AppMain::instance().resizeSignal.add(this, &TransitScreen::onResize);
  buildBackground();
}

void TransitScreen::buildBackground() {
  blocker_->setSize(Dimentions::GAME_WIDTH, Dimentions::GAME_HEIGHT);
  // The new ground takes over whether the old one was seen, so a resize doesn't uncover it. The
  // first one starts hidden.
  const bool isShown = background_ && background_->visible();
  if (background_) background_->destroy();
  background_ = addChildAt(Backgrounds::instance().createMenuBg(), 0);
  background_->setVisible(isShown);
}

// In

void TransitScreen::enter() {
  // A plain cover leaves one step late. If it is called back before that, the old exit is finished
  // now, so that its late step can't take down the new cover.
  if (leaving_) finishExit();
  entered_ = true;
  blocker_->setVisible(true);
  buildBackground();
  waitAnew();
  // Emptied as it is read, so the next enter() is plain unless somebody sets it again.
  if (const auto config = std::exchange(transitConfig, std::nullopt)) {
    showContent(*config);
    if (hasMessage(*config)) addMessage();
    return tellEntered();
  }
  background_->setVisible(true);
  BusyOverlay::instance().show({.showBackground = false});
  addMessage();
  engine::delay(0, this, &TransitScreen::tellEntered);
}

void TransitScreen::tellEntered() {
  engine::delay(ENTER_SECONDS, this, [this] { enterComplete.dispatch(); });
}

void TransitScreen::showContent(const TransitConfig& config) {
  if (content_) content_->destroy();
  // Index 1 is above the ground and below the blocker, which thus still gets the touches.
  content_ = addChildAt(createContent(config), 1);
}

void TransitScreen::addMessage() {
  const auto colour = SkinTheme::instance().getColour(ThemeKeys::TRANSIT_TEXT_COLOUR);
  message_ = addChild(engine::make<engine::TextField>(
      1, MESSAGE_HEIGHT, "",
      Fonts::getTextFormat(Fonts::FONT_SIZE_SMALLER, colour, engine::HorizontalAlign::Centre,
                           engine::VerticalAlign::Top)));
  message_->setTouchable(false);
  placeMessage();
}

void TransitScreen::placeMessage() {
  message_->setWidth(Dimentions::GAME_WIDTH);
  message_->setY(Dimentions::GAME_HEIGHT / 2 + MESSAGE_BELOW_MIDDLE);
}

void TransitScreen::setText(const std::string& text) {
  if (message_) message_->setText(text);
  // Counts as a sign of life even on covers without a message: a text after 8 seconds puts the
  // offer off to the 18th.
  if (entered_) waitAnew();
}

// The way out

void TransitScreen::waitAnew() {
  stopWaiting();
  engine::delay(PATIENCE_SECONDS, this, &TransitScreen::offerWayOut);
}

void TransitScreen::stopWaiting() {
  engine::AnimationClock::stage().cancelDelays(this, &TransitScreen::offerWayOut);
  // The callback is taken away only if this screen had offered the way out.
  if (std::exchange(offersWayOut_, false)) BusyOverlay::instance().clearTouchCallback();
}

void TransitScreen::offerWayOut() {
  // Set before waitIsLong is told, so that a listener who calls setText() withdraws the offer
  // again.
  offersWayOut_ = true;
  if (message_) message_->setText(Lang::t("CTA_CANCEL"));
  BusyOverlay::instance().show({.showBlackScreen = true}, {this, [this] { givenUp.dispatch(); }});
  waitIsLong.dispatch();
}

void TransitScreen::onResize() {
  buildBackground();
  // What the cover was asked to show is for the size of its time.
  if (content_) showContent(transitConfig.value_or(TransitConfig{}));
  if (message_) placeMessage();
}

// Out

void TransitScreen::exit() {
  if (!entered_) return;
  entered_ = false;
  leaving_ = true;
  stopWaiting();
  BusyOverlay::instance().hide();
  // Here exitComplete is dispatched before exit() returns, so listeners have to be added
  // beforehand.
  if (content_) return finishExit();
  // The new screen is seen at once: whatever it lays above the cover would lie on a bare ground.
  background_->setVisible(false);
  // There is always a message here: without content, enter() took the plain way, which adds one.
  message_->setVisible(false);
  engine::delay(0, this, [this] {
    if (leaving_) finishExit();
  });
}

void TransitScreen::finishExit() {
  leaving_ = false;
  if (content_) std::exchange(content_, nullptr)->destroy();
  if (message_) std::exchange(message_, nullptr)->destroy();
  background_->setVisible(false);
  blocker_->setVisible(false);
  // Told last, when all is put away, so a listener may call enter() at once without its new cover
  // being hidden by the lines above.
  exitComplete.dispatch();
}

}  // namespace tarso
