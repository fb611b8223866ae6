#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace tarso {

/// What somebody typed as a puzzle's answers: words, and from admins the puzzle's texts with them.
struct TypedAnswers {
  struct Texts {
    std::string clue;
    std::string clueTextureName;  ///< in place of a clue
    std::string resultsText;
    std::string resultsLink;
  };

  std::vector<std::string> words;
  std::optional<Texts> texts;

  /// Parts of the text end at a semicolon. A single one holds the words; three to five also hold
  /// texts; and "<BULK>" in the second begins a list for a whole pack, which the answers page
  /// keeps: then the words are those of this puzzle.
  static TypedAnswers parse(std::string_view text, int puzzleIndex);

  /// Why no crossword can be made of these words, for the player to read. Empty: none is known.
  static std::string findFault(const std::vector<std::string>& words);
};

}  // namespace tarso
