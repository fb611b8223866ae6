// How long the frames of a game take on the largest word board and in the largest jigsaw, how much
// of those in which something happens to a piece is our own work, and how much longer the player
// waits for the clue of a jigsaw.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <functional>
#include <iostream>
#include <stdexcept>
#include <vector>

#include "app/PuzzleLauncher.h"
#include "bench/GameData.h"
#include "bench/Measure.h"
#include "bench/board-view/LargePuzzle.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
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
    engine::Jobs::instance().finishAll();
    engine::Time::instance().advance(engine::Application::STEP * 1000);
    bool drawn = false;
    const double time = bench::milliseconds([&drawn] {
      engine::Application::instance().step();
      drawn = engine::Application::instance().draw();
      engine::GraphicsDevice::instance().finish();
    });
    if (drawn) frames.push_back(time);
    // Each of these events is heard.
    if (!engine::Mixer::instance().takePlayed().empty()) framesWithEvents.push_back(time);
  }
};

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
  if (!player.play() || !player.isSolved()) throw std::runtime_error("The puzzle was not solved");
  driver.wait(2);  // until its progress is deleted
}

/// Each frame at its quickest: when it takes longer, the machine was busy with something else.
std::vector<double> quickestFramesWithEvents(TimedDriver& driver, const Launch& launch) {
  playOnce(driver, launch);  // from another screen, which makes it another game
  std::vector<double> quickest;
  for (int game = 0; game < GAMES; ++game) {
    playOnce(driver, launch);
    const std::vector<double>& times = driver.framesWithEvents;
    if (game == 0) quickest.resize(times.size(), INFINITY);
    if (times.size() != quickest.size()) throw std::runtime_error("The games differ");
    for (std::size_t i = 0; i < times.size(); ++i) quickest[i] = std::min(quickest[i], times[i]);
  }
  return quickest;
}

/// From a launch whose pictures are there to the frame that shows the clue, at its quickest.
double timeToClue(const std::shared_ptr<tarso::GameInitData>& launch) {
  engine::Application& application = engine::Application::instance();
  double quickest = INFINITY;
  for (int i = 0; i < CLUES; ++i) {
    tarso::LaunchImages::load(*launch);
    tarso::Backgrounds::instance().loadBgTexture(launch->getBgTextureName());
    engine::Jobs::instance().finishAll();
    engine::GraphicsDevice::instance().finish();
    std::shared_ptr<tarso::GameView> view;
    quickest = std::min(quickest, bench::milliseconds([&] {
                          view = tarso::GameView::instantiate(launch);
                          tarso::GlobalLayers::instance().screenHolder->addChild(view);
                          application.step();
                          application.draw();
                          engine::GraphicsDevice::instance().finish();
                        }));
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

void measure(const std::string& part) {
  const bench::GameData data;
  tarso::Options options;
  if (part == "--clue") {
    options.width = 1080;
    options.height = 1920;
  }
  options.data = data.folder();
  options.packId = "trv_b01_01";
  tarso::prepare(options, true);
  engine::Time::instance().set(1.8e12);
  tarso::start(options);
  TimedDriver driver;
  driver.wait(1);
  if (part == "--own") {
    const auto print = [&](const char* name, const Launch& launch) {
      std::printf("%s: %.3f\n", name,
                  bench::percentile(quickestFramesWithEvents(driver, launch), 99));
    };
    print("own_ms_p99", &launchWords);
    print("jigsaw_own_ms_p99", &launchJigsaw);
  } else if (part == "--clue") {
    printJigsawDelay(driver);
  } else {
    playOnce(driver, &launchWords);
    std::printf("frame_ms_median: %.3f\n", bench::percentile(driver.frames, 50));
  }
}

}  // namespace

int main(int argc, char** argv) {
  const std::string part = argc > 1 ? argv[1] : "";
  measure(part);
  if (part == "--own") return 0;
  return part.empty() ? bench::continueWith(argv[0], "--clue") : bench::measureOwnWork(argv[0]);
}
