// How soon a player's puzzle is there after its code was sent to a server that takes 50 ms, and how
// much of our own work a frame takes while a hundred pictures arrive and the whole cloud copy of a
// long game is saved and loaded.

#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <thread>
#include <vector>

#include "bench/GameData.h"
#include "bench/Measure.h"
#include "bench/online/SlowServer.h"
#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/Files.h"
#include "engine/platform/GraphicsDevice.h"
#include "engine/platform/PictureFile.h"
#include "external/RemotePuzzleFetcher.h"
#include "game/PuzzleReferer.h"
#include "main/Start.h"
#include "models/packs/PackData.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "persistance/store/StoreUGC.h"
#include "ports/Shell.h"
#include "resources/ImageLoader.h"
#include "services/userdata/CloudDataStore.h"

namespace {

using bench::percentile;
using bench::processorMilliseconds;
using engine::Application;
using Clock = std::chrono::steady_clock;

constexpr int CODES = 40;
constexpr int PICTURES = 100;
constexpr int SHUFFLES = 1000;

// In seconds. Every thirty the cloud copy is loaded, or saved three later if it has changed.
constexpr double SAVED_AFTER = 31.5;
constexpr double MEASURED = 4;
constexpr double LOADED_AFTER = 58.5 - SAVED_AFTER - MEASURED;

void showFrame() {
  Application::instance().step();
  Application::instance().draw();
  engine::GraphicsDevice::instance().finish();
}

/// Steps come as on a device, in whose frames the answer has to wait for its turn.
double fetchByCode(tarso::RemotePuzzleFetcher& fetcher) {
  bool isThere = false;
  const auto asked = Clock::now();
  fetcher.fetchDirectUgcSuccess.addOnce([&isThere] { isThere = true; });
  fetcher.fetchDirectUGCPuzzle("4AB2C3", tarso::PuzzleReferer::DIRECT);
  for (auto due = asked; !isThere;) {
    due += std::chrono::microseconds(static_cast<int>(Application::STEP * 1e6));
    std::this_thread::sleep_until(due);
    showFrame();
  }
  return std::chrono::duration<double, std::milli>(Clock::now() - asked).count();
}

void playForYears() {
  const double now = engine::Time::instance().wallMilliseconds();
  for (int i = 0; i < SHUFFLES; ++i) {
    tarso::StoreUGC::instance().addRecentlyPlayedShufflePuzzle(
        std::to_string(100000 + i), now, "A CLUE OF SOME LENGTH", "", "ugc_shuffle");
  }
  tarso::IGameProgress& progress = tarso::UserData::gameProgress();
  for (const auto& pack : tarso::PackDataManager::instance().getPackList()) {
    const auto solved = progress.unlockPack(pack);
    for (int puzzle = 0; puzzle < pack->totalPuzzles; ++puzzle) solved->completePuzzle(puzzle, 0);
  }
  progress.save();
}

/// At the pace of a device, so that what is under way arrives as it does there.
std::vector<double> measureFrames(double seconds) {
  std::vector<double> times;
  auto due = Clock::now();
  for (double passed = 0; passed < seconds; passed += Application::STEP) {
    due += std::chrono::microseconds(static_cast<int>(Application::STEP * 1e6));
    std::this_thread::sleep_until(due);
    const double began = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID);
    showFrame();
    times.push_back(processorMilliseconds(CLOCK_THREAD_CPUTIME_ID) - began);
  }
  return times;
}

void measureCodes() {
  measureFrames(1);  // what the game asks at its start comes first
  const auto fetcher = tarso::RemotePuzzleFetcher::instantiate();
  std::vector<double> times;
  for (int i = 0; i < CODES; ++i) times.push_back(fetchByCode(*fetcher));
  std::printf("code_ms: %.0f\n", percentile(times, 50));
}

void skip(double seconds) {
  for (double passed = 0; passed < seconds; passed += Application::STEP) showFrame();
}

struct Pictures {
  std::vector<std::shared_ptr<tarso::ImageLoader>> loaders;
  int arrived = 0;

  void order(const std::string& address, int count) {
    for (int i = 0; i < count; ++i) {
      const std::string name = std::to_string(loaders.size()) + ".jpg";
      const auto loader = loaders.emplace_back(engine::make<tarso::ImageLoader>());
      loader->remoteImageLoadedSignal.add([this] { ++arrived; });
      loader->loadRemoteImage({address + "/assets/pictures/" + name}, name);
    }
  }
};

/// Half of the pictures come while the copy is saved, half while it is loaded.
void measureArrivals(const std::string& address) {
  playForYears();
  int loads = 0;
  tarso::CloudDataStore::instance().serverChange.add([&loads] { ++loads; });
  Pictures pictures;
  std::vector<double> times;
  for (const double untilNext : {SAVED_AFTER, LOADED_AFTER}) {
    skip(untilNext);
    pictures.order(address, PICTURES / 2);
    const std::vector<double> more = measureFrames(MEASURED);
    times.insert(times.end(), more.begin(), more.end());
  }
  if (pictures.arrived < PICTURES || loads == 0) {
    std::fprintf(stderr, "Only %d pictures and %d copies came\n", pictures.arrived, loads);
    std::exit(1);
  }
  std::printf("own_ms_p99: %.3f\n", percentile(times, 99));
}

std::string somePuzzle() {
  const auto text = engine::Files::packaged().readText("online/everyday.json");
  const auto file = text ? engine::parseJson(*text) : std::nullopt;
  return file ? engine::writeJson(file->at("puzzles").at(0)) : "{}";
}

void measure(bool ownOnly) {
  const bench::GameData data;
  tarso::Options options;
  options.data = data.folder();
  tarso::prepare(options, true);
  const bench::SlowServer server(somePuzzle(), engine::encodeJpeg(engine::Bitmap(256, 256), 90));
  options.server = server.address();
  tarso::prepare(options, true);
  tarso::start(options);
  bool isLoaded = false;
  tarso::Shell::instance().finishedInitialLoad.addOnce([&isLoaded] { isLoaded = true; });
  while (!isLoaded) measureFrames(Application::STEP);
  if (ownOnly) {
    measureArrivals(server.address());
  } else {
    measureCodes();
  }
  engine::Services::dropAll();  // while the server still answers
}

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1;
  measure(ownOnly);
  return ownOnly ? 0 : bench::measureOwnWork(argv[0]);
}
