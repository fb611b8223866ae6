#pragma once

#include <utility>

#include "engine/data/Timers.h"

namespace engine {

/// How a scripted service of the device behaves. Those that follow one make it refuse, answer late
/// or never.
struct Conduct {
  bool refuses = false;
  bool isSilent = false;
  double delay = 0;  ///< milliseconds

  /// Runs what the service does for its owner: `work` when it is willing, else `refusal`.
  template <class Owner, class Work, class Refusal>
  void answer(Owner* owner, Work work, Refusal refusal) const {
    if (isSilent) return;
    const auto call = [work = std::move(work), refusal = std::move(refusal), no = refuses] {
      no ? refusal() : work();
    };
    Timers::instance().after(delay, owner, call);
  }
};

}  // namespace engine
