#pragma once

#include <memory>

#include "models/puzzles/PuzzleData.h"
#include "tools/packs/PackText.h"

namespace packs {

/// The puzzle that stands at that place of a pack, for the edition that is set. The same text
/// always gives the same puzzle: chance is seeded by pack and place, and searches count candidates
/// instead of time. Throws a Refusal for all that players would trip over.
std::shared_ptr<tarso::PuzzleData> makePuzzle(const std::string& packId, int index,
                                              const PuzzleText& text);

}  // namespace packs
