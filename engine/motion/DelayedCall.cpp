/*
 * Counts its delay down step by step and ends itself before calling.
 */
#include "engine/motion/DelayedCall.h"

#include "engine/motion/Tween.h"

namespace engine {

void DelayedCall::advance(double seconds) {
  if (ended_) return;
  left_ -= seconds;
  if (left_ > CLOCK_TOLERANCE) return;
  ended_ = true;
  call_();
}

}  // namespace engine
