/*
 * Runs a countdown as a chain of delayed calls, each tick booking the next before it takes a tenth
 * off and redraws the bar. setMaxTime() has to come before the ticks, since the bar shows the
 * tenths left divided by the maximum. Reaching zero and the end of the grace are announced by
 * separate signals, and the second one ends the chain.
 */
#include "ui/buttons/BlitzTimer.h"

#include "engine/display/Image.h"
#include "engine/display/filters/ShadowFilter.h"
#include "engine/motion/DelayedCall.h"
#include "gamemodes/GameModeTypes.h"
#include "resources/Atlases.h"
#include "ui/TimerBar.h"

namespace tarso {
namespace {

constexpr double ICON_SIDE = 40;
constexpr double SPACE_BEHIND_ICON = ICON_SIDE - 3;
constexpr double TICK_SECONDS = 0.1;

}  // namespace

void BlitzTimer::init() {
  Sprite::init();
  setTouchable(false);
  bar_ = addChild(engine::make<TimerBar>(1, SPACE_BEHIND_ICON));
  bar_->setY((ICON_SIDE - TimerBar::HEIGHT) / 2);
  const auto icon =
      addChild(Atlases::mcCommon().createImage(GameModeTypes::getIconName(GameModeTypes::BLITZ)));
  icon->setSize(ICON_SIDE, ICON_SIDE);
  icon->setX(-ICON_SIDE / 2);
  icon->setFilter(engine::ShadowFilter::dropShadow(4, 0, 0, 0.3, 2));
}

void BlitzTimer::setMaxTime(int seconds) {
  maxTenths_ = seconds * 10;
  refill();
}

void BlitzTimer::start() {
  isStarted_ = true;
  waitForTick();
}

void BlitzTimer::pause() {
  if (nextTick_) nextTick_->cancel();
}

void BlitzTimer::resume() {
  if (isStarted_) waitForTick();
}

void BlitzTimer::waitForTick() {
  pause();
  nextTick_ = engine::delay(TICK_SECONDS, this, &BlitzTimer::onTick);
}

void BlitzTimer::onTick() {
  // Booked first, so that a listener to finished that calls pause() cancels the next tick as well.
  waitForTick();
  if (!waitingToStart) --tenthsLeft_;
  bar_->setPortionFull(static_cast<double>(tenthsLeft_) / maxTenths_);
  if (tenthsLeft_ == 0) finished.dispatch();
  if (tenthsLeft_ > -GRACE_PERIOD) return;
  pause();
  isStarted_ = false;
  finishedWithGrace.dispatch();
}

}  // namespace tarso
