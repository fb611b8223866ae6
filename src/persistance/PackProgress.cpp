#include "persistance/PackProgress.h"

#include "models/packs/PackData.h"

namespace tarso {

std::optional<PackProgress::NextPuzzle> PackProgress::getNextIncompletePuzzleIndexAndGameMode(
    int startingAtPuzzleIndex, const PackData& pack, int startModeIndex, bool oneModeOnly,
    bool mustBeUntouched) const {
  const int lastMode = oneModeOnly ? startModeIndex : pack.getNumModes() - 1;
  const auto isTouched = [&](int puzzle) {
    for (int mode = startModeIndex; mode <= lastMode; ++mode) {
      if (getPuzzleCompleteStatus(puzzle, mode) == PuzzleCompleteStatus::COMPLETED) return true;
    }
    return false;
  };
  for (int mode = startModeIndex; mode <= lastMode; ++mode) {
    for (int i = 0; i < pack.totalPuzzles; ++i) {
      const int puzzle = (startingAtPuzzleIndex + i) % pack.totalPuzzles;
      const int status = getPuzzleCompleteStatus(puzzle, mode);
      if (status == PuzzleCompleteStatus::LOCKED || status == PuzzleCompleteStatus::COMPLETED) {
        continue;
      }
      if (!mustBeUntouched || !isTouched(puzzle)) return NextPuzzle{puzzle, mode};
    }
  }
  return {};
}

}  // namespace tarso
