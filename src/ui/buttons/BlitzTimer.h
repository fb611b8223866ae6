#pragma once

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace engine {
class DelayedCall;
}

namespace tarso {

class TimerBar;

/// A countdown in tenths of a second, with a last second of grace. It goes by the stage's clock,
/// which stands still while the game is in the background or under an advert.
class BlitzTimer : public engine::Sprite {
 public:
  static constexpr int GRACE_PERIOD = 10;  ///< tenths that are counted below zero

  engine::Signal<> finished;           ///< nothing is left
  engine::Signal<> finishedWithGrace;  ///< and the grace is over; only start() goes on from here

  /// While set, time goes by but none is taken.
  bool waitingToStart = false;

  /// In seconds; all of them are left.
  void setMaxTime(int seconds);
  void refill() { tenthsLeft_ = maxTenths_; }

  void start();
  void pause();
  /// After a pause; a timer that has not been started stays still.
  void resume();

  void enter() { setVisible(true); }
  void exit() { setVisible(false); }

 protected:
  void init() override;

 private:
  void waitForTick();
  void onTick();

  int maxTenths_ = 0;
  int tenthsLeft_ = 0;
  bool isStarted_ = false;
  std::shared_ptr<engine::DelayedCall> nextTick_;
  std::shared_ptr<TimerBar> bar_;
};

}  // namespace tarso
