// How long a frame of a busy board takes, how near that is to what is possible, and how much of it
// is our own work.

#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <future>
#include <string>
#include <vector>

#include "bench/Measure.h"
#include "bench/frame/Atlas.h"
#include "bench/frame/EngineScene.h"
#include "bench/frame/PlainScene.h"
#include "bench/frame/Scene.h"
#include "engine/platform/PictureFile.h"
#include "engine/platform/Window.h"

namespace {

constexpr int FRAMES = 600;
constexpr int TURN = 20;  // frames of one scene before the other has its turn

/// Since the system started this process.
double processAge() {
  std::ifstream stat("/proc/self/stat");
  std::string text(std::istreambuf_iterator<char>(stat), {});
  text.erase(0, text.rfind(')') + 2);
  const char* field = text.c_str();
  for (int i = 0; i < 19; ++i) field = std::strchr(field, ' ') + 1;
  const double started = std::strtod(field, nullptr) / static_cast<double>(sysconf(_SC_CLK_TCK));
  double uptime = 0;
  std::ifstream("/proc/uptime") >> uptime;
  return (uptime - started) * 1000;
}

/// Drawn to the end: a frame that nobody waits for is dropped by a display without a screen.
template <class Scene>
double timeOf(Scene& scene, int frame) {
  return bench::milliseconds([&] {
    scene.draw(frame);
    engine::GraphicsDevice::instance().finish();
  });
}

double median(const std::vector<double>& values) { return bench::percentile(values, 50); }

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1 && std::string(argv[1]) == "--own";
  engine::Window::setOptions({"bench", bench::WIDTH, bench::HEIGHT, true});
  // As in a game, pictures are decoded while the window opens.
  auto picture = std::async(std::launch::async, bench::makeAtlas);
  engine::GraphicsDevice::instance();
  const auto atlas = engine::Texture::create(picture.get());
  bench::EngineScene scene(atlas);
  timeOf(scene, 0);
  const double firstFrame = processAge();
  if (argc > 2 && std::string(argv[1]) == "--shot") {
    std::ofstream(argv[2], std::ios::binary)
        << engine::encodePng(engine::GraphicsDevice::instance().read(nullptr));
    return 0;
  }
  bench::PlainScene limit(atlas->pixels());
  std::vector<double> ours, theirs;
  for (int frame = 0; frame < FRAMES; ++frame) {
    for (int turn = 0; turn < 2; ++turn) {
      if ((frame / TURN + turn) % 2)
        ours.push_back(timeOf(scene, frame));
      else
        theirs.push_back(timeOf(limit, frame));
    }
  }
  if (ownOnly) {
    std::printf("own_ms: %.4f\n", median(ours));
    return 0;
  }
  std::printf("ms_per_frame: %.3f\n", median(ours));
  std::printf("ratio_to_limit: %.3f\n", median(ours) / median(theirs));
  std::printf("first_frame_ms: %.0f\n", firstFrame);
  return bench::measureOwnWork(argv[0]);
}
