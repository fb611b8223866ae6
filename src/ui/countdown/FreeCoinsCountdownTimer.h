#pragma once

#include "ui/countdown/SmallTimer.h"

namespace tarso {

/// Counts down to the next free coins.
class FreeCoinsCountdownTimer : public SmallTimer {
 protected:
  std::string getFinishedText() const override { return "COLLECT"; }
};

}  // namespace tarso
