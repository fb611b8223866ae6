#pragma once

#include <string>
#include <vector>

#include "algorithms/Word.h"

namespace tarso {

/// Finds the letters that answers share.
struct StringMatcher {
  /// The runs of two or more letters that both texts hold and that can't be continued. A text comes
  /// once for each pair of places where it ends.
  static std::vector<std::string> getCommonSubstrings(const std::string& string1,
                                                      const std::string& string2);

  /// The different common runs of any two of the words.
  static std::vector<std::string> getDuplicateSubstrings(const Word::List& words);
};

}  // namespace tarso
