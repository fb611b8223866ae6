#pragma once

#include <string_view>

namespace tarso {

/// Finds what players should not read in each other's puzzles. The words are in
/// art/texts/rude-words.json.
struct ProfanityChecker {
  /// Words end at blanks alone, so "RUDE!" is another word than "RUDE".
  static bool containsProfanity(std::string_view text);
};

}  // namespace tarso
