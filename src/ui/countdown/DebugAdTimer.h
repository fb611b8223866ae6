#pragma once

#include "ui/countdown/SmallTimer.h"

namespace tarso {

/// For developers: over everything else, when the next advert may cover the screen. Once shown it
/// stays until the game closes.
class DebugAdTimer : public SmallTimer {
 public:
  static DebugAdTimer& instance();

  /// On top and into the corner, where a turn of the device leaves it until the next call.
  static void show();

 protected:
  void init() override;
  std::string getFinishedText() const override { return "READY"; }

 private:
  static constexpr double UPDATE_PERIOD = 5000;  ///< milliseconds

  void readDeadline();
};

}  // namespace tarso
