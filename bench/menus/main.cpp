// How long the player waits between menus, lists and puzzles, what their lists cost while they are
// scrolled, and how much memory an evening takes.

#include <algorithm>
#include <cstdio>
#include <functional>
#include <iostream>
#include <stdexcept>
#include <vector>

#include "appconfig/menus/PackMenuTypes.h"
#include "appconfig/packs/PackIds.h"
#include "bench/GameData.h"
#include "bench/Measure.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "engine/platform/GraphicsDevice.h"
#include "main/GameDriver.h"
#include "main/Start.h"
#include "models/packs/PackDataManager.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"
#include "ports/AppMain.h"
#include "resources/Atlases.h"
#include "resources/Backgrounds.h"
#include "resources/ImageLoader.h"
#include "screens/mainmenu/packmenu/PackMenuScreen.h"
#include "screens/puzzleselect/PuzzleSelectScreen.h"
#include "utils/SignalDispatcher.h"

namespace {

constexpr double FRAME = engine::Application::STEP * 1000;  // milliseconds
constexpr double COVER = 100;                               // for which the cover waits by itself
constexpr int REPEATS = 9;
constexpr int EVENING = 50;  // puzzles
constexpr int ROWS = 100;

/// Tells how long a player would have waited: a frame takes at least its time on the screen, and
/// longer when there is more to do.
class WaitingDriver : public tarso::GameDriver {
 public:
  WaitingDriver() : GameDriver(std::cout) {
    tarso::AppMain::instance().transitionExitCompleteSignal.add([this] { hasArrived_ = true; });
  }

  /// From the moment in which a finger is lifted until the next screen can be seen and touched.
  double millisecondsUntilNextScreen(engine::Point row) {
    press(1, row);
    hasArrived_ = false;
    waited_ = 0;
    lift(1);
    for (int frame = 0; !hasArrived_; ++frame) {
      if (frame > 600) throw std::runtime_error("No screen came");
      step();
    }
    const double waited = waited_ - COVER;
    wait(0.5);
    return waited;
  }

 protected:
  void step() override {
    const double took = bench::milliseconds([] {
      engine::Jobs::instance().finishAll();
      engine::Time::instance().advance(FRAME);
      engine::Application::instance().step();
      engine::Application::instance().draw();
      engine::GraphicsDevice::instance().finish();
    });
    waited_ += std::max(took, FRAME);
  }

