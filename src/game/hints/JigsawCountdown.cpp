/*
 * Steers a BlitzTimer by flags that say whether it has started, is paused, must wait for a join
 * and has time left. init makes the timer, so it has to come before the other calls. Pausing and
 * resuming also mute and unmute the timer music. When the time is up the flags are cleared before
 * blitzTimeUp goes out, so listeners already see the new state.
 */
#include "game/hints/JigsawCountdown.h"

#include "appconfig/GameConfig.h"
#include "appearance/Dimentions.h"
#include "sound/Music.h"
#include "sound/Sounds.h"
#include "ui/buttons/BlitzTimer.h"

namespace tarso {
namespace {

constexpr double TOP = 8;

}  // namespace

JigsawCountdown::~JigsawCountdown() = default;

void JigsawCountdown::init() {
  Object::init();
  timer_ = hud_.addChild(engine::make<BlitzTimer>());
  timer_->setMaxTime(GameConfig::BLITZ_MAX_TIME);
  timer_->finishedWithGrace.add(this, &JigsawCountdown::onTimeUp);
  timer_->exit();
}

void JigsawCountdown::startTimer() {
  if (running_) return;
  running_ = true;
  timer_->start();
}

void JigsawCountdown::refillTimer() {
  hasTimeRemaining_ = true;
  running_ = true;
  timer_->refill();
  timer_->start();
}

void JigsawCountdown::pauseTimer() {
  if (!running_) return;
  paused_ = true;
  timer_->pause();
  Music::instance().muteTimerMusic();
}

void JigsawCountdown::resumeTimer(bool fromJoin) {
  // A join lifts the condition before it is tested, so the same call can resume. Any other caller
  // is turned away while a join is still required, and paused_ stays set.
  if (fromJoin) requiresJoin_ = false;
  if (!paused_ || requiresJoin_) return;
  paused_ = false;
  timer_->waitingToStart = false;
  timer_->resume();
  Music::instance().unmuteTimerMusic();
}

void JigsawCountdown::refillTimerFromContinue() {
  Sounds::playSound(Sounds::HINT_REVEAL_CLUE);
  timer_->refill();
  timer_->waitingToStart = true;
  timer_->start();
  // Marks the full timer as paused, though start() was called: only so does the next
  // resumeTimer(true) get past its check and clear waitingToStart.
  paused_ = requiresJoin_ = true;
}

void JigsawCountdown::onTimeUp() {
  running_ = hasTimeRemaining_ = false;
  blitzTimeUp.dispatch();
}

void JigsawCountdown::enter() { timer_->enter(); }

void JigsawCountdown::onResize() {
  const double notch = Dimentions::ALLOW_FOR_NOTCH ? Dimentions::NOTCH_HEIGHT : 0;
  timer_->setPosition(Dimentions::GAME_WIDTH / 2, TOP + notch);
}

void JigsawCountdown::onPuzzleComplete() {
  pauseTimer();
  timer_->exit();
}

void JigsawCountdown::destroy() {
  timer_->destroy();
  markDestroyed();
}

}  // namespace tarso
