/*
 * Answers from the system's clocks until set() or advance() switches to stored values. A Time that
 * a job has put on its own thread goes before the shared service.
 */
#include "engine/base/Time.h"

#include <chrono>

#include "engine/base/Services.h"

namespace engine {
namespace {

constexpr double MILLISECONDS_A_READING = 10;

double steadyMilliseconds() {
  const auto now = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration<double, std::milli>(now).count();
}

const double processStart = steadyMilliseconds();

}  // namespace

thread_local Time* Time::ofThread_ = nullptr;

Time& Time::instance() { return ofThread_ ? *ofThread_ : service<Time>(); }

double Time::wallMilliseconds() const {
  if (manual_) return wall_;
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  return std::chrono::duration<double, std::milli>(now).count();
}

double Time::processMilliseconds() const {
  return manual_ ? process_ : steadyMilliseconds() - processStart;
}

void Time::set(double wallMilliseconds) {
  // Read before manual_ turns on, so that process time freezes at its real value instead of
  // dropping to 0. A later set() leaves it alone.
  process_ = processMilliseconds();
  wall_ = wallMilliseconds;
  manual_ = true;
}

void Time::advance(double milliseconds) {
  if (!manual_) set(wallMilliseconds());
  wall_ += milliseconds;
  process_ += milliseconds;
}

Stopwatch::Stopwatch() : start_(steadyMilliseconds()) {}

double Stopwatch::milliseconds() {
  // The third reading gives 30, however long the search really took.
  if (Time::instance().isManual()) return MILLISECONDS_A_READING * ++readings_;
  return steadyMilliseconds() - start_;
}

}  // namespace engine
