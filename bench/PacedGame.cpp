#include "bench/PacedGame.h"

#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <thread>

#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/data/DiskSync.h"
#include "engine/platform/GraphicsDevice.h"
#include "main/Start.h"

namespace bench {

using engine::Application;
using Clock = std::chrono::steady_clock;
using Kind = engine::WindowEvent::Kind;

namespace {

double processorMilliseconds() {
  timespec time;
  ::clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

}  // namespace

PacedGame::PacedGame()
    : data_(std::filesystem::temp_directory_path() / ("bench." + std::to_string(::getpid()))) {
  tarso::Options options;
  options.edition = "MQ";
  options.data = data_.string();
  options.link = "tarso://menu?action=drill_to_collection";  // not the first puzzle
  tarso::prepare(options, true);
  engine::Random::instance().seed(1);
  tarso::start(options);
  frames(3);
}

PacedGame::~PacedGame() {
  engine::Services::dropAll();
  engine::DiskSync::finish();
  std::filesystem::remove_all(data_);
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
  due = std::max(due + std::chrono::microseconds(static_cast<int>(Application::STEP * 1e6)),
                 Clock::now());
  std::this_thread::sleep_until(due);
  const double began = processorMilliseconds();
  Application::instance().step();
  Application::instance().draw();
  engine::GraphicsDevice::instance().finish();
  times_.push_back(processorMilliseconds() - began);
}

void PacedGame::frames(double seconds) {
  for (double passed = 0; passed < seconds; passed += Application::STEP) frame();
}

double PacedGame::takePercentile99() {
  std::vector<double> times = std::exchange(times_, {});
  std::sort(times.begin(), times.end());
  return times.at(times.size() * 99 / 100);
}

int measureOwnWork(const char* program) {
  std::fflush(stdout);
  setenv("GALLIUM_NOOP", "1", 1);
  execl("/proc/self/exe", program, "--own", nullptr);
  std::perror(program);
  return 1;
}

}  // namespace bench