 private:
  bool hasArrived_ = false;
  double waited_ = 0;
};

constexpr engine::Point BACK = {20, 22}, FIRST_ROW = {160, 95}, SECOND_ROW = {160, 160};

/// The quickest: when it takes longer, the machine was busy with something else.
void print(const char* name, const std::vector<double>& values) {
  std::printf("%s: %.1f\n", name, *std::min_element(values.begin(), values.end()));
}

void measureWaits(WaitingDriver& driver) {
  if (!driver.tapOn("PUZZLE PACKS")) throw std::runtime_error("There is no menu");
  driver.wait(1);
  if (!driver.tapOn("THEMED PACKS")) throw std::runtime_error("There are no packs");
  driver.wait(1);
  std::vector<double> lists, puzzles, menus;
  for (int i = 0; i < EVENING; ++i) {
    lists.push_back(driver.millisecondsUntilNextScreen(i % 2 ? FIRST_ROW : SECOND_ROW));
    puzzles.push_back(driver.millisecondsUntilNextScreen(SECOND_ROW));
    driver.tap(BACK);
    driver.wait(1);
    menus.push_back(driver.millisecondsUntilNextScreen(BACK));
  }
  print("list_open_ms", lists);
  print("puzzle_open_ms", puzzles);
  print("menu_back_ms", menus);
  std::printf("memory_mb: %.0f\n", bench::residentMegabytes());
}

// Scrolling.

/// Dragged and thrown to the end and back, each frame at its quickest of several rounds.
double scroll(const std::function<std::shared_ptr<engine::DisplayObject>()>& make) {
  constexpr int FRAMES = 600, DRAGGED = 15, POINTS_A_FRAME = 25;
  using Kind = engine::WindowEvent::Kind;
  engine::Application& game = engine::Application::instance();
  std::vector<double> quickest(FRAMES, 1e9);
  for (int round = 0; round < REPEATS; ++round) {
    game.stage().removeChildren();
    const auto screen = game.stage().addChild(make());
    for (int i = 0; i < 30; ++i) game.step();
    game.draw();
    for (int frame = 0; frame < FRAMES; ++frame) {
      const int moment = frame % (2 * DRAGGED);
      const bool isUp = frame < FRAMES / 2;
      const double way = 2.0 * POINTS_A_FRAME * (moment - DRAGGED / 2.0);
      const double began = bench::processorMilliseconds();
      if (moment <= DRAGGED) {
        const Kind kind = moment == 0         ? Kind::TouchBegan
                          : moment == DRAGGED ? Kind::TouchEnded
                                              : Kind::TouchMoved;
        game.handle({.kind = kind, .x = 400, .y = 568 + (isUp ? -way : way)});
      }
      game.step();
      game.draw();
      engine::GraphicsDevice::instance().finish();
      quickest[frame] = std::min(quickest[frame], bench::processorMilliseconds() - began);
    }
    screen->destroy();
  }
  return bench::percentile(quickest, 99);
}

std::shared_ptr<engine::DisplayObject> makeMenu() {
  std::vector<tarso::MenuEntry> entries;
  const auto& packs = tarso::PackDataManager::instance().getPackList();
  for (int i = 0; i < ROWS; ++i) {
    entries.push_back({.type = tarso::PackMenuTypes::PACK, .id = packs[i % packs.size()]->id});
  }
  return engine::make<tarso::PackMenuScreen>(
      tarso::PackMenuScreen::Options{.contents = entries,
                                     .headerText = "PACKS",
                                     .signalDispatcher = engine::make<tarso::SignalDispatcher>()});
}

std::shared_ptr<engine::DisplayObject> makeList() {
  const std::string id = tarso::PackIds::instance().getFirstPackAfterStarter();
  const auto pack = tarso::PackDataManager::instance().getPackById(id);
  const auto some = tarso::PackDataManager::loadPuzzlesFromPack(*pack);
  std::vector<std::shared_ptr<tarso::PuzzleData>> puzzles;
  for (int i = 0; i < ROWS; ++i) puzzles.push_back(some[i % some.size()]);
  return engine::make<tarso::PuzzleSelectScreen>(
      engine::make<tarso::ImageLoader>(), pack, tarso::UserData::gameProgress().getPackProgress(id),
      puzzles);
}

/// The library and the picture of a list of puzzles.
void loadList(WaitingDriver& driver) {
  const std::string id = tarso::PackIds::instance().getFirstPackAfterStarter();
  const auto pack = tarso::PackDataManager::instance().getPackById(id);
  tarso::Atlases::instance().loadAnimAssets(tarso::Atlases::GAME_ASSETS);
  tarso::Backgrounds::instance().loadBgTexture(pack->getDefaultBgName());
  driver.wait(0.1);
}

void measureScrolling(WaitingDriver& driver) {
  std::printf("menu_own_ms_p99: %.3f\n", scroll(&makeMenu));
  loadList(driver);
  std::printf("list_own_ms_p99: %.3f\n", scroll(&makeList));
}

void measure(bool ownOnly) {
  const bench::GameData data;
  tarso::Options options;
  options.data = data.folder();
  options.link = "tarso://menu?action=drill_to_collection";  // not the first puzzle
  tarso::prepare(options, true);
  engine::Time::instance().set(1.8e12);
  engine::Random::instance().seed(1);
  tarso::start(options);
  WaitingDriver driver;
  driver.wait(2);
  ownOnly ? measureScrolling(driver) : measureWaits(driver);
}

}  // namespace

int main(int argc, char** argv) {
  const bool ownOnly = argc > 1;
  measure(ownOnly);
  return ownOnly ? 0 : bench::measureOwnWork(argv[0]);
}
