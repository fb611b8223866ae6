/*
 * Compares two texts character by character in a table and reads from it the runs they share. The
 * comparison of whole word lists calls this for each pair and drops repeated texts.
 */
#include "algorithms/StringMatcher.h"

#include <utility>

#include "algorithms/Grid.h"
#include "algorithms/Sets.h"
#include "engine/base/Text.h"

namespace tarso {

std::vector<std::string> StringMatcher::getCommonSubstrings(const std::string& string1,
                                                            const std::string& string2) {
  // Whole characters are compared, not UTF-8 bytes, so a run can't begin or end inside a letter.
  const std::u32string one = engine::toCharacters(string1);
  const std::u32string other = engine::toCharacters(string2);
  const int rows = static_cast<int>(one.size());
  const int cols = static_cast<int>(other.size());

  // Each cell holds the length of the common run that ends there, until a longer one takes it over.
  Grid<int> lengths(rows, cols);
  for (int i = 0; i < rows; ++i) {
    for (int j = 0; j < cols; ++j) {
      if (one[i] != other[j]) continue;
      lengths.at(i, j) = 1;
      // Emptying the previous cell of the diagonal leaves just the end of a run. For "xabc" and
      // "abcy" the lengths 1 and 2 are cleared, and 3 remains at (3, 2), which gives "abc".
      if (i > 0 && j > 0) lengths.at(i, j) += std::exchange(lengths.at(i - 1, j - 1), 0);
    }
  }

  std::vector<std::string> found;
  for (int i = 0; i < rows; ++i) {
    for (int j = 0; j < cols; ++j) {
      const int length = lengths.at(i, j);
      if (length > 1) found.push_back(engine::toUtf8(one.substr(i + 1 - length, length)));
    }
  }
  return found;
}

std::vector<std::string> StringMatcher::getDuplicateSubstrings(const Word::List& words) {
  std::vector<std::string> found;
  for (std::size_t i = 0; i < words.size(); ++i) {
    for (std::size_t j = i + 1; j < words.size(); ++j) {
      for (const std::string& text :
           getCommonSubstrings(words[i]->getText(), words[j]->getText())) {
        if (!Sets::contains(found, text)) found.push_back(text);
      }
    }
  }
  return found;
}

}  // namespace tarso
