// How long the frames of a game take on the largest word board and in the largest jigsaw, how much
// of those in which something happens to a piece is our own work, and how much longer the player
// waits for the clue of a jigsaw.

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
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
#include "game/GameView.h"
#include "game/LaunchImages.h"
#include "main/PuzzlePlayer.h"
#include "main/Start.h"
#include "resources/Backgrounds.h"
#include "ui/GlobalLayers.h"

namespace {

constexpr int GAMES = 4;
constexpr int CLUES = 5;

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

using Launch = std::function<void()>;

std::shared_ptr<tarso::GameInitData> createWordLaunch() {
  static const auto puzzle = bench::makeLargePuzzle();
  const auto launch = tarso::GameInitData::instantiate();
  launch->puzzleData = puzzle;
  launch->isUGCPuzzle = true;
  launch->UGCPuzzleCode = "LARGE";  // by which its progress is saved
  return launch;
}

void launchWords() { tarso::PuzzleLauncher::instance().launchSignal.dispatch(createWordLaunch()); }

/// 18 x 18 tiles.
void launchJigsaw() { tarso::PuzzleLauncher::instance().launchPackPuzzle("trv_jigsaw_08", 4); }

/// The same game each time.
void playOnce(TimedDriver& driver, const Launch& launch) {
  engine::Random::instance().seed(1);
  launch();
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
std::vector<double> quickestFramesWithEvents(TimedDriver& driver, const Launch& launch) {
  std::vector<double> quickest;
  for (int game = 0; game < GAMES; ++game) {
    playOnce(driver, launch);
    const std::vector<double>& times = driver.framesWithEvents;
    quickest.resize(times.size(), INFINITY);
    for (std::size_t i = 0; i < times.size(); ++i) quickest[i] = std::min(quickest[i], times[i]);
  }
  return quickest;
}

/// From a launch whose pictures are there to the frame that shows the clue, at its quickest.
double timeToClue(const std::shared_ptr<tarso::GameInitData>& launch) {
  using Clock = std::chrono::steady_clock;
  engine::Application& application = engine::Application::instance();
  double quickest = INFINITY;
  for (int i = 0; i < CLUES; ++i) {
    tarso::LaunchImages::load(*launch);
    tarso::Backgrounds::instance().loadBgTexture(launch->getBgTextureName());
    engine::Jobs::instance().finishAll();
    engine::GraphicsDevice::instance().finish();
    const auto start = Clock::now();
    const auto view = tarso::GameView::instantiate(launch);
    tarso::GlobalLayers::instance().screenHolder->addChild(view);
    application.step();
    application.draw();
    engine::GraphicsDevice::instance().finish();
    const double time = std::chrono::duration<double, std::milli>(Clock::now() - start).count();
    quickest = std::min(quickest, time);
    view->destroy();
  }
  return quickest;
}

void printJigsawDelay(TimedDriver& driver) {
  launchJigsaw();
  driver.wait(2);
  const auto jigsaw = tarso::PuzzleLauncher::instance().currentGameInitData;
  std::printf("jigsaw_later_ms: %.3f\n", timeToClue(jigsaw) - timeToClue(createWordLaunch()));
}

/// Goes on as a new process that measures something else.
void continueWith(const char* program, const char* part) {
  std::fflush(stdout);
  execl("/proc/self/exe", program, part, nullptr);
  std::perror("bench-board-view");
}

}  // namespace

int main(int argc, char** argv) {
  const std::string part = argc > 1 ? argv[1] : "";
  tarso::Options options;
  if (part == "--clue") {
    options.width = 1080;
    options.height = 1920;
  }
  const auto data =
      std::filesystem::temp_directory_path() / ("bench-board-view." + std::to_string(::getpid()));
  options.data = data.string();
  options.packId = "trv_b01_01";
  tarso::prepare(options, true);
  engine::Time::instance().set(1.8e12);
  tarso::start(options);
  TimedDriver driver;
  driver.wait(1);
  if (part == "--own") {
    const auto print = [&](const char* name, const Launch& launch) {
      std::printf("%s: %.3f\n", name, percentile(quickestFramesWithEvents(driver, launch), 99));
    };
    print("own_ms_p99", &launchWords);
    print("jigsaw_own_ms_p99", &launchJigsaw);
  } else if (part == "--clue") {
    printJigsawDelay(driver);
  } else {
    playOnce(driver, &launchWords);
    std::printf("frame_ms_median: %.3f\n", percentile(driver.frames, 50));
  }
  engine::Services::dropAll();
  engine::DiskSync::finish();
  std::filesystem::remove_all(data);
  if (part == "--own") return 0;
  if (part.empty()) continueWith(argv[0], "--clue");
  setenv("GALLIUM_NOOP", "1", 1);  // the graphics library draws nothing from now on
  continueWith(argv[0], "--own");
  return 1;
}
