#pragma once

#include <utility>
#include <vector>

#include "engine/base/Listener.h"
#include "engine/base/Object.h"

namespace engine {

/// The clock of services: adverts, requests and saves. It goes on while drawing is paused, when the
/// clock of the stage stands still.
///
///     refresh_ = Timers::instance().every(250, this, &Countdown::refresh);
///     Timers::instance().cancel(refresh_);
///
/// The listener is given as to Signal::add(): its timer ends with its owner.
class Timers : public Object {
 public:
  static Timers& instance();

  /// Both answer what cancel() takes, which is never 0.
  template <class... Listener>
  int after(double milliseconds, Listener&&... listener) {
    return start(milliseconds, false, Callback<>(std::forward<Listener>(listener)...));
  }
  template <class... Listener>
  int every(double milliseconds, Listener&&... listener) {
    return start(milliseconds, true, Callback<>(std::forward<Listener>(listener)...));
  }

  /// Nothing happens when the timer has ended or never was.
  void cancel(int timer);

  /// For the loop: runs what falls due within this time, each at its own moment, guarded.
  void advance(double milliseconds);

 private:
  struct Timer {
    int id;
    double due;
    double interval;
    bool repeats;
    Callback<> call;
  };

  int start(double milliseconds, bool repeats, Callback<> call);

  std::vector<Timer> timers_;  // in the order of their start
  double now_ = 0;
  int lastId_ = 0;
};

}  // namespace engine
