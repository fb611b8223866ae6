/*
 * Times how long it takes to make and cut puzzles. Both kinds of crossword go from words to a
 * layout and then through timeToCut(), which also decides whether the cut counts as found. Jigsaws
 * need no words and are only sliced.
 */
#include "bench/board/CuttingTime.h"

#include <chrono>

#include "algorithms/CrosswordGenerator.h"
#include "algorithms/HerringDetector.h"
#include "algorithms/SolidSlicer.h"
#include "algorithms/WordSlicer.h"
#include "bench/Measure.h"
#include "bench/PackagedAnswers.h"
#include "engine/base/Random.h"

namespace bench {
namespace {

using namespace tarso;

constexpr int MILLISECONDS_A_PHASE = 1500;
// As long as the two phases of 1500 milliseconds together.
constexpr double FOUND_NONE = 3000;
constexpr int ROUNDS = 5;
constexpr int LARGE_CROSSWORDS = 10;  // nearly all take the full 3 seconds
constexpr int FEWEST_LETTERS = 90;
constexpr int MOST_LETTERS = 100;
constexpr int JIGSAWS = 1000;
constexpr int LARGEST_JIGSAW = 18;

class Clock {
 public:
  double milliseconds() const {
    const auto now = std::chrono::steady_clock::now();
    return std::chrono::duration<double, std::milli>(now - start_).count();
  }

 private:
  std::chrono::steady_clock::time_point start_ = std::chrono::steady_clock::now();
};

// The caller starts the clock before it makes the layout, so that work is part of the result too.
double timeToCut(const Layout& layout, const Clock& clock) {
  const Slicing slicing = WordSlicer(layout).getHerringFreeSlicing(
      false, true, MILLISECONDS_A_PHASE, MILLISECONDS_A_PHASE);
  // Read before the check for herrings, which belongs to the measurement and not to the cutting.
  const double time = clock.milliseconds();
  const bool found = HerringDetector::getAllHerrings(Puzzle(slicing, true), true).empty();
  return found ? time : FOUND_NONE;
}

}  // namespace

std::vector<double> crosswordTimes() {
  std::vector<double> times;
  const std::vector<Words> puzzles = packagedAnswers();
  for (int round = 0; round < ROUNDS; ++round) {
    for (const Words& answers : puzzles) {
      // The number of runs so far is the seed, so each run can be repeated, yet a puzzle gets
      // another seed in each round: with 100 puzzles the first one has 0, then 100, then 200.
      engine::Random::instance().seed(times.size());
      const Clock clock;
      const auto fields = CrosswordGenerator::getLayoutsFromWordList(answers);
      times.push_back(fields.empty() ? FOUND_NONE
                                     : timeToCut(CrosswordGenerator::toLayout(fields[0]), clock));
    }
  }
  return times;
}

std::vector<double> largeCrosswordTimes() {
  Words all;
  for (const Words& answers : packagedAnswers()) {
    all.insert(all.end(), answers.begin(), answers.end());
  }
  engine::Random::instance().seed(1);
  std::vector<double> times;
  while (times.size() < LARGE_CROSSWORDS) {
    Words answers;
    // Words that cross share a tile, so more letters are drawn than the layout may have: 115
    // letters with 15 crossings cover 100 tiles.
    for (int letters = 0; letters < MOST_LETTERS + 15;) {
      answers.push_back(all[engine::Random::instance().index(all.size())]);
      letters += static_cast<int>(answers.back().size());
    }
    const Clock clock;
    const auto fields = CrosswordGenerator::getLayoutsFromWordList(answers);
    if (fields.empty()) continue;
    const Layout layout = CrosswordGenerator::toLayout(fields[0]);
    // Layouts of the wrong size are dropped without a time. The random numbers go on from where
    // they were, so the next attempt draws other words.
    if (layout.countTiles() < FEWEST_LETTERS || layout.countTiles() > MOST_LETTERS) continue;
    times.push_back(timeToCut(layout, clock));
  }
  return times;
}

std::vector<double> jigsawTimes() {
  std::vector<double> times;
  for (int i = 0; i < JIGSAWS; ++i) {
    times.push_back(milliseconds([] { SolidSlicer::getTemplateSlicing(LARGEST_JIGSAW); }));
  }
  return times;
}

}  // namespace bench
