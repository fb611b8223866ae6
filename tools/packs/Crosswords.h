#pragma once

#include <string>
#include <vector>

#include "algorithms/Layout.h"
#include "algorithms/Slicing.h"
#include "tools/packs/PackText.h"

namespace packs {

// In a crossword no piece can stand in for another, not even for one that looks the same. Where
// that can't be had a Refusal is thrown, and for all else that players would trip over.

/// Lays the answers out as a crossword and cuts it. Jumbo puzzles have more answers.
tarso::Slicing cutCrossword(const PuzzleText& text, const std::vector<std::string>& words,
                            bool isJumbo);

/// The pieces of a drawing, by their numbers.
tarso::Slicing readPieces(const PuzzleText& text, const HandCut& cut);

std::vector<std::string> wordsOf(const tarso::Layout& layout);

}  // namespace packs
