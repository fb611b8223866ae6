// How much work it is to make a crossword of a player's answers, and whether the game still moves
// while a large one is cut.

#include <time.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <stdexcept>

#include "engine/app/Application.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"
#include "engine/data/Jobs.h"
#include "game/GameView.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/play/PlayTable.h"
#include "gameeditor/WordLayouts.h"
#include "main/GameDriver.h"
#include "main/Start.h"

namespace {

using Words = std::vector<std::string>;

constexpr int PUZZLES = 200;
constexpr std::size_t ANSWERS = 8;
constexpr std::size_t MANY_ANSWERS = 14;
constexpr int LARGE_PUZZLES = 60;

/// Of this thread, or of the whole process. Other programs don't count.
double processorMilliseconds(clockid_t clock) {
  timespec time;
  ::clock_gettime(clock, &time);
  return static_cast<double>(time.tv_sec) * 1e3 + static_cast<double>(time.tv_nsec) / 1e6;
}

double percentile(std::vector<double> values, int percent) {
  std::sort(values.begin(), values.end());
  return values[values.size() * percent / 100];
}

/// The answers of all packaged crosswords that a player could type.
Words packagedAnswers() {
  const engine::Files& files = engine::Files::packaged();
  Words all;
  for (const std::string& name : files.list("puzzles")) {
    const auto pack = engine::parseJson(files.readText("puzzles/" + name).value());
    for (const engine::Json& puzzle : engine::member(*pack, "puzzles")) {
      const engine::Json& answers = engine::member(puzzle["gameModel"], "answers");
      if (!answers.is_array()) continue;
      for (const auto& answer : answers.get<Words>()) {
        if (answer.size() > 2) all.push_back(answer);
      }
    }
  }
  std::sort(all.begin(), all.end());
  all.erase(std::unique(all.begin(), all.end()), all.end());
  return all;
}

tarso::GameView* findView(const engine::Sprite& sprite) {
  for (const auto& child : sprite.children()) {
    if (auto* view = dynamic_cast<tarso::GameView*>(child.get())) return view;
    const auto* inner = dynamic_cast<const engine::Sprite*>(child.get());
    if (auto* view = inner ? findView(*inner) : nullptr) return view;
  }
  return nullptr;
}

/// The editor, with a first crossword on its board.
tarso::GameView& openEditor(tarso::GameDriver& driver) {
  for (const char* button : {"CREATE A PUZZLE", "TAP TO BEGIN", "", "", "TRAVEL", "", ""}) {
    if (*button && !driver.tapOn(button))
      throw std::runtime_error("There is no " + std::string(button));
    if (!*button) {
      driver.type("planet tea ant");
      driver.tapOn("NEXT");
    }
    driver.wait(3);
  }
  return *findView(engine::Application::instance().stage());
}

/// All work from the answers to the board that is seen, whichever thread does it.
double cut(tarso::WordLayouts& layouts, const Words& answers) {
  const double began = processorMilliseconds(CLOCK_PROCESS_CPUTIME_ID);
  layouts.showFirst(answers, [](bool) {});
  engine::Jobs::instance().finishAll();
  return processorMilliseconds(CLOCK_PROCESS_CPUTIME_ID) - began;
}

struct Frames {
  std::vector<double> meanwhile;  ///< while a crossword is cut
  std::vector<double> arrivals;   ///< in which the new board comes
};

void addFrames(tarso::WordLayouts& layouts, const Words& answers, Frames& frames) {
  bool isFound = false, isReady = false;
  layouts.showFirst(answers, [&](bool found) { isFound = found, isReady = true; });
  for (double took = 0; true; frames.meanwhile.push_back(took)) {
    const double began = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID);
    engine::Jobs::instance().deliver();
    engine::Application::instance().step();
    engine::Application::instance().draw();
    took = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID) - began;
    if (isReady) {
      if (isFound) frames.arrivals.push_back(took);
      return;
    }
    ::usleep(static_cast<useconds_t>(engine::Application::STEP * 1e6));
  }
}

Words choose(const Words& all, std::size_t count) {
  Words answers = all;
  engine::shuffle(answers);
  answers.resize(count);
  return answers;
}

}  // namespace

int main(int, char** argv) {
  if (!std::getenv("GALLIUM_NOOP")) {  // what the graphics library does is not our own work
    setenv("GALLIUM_NOOP", "1", 1);
    execv("/proc/self/exe", argv);
  }
  tarso::Options options;
  const auto data =
      std::filesystem::temp_directory_path() / ("bench-editor." + std::to_string(::getpid()));
  options.data = data.string();
  options.link = "tarso://menu?action=drill_to_collection";
  tarso::prepare(options, true);
  engine::Time::instance().set(1.8e12);
  engine::Random::instance().seed(1);
  tarso::start(options);
  {
    tarso::GameDriver driver(std::cout);
    driver.wait(3);
    tarso::GameView& editor = openEditor(driver);
    const auto layouts = engine::make<tarso::WordLayouts>(
        dynamic_cast<tarso::PuzzleBuilderWord&>(editor.table().board().builder()));
    const Words all = packagedAnswers();

    std::vector<double> times;
    for (int i = 0; i < PUZZLES; ++i) times.push_back(cut(*layouts, choose(all, ANSWERS)));
    std::printf("cut_ms_median: %.1f\ncut_ms_p95: %.1f\n", percentile(times, 50),
                percentile(times, 95));

    Frames frames;
    for (int i = 0; i < LARGE_PUZZLES; ++i) addFrames(*layouts, choose(all, MANY_ANSWERS), frames);
    std::printf("own_ms_p99: %.3f\narrival_ms_median: %.1f\n", percentile(frames.meanwhile, 99),
                percentile(frames.arrivals, 50));
  }
  engine::Services::dropAll();
  engine::DiskSync::finish();
  std::filesystem::remove_all(data);
}
