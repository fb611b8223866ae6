// How much work it is to make a crossword of a player's answers, and whether the game still moves
// while a large one is cut.

#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <stdexcept>

#include "bench/GameData.h"
#include "bench/Measure.h"
#include "bench/PackagedAnswers.h"
#include "engine/app/Application.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "game/GameView.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/play/PlayTable.h"
#include "gameeditor/WordLayouts.h"
#include "main/GameDriver.h"
#include "main/Start.h"

namespace {

using bench::percentile;
using bench::processorMilliseconds;
using bench::Words;

constexpr int PUZZLES = 200;
constexpr std::size_t ANSWERS = 8;
constexpr std::size_t MANY_ANSWERS = 14;
constexpr int LARGE_PUZZLES = 60;

/// The packaged answers that a player could type.
Words typeableAnswers() {
  Words all;
  for (const Words& answers : bench::packagedAnswers()) {
    // Answers of one or two letters are left out.
    std::copy_if(answers.begin(), answers.end(), std::back_inserter(all),
                 [](const std::string& answer) { return answer.size() > 2; });
  }
  // Sorting brings equal answers together, which std::unique needs to remove repeats between
  // puzzles.
  std::sort(all.begin(), all.end());
  all.erase(std::unique(all.begin(), all.end()), all.end());
  return all;
}

// Searches depth first and returns the first view it meets, or null if there is none below this
// sprite. Children that are not sprites have nothing to search.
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
    // A missing button ends the run, since the steps after it would take place on the wrong
    // screen.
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
  // The clock of the whole process counts the work of other threads too, but not the time spent
  // waiting for them.
  const double began = processorMilliseconds();
  layouts.showFirst(answers, [](bool) {});
  // Without this the clock would be read while jobs are still cutting.
  engine::Jobs::instance().finishAll();
  return processorMilliseconds() - began;
}

// Processor time of the main thread for each frame, in milliseconds. The two kinds are kept apart
// because the arrival of a board costs extra work.
struct Frames {
  std::vector<double> meanwhile;  ///< while a crossword is cut
  std::vector<double> arrivals;   ///< in which the new board comes
};

// Runs the game's loop by hand while the jobs cut, until the callback reports a result.
void addFrames(tarso::WordLayouts& layouts, const Words& answers, Frames& frames) {
  bool isFound = false, isReady = false;
  layouts.showFirst(answers, [&](bool found) { isFound = found, isReady = true; });
  // A frame is added to the first list only when the loop goes on. If the result comes in the
  // third frame, the first two are counted there, and the return keeps the third out.
  for (double took = 0; true; frames.meanwhile.push_back(took)) {
    // Only this thread counts here, so the cutting itself adds nothing if another thread does it.
    const double began = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID);
    engine::Jobs::instance().deliver();
    engine::Application::instance().step();
    engine::Application::instance().draw();
    took = processorMilliseconds(CLOCK_THREAD_CPUTIME_ID) - began;
    if (isReady) {
      // When no layout was found no board arrives, and this last frame is counted nowhere.
      if (isFound) frames.arrivals.push_back(took);
      return;
    }
    ::usleep(static_cast<useconds_t>(engine::Application::STEP * 1e6));
  }
}

// Shuffles a copy and keeps its beginning, so no answer is chosen twice as long as the list has no
// repeats. The count must not exceed the size of the list, or resize() would fill up with empty
// answers.
Words choose(const Words& all, std::size_t count) {
  Words answers = all;
  engine::shuffle(answers);
  answers.resize(count);
  return answers;
}

}  // namespace

int main(int argc, char** argv) {
  // Without an argument the program starts itself again with one, and that second process does the
  // measuring.
  if (argc < 2) return bench::measureOwnWork(argv[0]);
  tarso::Options options;
  // Declared before the driver and the layouts, so it is destroyed after them: the services and
  // the folder are still there when they go.
  const bench::GameData data;
  options.data = data.folder();
  options.link = "tarso://menu?action=drill_to_collection";
  tarso::prepare(options, true);
  // A fixed time and seed, set before the start, give each run the same choice of answers.
  engine::Time::instance().set(1.8e12);
  engine::Random::instance().seed(1);
  tarso::start(options);
  tarso::GameDriver driver(std::cout);
  driver.wait(3);
  tarso::GameView& editor = openEditor(driver);
  // Works on the builder of the editor's own board, so each layout appears in the view that is
  // drawn. The cast throws if that board has another kind of builder.
  const auto layouts = engine::make<tarso::WordLayouts>(
      dynamic_cast<tarso::PuzzleBuilderWord&>(editor.table().board().builder()));
  const Words all = typeableAnswers();

  std::vector<double> times;
  for (int i = 0; i < PUZZLES; ++i) times.push_back(cut(*layouts, choose(all, ANSWERS)));
  std::printf("cut_ms_median: %.1f\ncut_ms_p95: %.1f\n", percentile(times, 50),
              percentile(times, 95));

  Frames frames;
  // These puzzles have 14 answers instead of 8, which keeps the cutting going for more frames.
  for (int i = 0; i < LARGE_PUZZLES; ++i) addFrames(*layouts, choose(all, MANY_ANSWERS), frames);
  std::printf("own_ms_p99: %.3f\narrival_ms_median: %.1f\n", percentile(frames.meanwhile, 99),
              percentile(frames.arrivals, 50));
}
