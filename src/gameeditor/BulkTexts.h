#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace tarso {

/// Texts for a whole pack, one a puzzle, which an admin pastes once: the first puzzle takes its
/// own, and each of the others is offered its one when it is opened.
struct BulkTexts {
  static constexpr std::string_view MARKER = "<BULK>";

  /// By its place in the pack; nothing for a puzzle that the list doesn't reach, or of no pack.
  static std::string entryFor(int puzzleIndex, const std::vector<std::string>& list);

  /// The puzzle's own clue of "<BULK>;first clue;second clue;", which the clue page keeps; else
  /// what was typed.
  static std::string readClue(const std::string& typed, int puzzleIndex);
};

}  // namespace tarso
