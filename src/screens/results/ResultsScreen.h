#pragma once

#include <memory>
#include <optional>

#include "engine/base/Signal.h"
#include "engine/geometry/Rect.h"
#include "engine/motion/AnimationClock.h"

namespace tarso {

class GameInitData;

/// What follows a finished puzzle. This one shows nothing, and lets the player go on after a
/// moment.
class ResultsScreen : public engine::Object {
 public:
  /// Seconds until the puzzle moves to its place on this screen.
  static constexpr double BUILD_DELAY = 0.5;
  static constexpr double READY_DELAY = 1.5;

  engine::Signal<> readyToContinueSignal;
  bool readyToContinue() const { return readyToContinue_; }

  /// Where the finished puzzle is to be shown: how far its middle lies from that of the screen, and
  /// its size. Without it the puzzle stays where it is.
  virtual std::optional<engine::Rect> getResultsContentBounds() const { return std::nullopt; }

  /// Once a frame.
  virtual void update() {}
  virtual void destroy() { markDestroyed(); }

 protected:
  void init() override {
    Object::init();
    engine::delay(READY_DELAY, this, [this] {
      readyToContinue_ = true;
      readyToContinueSignal.dispatch();
    });
  }

 private:
  bool readyToContinue_ = false;
};

class ResultsScreens : public engine::Object {
 public:
  static ResultsScreens& instance();

  virtual std::shared_ptr<ResultsScreen> create(GameInitData& /*launch*/, int /*coinReward*/) {
    return engine::make<ResultsScreen>();
  }
};

}  // namespace tarso
