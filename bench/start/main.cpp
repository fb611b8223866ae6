// How long players wait for the first screen, and how much memory the game then takes. Each figure
// is the median of five processes of their own.

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <string>

#include "bench/GameData.h"
#include "bench/Measure.h"
#include "engine/app/Application.h"
#include "engine/platform/GraphicsDevice.h"
#include "main/Start.h"
#include "ports/Shell.h"

namespace {

constexpr int PROCESSES = 5;

/// On a clock that all processes share.
double now() {
  const auto time = std::chrono::steady_clock::now().time_since_epoch();
  return std::chrono::duration<double, std::milli>(time).count();
}

void startOnce(double began) {
  tarso::Options options;
  const bench::GameData data;
  options.data = data.folder();
  tarso::prepare(options, true);
  engine::Application& game = engine::Application::instance();
  tarso::start(options);
  tarso::Shell::instance().finishedInitialLoad.add([&] { game.quit(); });
  game.run();
  game.drawAgain();
  engine::GraphicsDevice::instance().finish();
  std::printf("%f %f\n", now() - began, bench::residentMegabytes());
}

}  // namespace

int main(int argc, char** argv) {
  if (argc == 2) {
    startOnce(std::atof(argv[1]));
    return 0;
  }
  std::array<double, PROCESSES> times, sizes;
  for (int i = 0; i < PROCESSES; ++i) {
    const std::string command = "'" + std::string(argv[0]) + "' " + std::to_string(now());
    FILE* process = ::popen(command.c_str(), "r");
    if (!process || std::fscanf(process, "%lf %lf", &times[i], &sizes[i]) != 2) return 1;
    ::pclose(process);
  }
  std::sort(times.begin(), times.end());
  std::sort(sizes.begin(), sizes.end());
  std::printf("start_ms: %.0f\nmemory_mb: %.0f\n", times[PROCESSES / 2], sizes[PROCESSES / 2]);
  return 0;
}
