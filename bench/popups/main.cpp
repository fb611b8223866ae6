// How soon a dialog stands over a puzzle: our own work for it, and how long its first frame takes
// beside the one after it. And our own work for the results of a puzzle.

#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "ResultsTime.h"
#include "engine/app/Application.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Jobs.h"
#include "engine/driver/Driver.h"
#include "main/Start.h"
#include "screens/dialogs/PopupManager.h"

namespace {

constexpr int DIALOGS = 40;

template <class Work>
double milliseconds(Work work) {
  using Clock = std::chrono::steady_clock;
  const auto start = Clock::now();
  work();
  return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

void showFrame() {
  engine::Jobs::instance().finishAll();
  engine::Time::instance().advance(engine::Application::STEP * 1000);
  engine::Application::instance().step();
  engine::Application::instance().draw();
  engine::GraphicsDevice::instance().finish();
}

struct Times {
  double first = INFINITY;  ///< from the cause to the end of the first frame
  double next = INFINITY;
};

/// Each at its quickest: when it takes longer, the machine was busy with something else.
Times showDialogs(engine::Driver& driver) {
  tarso::PopupManager& popups = tarso::PopupManager::instance();
  engine::GraphicsDevice::instance().finish();  // what was drawn so far doesn't count
  Times quickest;
  for (int i = 0; i < DIALOGS; ++i) {
    const double first = milliseconds([&] {
      popups.showDialog("Restart the puzzle?", "What you have done so far will be lost.",
                        tarso::ButtonData::CANCEL_OK());
      showFrame();
    });
    quickest.first = std::min(quickest.first, first);
    quickest.next = std::min(quickest.next, milliseconds(showFrame));
    popups.hidePopup();
    driver.wait(0.5);
    engine::GraphicsDevice::instance().finish();
  }
  return quickest;
}

/// What a second process prints, in which the graphics library draws nothing.
void printOwnWork(const char* program) {
  std::fflush(stdout);
  setenv("GALLIUM_NOOP", "1", 1);
  execl("/proc/self/exe", program, "--own", nullptr);
  std::perror("bench-popups");
}

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1 && std::string(argv[1]) == "--own";
  tarso::Options options;
  const auto data =
      std::filesystem::temp_directory_path() / ("bench-popups." + std::to_string(::getpid()));
  options.data = data.string();
  options.packId = "trv_b01_01";
  options.width = 1080;
  options.height = 1920;
  tarso::prepare(options, true);
  tarso::start(options);
  engine::Driver driver(engine::Application::instance(), std::cout);
  driver.wait(3);
  driver.tap({160, 300});  // on the clue
  driver.wait(3);
  const Times times = showDialogs(driver);
  if (ownOnly) {
    std::printf("popup_own_ms: %.3f\n", times.first);
    std::printf("results_own_ms_max: %.2f\n", measureResults());
  } else {
    std::printf("popup_first_frame: %.2f\n", times.first / times.next);
  }
  engine::Services::dropAll();
  engine::DiskSync::finish();
  std::filesystem::remove_all(data);
  if (!ownOnly) printOwnWork(argv[0]);
  return ownOnly ? 0 : 1;
}
