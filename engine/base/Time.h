#pragma once

#include "engine/base/Object.h"

namespace engine {

/// What time it is. Real time, until set() or advance() is called: from then on it stands still and
/// moves only by those calls, as tests and scripted runs need it.
class Time : public Object {
 public:
  static Time& instance();

  /// Milliseconds since 1970, with a fraction. Goes on while the game is suspended or closed.
  double wallMilliseconds() const;

  /// Milliseconds since the process started; never goes back.
  double processMilliseconds() const;

  void set(double wallMilliseconds);
  void advance(double milliseconds);
  bool isManual() const { return manual_; }

 private:
  friend class SearchInJob;
  static thread_local Time* ofThread_;  // null on the main thread

  bool manual_ = false;
  double wall_ = 0;
  double process_ = 0;
};

/// Measures how long a search has run, for searches that stop at a time limit. When time is moved
/// by hand each reading counts as 10 ms, so that such a search ends and ends alike in every run.
class Stopwatch {
 public:
  Stopwatch();
  double milliseconds();

 private:
  double start_;
  int readings_ = 0;
};

}  // namespace engine
