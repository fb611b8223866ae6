#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "tools/packs/PackText.h"

namespace packs {

/// Finds what players of an edition would take for something that they have had before.
class Repeats {
 public:
  /// Throws a Refusal for a clue that an earlier pack has, for an answer that comes twice in this
  /// one, and for a puzzle that shares two answers with another. `text` is the pack's file.
  void check(const std::filesystem::path& text, const PackText& pack);

 private:
  void checkAnswers(const PuzzleText& puzzle, const std::vector<std::string>& answers);

  std::map<std::string, std::string> placeOfClue_;  ///< file and line
  std::map<std::string, std::vector<std::string>> cluesOfAnswer_;
};

}  // namespace packs
