#include "bench/popups/ResultsTime.h"

#include <algorithm>
#include <iostream>
#include <limits>
#include <vector>

#include "bench/Measure.h"
#include "engine/app/Application.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Jobs.h"
#include "engine/display/Stage.h"
#include "engine/platform/GraphicsDevice.h"
#include "engine/sound/Mixer.h"
#include "main/GameDriver.h"
#include "sound/Sounds.h"

namespace {

constexpr int PUZZLES = 6;
constexpr std::size_t FRAMES = 180;  // three seconds

/// Notes how long each frame takes once a puzzle is finished.
class TimedDriver : public tarso::GameDriver {
 public:
  using GameDriver::GameDriver;

  std::vector<double> takeFrames() { return std::exchange(frames_, {}); }

 protected:
  void step() override {
    engine::Jobs::instance().finishAll();
    engine::GraphicsDevice::instance().finish();
    engine::DiskSync::finish();  // which keeps up with a game in real time
    const double time = bench::milliseconds([this] {
      GameDriver::step();
      engine::Application::instance().draw();
    });
    const auto sounds = engine::Mixer::instance().takePlayed();
    const bool ends = std::any_of(sounds.begin(), sounds.end(), [](const auto& sound) {
      return sound.file.find(tarso::Sounds::FINISH) != std::string::npos;
    });
    if (ends || !frames_.empty()) frames_.push_back(time);
  }

 private:
  std::vector<double> frames_;
};

}  // namespace

double measureResults() {
  TimedDriver driver(std::cout);
  std::vector<double> quickest(FRAMES, std::numeric_limits<double>::infinity());
  for (int puzzle = 0; puzzle < PUZZLES; ++puzzle) {
    driver.execute("play");
    driver.wait(3.5);
    const std::vector<double> frames = driver.takeFrames();
    for (std::size_t i = 0; i < std::min(FRAMES, frames.size()); ++i) {
      quickest[i] = std::min(quickest[i], frames[i]);
    }
    driver.tap({160, 500});
    driver.wait(3);
    driver.tap({160, 300});
    driver.wait(2);
  }
  return *std::max_element(quickest.begin(), quickest.end());
}
