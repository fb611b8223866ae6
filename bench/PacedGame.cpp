/*
 * Starts the game on data of its own and plays it from the calling thread, one frame at a time.
 * Swipes and waits both go through frame(), which sleeps until the next frame is due, then steps,
 * draws and finishes the graphics work. The time each frame cost goes into a list that
 * takePercentile99() evaluates and empties.
 */
#include "bench/PacedGame.h"

#include <algorithm>
#include <chrono>
#include <thread>

#include "bench/Measure.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/platform/GraphicsDevice.h"
#include "main/Start.h"

namespace bench {

using engine::Application;
using Clock = std::chrono::steady_clock;
using Kind = engine::WindowEvent::Kind;

PacedGame::PacedGame() {
  tarso::Options options;
  options.edition = "MQ";
  options.data = data_.folder();
  options.link = "tarso://menu?action=drill_to_collection";  // not the first puzzle
  tarso::prepare(options, true);
  engine::Random::instance().seed(1);
  tarso::start(options);
  frames(3);
}

void PacedGame::show(const std::shared_ptr<engine::DisplayObject>& screen) {
  Application::instance().stage().removeChildren();
  Application::instance().stage().addChild(screen);
}

void PacedGame::touch(Kind kind, double x, double y) {
  Application::instance().handle({.kind = kind, .x = x, .y = y});
}

void PacedGame::swipe(double x, double y, double wayX, double wayY) {
  constexpr int FRAMES = 6;
  touch(Kind::TouchBegan, x, y);
  for (int i = 1; i <= FRAMES; ++i) {
    frame();
    touch(Kind::TouchMoved, x + wayX * i / FRAMES, y + wayY * i / FRAMES);
  }
  touch(Kind::TouchEnded, x + wayX, y + wayY);
  frame();
}

void PacedGame::frame() {
  static auto due = Clock::now();
  // A late frame moves the due time up to now, so lost time is not made up by a burst of frames
  // without pauses.
  due = std::max(due + std::chrono::microseconds(static_cast<int>(Application::STEP * 1e6)),
                 Clock::now());
  std::this_thread::sleep_until(due);
  // The clock of this thread stands still while it sleeps or waits, and leaves out what other
  // threads do.
  const double began = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID);
  Application::instance().step();
  Application::instance().draw();
  engine::GraphicsDevice::instance().finish();
  times_.push_back(processorMilliseconds(CLOCK_THREAD_CPUTIME_ID) - began);
}

void PacedGame::frames(double seconds) {
  for (double passed = 0; passed < seconds; passed += Application::STEP) frame();
}

// The exchange leaves the list empty for the next call. At least one frame must have come since
// the last one, or percentile() throws.
double PacedGame::takePercentile99() { return percentile(std::exchange(times_, {}), 99); }

}  // namespace bench
