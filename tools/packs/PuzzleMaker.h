#pragma once

#include <memory>

#include "models/puzzles/PuzzleData_Classic.h"
#include "tools/packs/PackText.h"

namespace packs {

/// The puzzle that stands at that place of a pack. The same text always gives the same puzzle:
/// chance is seeded by pack and place, and searches count candidates instead of time.
///
/// In a crossword no piece can stand in for another, not even for one that looks the same. Throws a
/// Refusal when that can't be had, and for all else that players would trip over.
std::shared_ptr<tarso::PuzzleData_Classic> makePuzzle(const std::string& packId, int index,
                                                      const PuzzleText& text);

}  // namespace packs
