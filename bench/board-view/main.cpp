// How long the frames of a game take on the largest word board, and how much of those in which
// something happens to a piece is our own work.

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <stdexcept>
#include <vector>

#include "app/PuzzleLauncher.h"
#include "bench/board-view/LargePuzzle.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Jobs.h"
#include "engine/driver/Driver.h"
#include "engine/sound/Mixer.h"
#include "game/GameInitData.h"
#include "main/PuzzlePlayer.h"
#include "main/Start.h"

namespace {

constexpr int GAMES = 4;

/// Plays the game and takes the time of each frame that shows something new.
class TimedDriver : public engine::Driver {
 public:
  TimedDriver() : Driver(engine::Application::instance(), std::cout) {}

  std::vector<double> frames;
  std::vector<double> framesWithEvents;  ///< a piece was picked up, has landed or has joined others

 protected:
  void step() override {
    using Clock = std::chrono::steady_clock;
    engine::Jobs::instance().finishAll();
    engine::Time::instance().advance(engine::Application::STEP * 1000);
    const auto start = Clock::now();
    engine::Application::instance().step();
    const bool drawn = engine::Application::instance().draw();
    engine::GraphicsDevice::instance().finish();
    const double time = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
    if (drawn) frames.push_back(time);
    // Each of these events is heard.
    if (!engine::Mixer::instance().takePlayed().empty()) framesWithEvents.push_back(time);
  }
};

double percentile(std::vector<double> values, int percent) {
  std::sort(values.begin(), values.end());
  return values[values.size() * percent / 100];
}

using Puzzle = std::shared_ptr<tarso::PuzzleData>;

/// The same game each time.
void playOnce(TimedDriver& driver, const Puzzle& puzzle) {
  engine::Random::instance().seed(1);
  const auto launch = tarso::GameInitData::instantiate();
  launch->puzzleData = puzzle;
  launch->isUGCPuzzle = true;
  launch->UGCPuzzleCode = "LARGE";  // by which its progress is saved
  tarso::PuzzleLauncher::instance().launchSignal.dispatch(launch);
  driver.wait(2);
  driver.tap(engine::Point{160, 300});
  driver.wait(2);
  driver.frames.clear();
  driver.framesWithEvents.clear();
  tarso::PuzzlePlayer player(driver);
  if (!player.play()) throw std::runtime_error("The puzzle was not solved");
  driver.wait(2);  // until its progress is deleted
}

/// Each frame at its quickest: when it takes longer, the machine was busy with something else.
std::vector<double> quickestFramesWithEvents(TimedDriver& driver, const Puzzle& puzzle) {
  std::vector<double> quickest;
  for (int game = 0; game < GAMES; ++game) {
    playOnce(driver, puzzle);
    const std::vector<double>& times = driver.framesWithEvents;
    quickest.resize(times.size(), INFINITY);
    for (std::size_t i = 0; i < times.size(); ++i) quickest[i] = std::min(quickest[i], times[i]);
  }
  return quickest;
}

/// What a second process prints, in which the graphics library draws nothing.
void printOwnWork(const char* program) {
  std::fflush(stdout);
  setenv("GALLIUM_NOOP", "1", 1);
  execl("/proc/self/exe", program, "--own", nullptr);
  std::perror("bench-board-view");
}

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1 && std::string(argv[1]) == "--own";
  tarso::Options options;
  const auto data =
      std::filesystem::temp_directory_path() / ("bench-board-view." + std::to_string(::getpid()));
  options.data = data.string();
  options.packId = "trv_b01_01";
  tarso::prepare(options, true);
  engine::Time::instance().set(1.8e12);
  tarso::start(options);
  TimedDriver driver;
  driver.wait(1);
  const Puzzle puzzle = bench::makeLargePuzzle();
  if (ownOnly) {
    std::printf("own_ms_p99: %.3f\n", percentile(quickestFramesWithEvents(driver, puzzle), 99));
  } else {
    playOnce(driver, puzzle);
    std::printf("frame_ms_median: %.3f\n", percentile(driver.frames, 50));
  }
  engine::Services::dropAll();
  engine::DiskSync::finish();
  std::filesystem::remove_all(data);
  if (!ownOnly) printOwnWork(argv[0]);
  return ownOnly ? 0 : 1;
}
