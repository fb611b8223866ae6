// How soon a dialog stands over a puzzle: our own work for it, and how long its first frame takes
// beside the one after it. And our own work for the results of a puzzle.

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <iostream>

#include "bench/GameData.h"
#include "bench/Measure.h"
#include "bench/popups/ResultsTime.h"
#include "engine/app/Application.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/driver/Driver.h"
#include "main/Start.h"
#include "screens/dialogs/PopupManager.h"

namespace {

constexpr int DIALOGS = 40;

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
    const double first = bench::milliseconds([&] {
      popups.showDialog("Restart the puzzle?", "What you have done so far will be lost.",
                        tarso::ButtonData::CANCEL_OK());
      showFrame();
    });
    quickest.first = std::min(quickest.first, first);
    quickest.next = std::min(quickest.next, bench::milliseconds(showFrame));
    popups.hidePopup();
    driver.wait(0.5);
    engine::GraphicsDevice::instance().finish();
  }
  return quickest;
}

void measure(bool ownOnly) {
  const bench::GameData data;
  tarso::Options options;
  options.data = data.folder();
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
}

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1;
  measure(ownOnly);
  return ownOnly ? 0 : bench::measureOwnWork(argv[0]);
}
