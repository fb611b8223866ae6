#include "gameeditor/WordLayouts.h"

#include "appconfig/DevBuild.h"
#include "game/builders/PuzzleBuilderWord.h"

namespace tarso {

namespace {

constexpr int MOST_ATTEMPTS = 200;

}  // namespace

void WordLayouts::showFirst(const std::vector<std::string>& answers, const Then& then) {
  builder_.updatePuzzleAnswers(answers);
  builder_.genertePuzzleOptions({this, [this, then] {
                                   const bool cutsItHimself = DevBuild::instance().adminMode();
                                   builder_.generateNextPuzzleOption(cutsItHimself, then);
                                 }});
}

void WordLayouts::showNext(const Then& then) { tryForNext(MOST_ATTEMPTS, then); }

/// Options are dropped whenever the answers change, and found by chance.
void WordLayouts::tryForNext(int attemptsLeft, const Then& then) {
  if (builder_.hasPuzzleOptions()) return builder_.generateNextPuzzleOption(false, then);
  if (attemptsLeft == 0) return then(false);
  builder_.genertePuzzleOptions(
      {this, [this, attemptsLeft, then] { tryForNext(attemptsLeft - 1, then); }});
}

}  // namespace tarso
