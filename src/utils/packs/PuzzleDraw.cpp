/*
 * Collects candidates from the packs' progress and picks one by chance, going from the strictest
 * wish to the loosest. The constructor sets apart the incomplete packs; draw then asks gather for
 * untouched puzzles, for incomplete ones and at last for any. Each stage is tried without the
 * excluded references, and the next follows only if nothing is left. The split into incomplete
 * packs is made once, while gather reads the progress at each draw.
 */
#include "utils/packs/PuzzleDraw.h"

#include <algorithm>

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "models/packs/PackData.h"
#include "persistance/PackProgress.h"
#include "persistance/UserData.h"

namespace tarso {

PuzzleDraw::PuzzleDraw(Packs packs, Choice choice) : all_(std::move(packs)), choice_(choice) {
  // Reads all_, as packs has been moved from. A pack without progress counts as incomplete.
  for (const auto& pack : all_) {
    const auto progress = UserData::gameProgress().getPackProgress(pack->id);
    if (!progress || !progress->isComplete()) incomplete_.push_back(pack);
  }
}

std::optional<PackPuzzleReference> PuzzleDraw::draw(const References& excluded) const {
  const auto drawOne = [](const References& candidates) {
    return candidates.empty() ? std::optional<PackPuzzleReference>()
                              : candidates[engine::Random::instance().index(candidates.size())];
  };
  const auto drawOther = [&](References candidates, bool wholePuzzles) {
    std::erase_if(candidates, [&](const PackPuzzleReference& candidate) {
      return std::any_of(excluded.begin(), excluded.end(), [&](const auto& reference) {
        return reference.equals(candidate, wholePuzzles);
      });
    });
    return drawOne(candidates);
  };
  const bool wholePuzzles = choice_ == Choice::Puzzles;
  if (!incomplete_.empty()) {
    if (auto drawn = drawOther(gather(incomplete_, Wanted::Untouched), true)) return drawn;
    if (auto drawn = drawOther(gather(incomplete_, Wanted::Incomplete), wholePuzzles)) return drawn;
  }
  const References any = gather(all_, Wanted::Any);
  if (auto drawn = drawOther(any, wholePuzzles)) return drawn;
  // Only here may an excluded puzzle come back; the result is empty only if the packs offer no
  // candidates at all.
  return drawOne(any);
}

PuzzleDraw::References PuzzleDraw::gather(const Packs& packs, Wanted wanted) const {
  References candidates;
  for (const auto& pack : packs) {
    const auto progress = UserData::gameProgress().getPackProgress(pack->id);
    const int modes = pack->getNumModes();
    for (int puzzle = 0; puzzle < pack->totalPuzzles; ++puzzle) {
      std::vector<int> open;
      for (int mode = 0; mode < modes; ++mode) {
        if (!progress || !progress->isPuzzleComplete(puzzle, mode)) open.push_back(mode);
      }
      // With 3 modes of which one is complete, 2 are open and the puzzle counts as touched, but
      // still as incomplete.
      const bool isTouched = static_cast<int>(open.size()) < modes;
      if (wanted == Wanted::Untouched && isTouched) continue;
      if (wanted == Wanted::Incomplete && open.empty()) continue;
      // Each puzzle enters once without a mode, so its chance doesn't grow with the number of its
      // open modes.
      if (choice_ == Choice::Puzzles) {
        candidates.push_back({pack->id, puzzle});
        continue;
      }
      for (int mode = 0; mode < modes; ++mode) {
        // Each mode is a candidate of its own: a puzzle with 3 open modes is three times as likely
        // as one with a single open mode.
        if (wanted == Wanted::Any || engine::contains(open, mode)) {
          candidates.push_back({pack->id, puzzle, mode});
        }
      }
    }
  }
  return candidates;
}

}  // namespace tarso
