#pragma once

#include "engine/base/Signal.h"
#include "engine/display/Sprite.h"

namespace tarso {

class BlitzTimer;

/// The time within which a timed jigsaw wants the next join. It stands at the top of the screen and
/// first runs when pieces are first joined; each later join fills it up again.
class JigsawCountdown : public engine::Object {
 public:
  explicit JigsawCountdown(engine::Sprite& hud) : hud_(hud) {}
  ~JigsawCountdown() override;

  engine::Signal<> blitzTimeUp;

  /// Unless it has started.
  void startTimer();
  /// False again once the time is up.
  bool getTimerStarted() const { return running_; }
  void refillTimer();
  void pauseTimer();
  /// After a video only a join sets it going again.
  void resumeTimer(bool fromJoin);
  void requireJoinToResume() { requiresJoin_ = true; }
  /// The player goes on after his time was up: it is full, and stays so until the next join.
  void refillTimerFromContinue();
  /// False from the end of the time until the next refillTimer().
  bool hasTimeRemaining() const { return hasTimeRemaining_; }

  void enter();
  void onResize();
  void onPuzzleComplete();
  void destroy();

 protected:
  void init() override;

 private:
  void onTimeUp();

  engine::Sprite& hud_;
  std::shared_ptr<BlitzTimer> timer_;
  bool running_ = false;
  bool paused_ = false;
  bool requiresJoin_ = false;
  bool hasTimeRemaining_ = true;
};

}  // namespace tarso
