/*
 * Runs timers on a clock that moves only in advance(), which jumps from one due time to the next.
 */
#include "engine/data/Timers.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Services.h"

namespace engine {
namespace {

constexpr double SHORTEST = 1;  // a timer of no length would never let the clock go on

}  // namespace

Timers& Timers::instance() { return service<Timers>(); }

int Timers::start(double milliseconds, bool repeats, Callback<> call) {
  const double interval = std::max(milliseconds, SHORTEST);
  timers_.push_back({++lastId_, now_ + interval, interval, repeats, std::move(call)});
  return lastId_;
}

void Timers::cancel(int timer) {
  std::erase_if(timers_, [timer](const Timer& other) { return other.id == timer; });
}

void Timers::advance(double milliseconds) {
  const double end = now_ + milliseconds;
  for (;;) {
    // Repeated in each round, since the last call may have destroyed the owner of another timer.
    std::erase_if(timers_, [](const Timer& timer) { return !timer.call.alive(); });
    // Of timers due at the same moment the first is taken, so they run in the order of their
    // start.
    const auto next =
        std::min_element(timers_.begin(), timers_.end(),
                         [](const Timer& a, const Timer& b) { return a.due < b.due; });
    if (next == timers_.end() || next->due > end) break;
    // Timers started by the call count from this moment: with every(250), advance(1000) calls at
    // 250, 500, 750 and 1000.
    now_ = next->due;
    // A copy, because the call may start or cancel timers and so move or erase the entry.
    const Callback<> call = next->call;
    if (next->repeats)
      next->due += next->interval;
    else
      timers_.erase(next);
    guard(call);
  }
  now_ = end;
}

}  // namespace engine
