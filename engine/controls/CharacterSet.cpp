/*
 * Reads a pattern such as "a-z_" into inclusive ranges, against which contains() tests a
 * character.
 */
#include "engine/controls/CharacterSet.h"

#include <algorithm>

#include "engine/base/Text.h"

namespace engine {

CharacterSet::CharacterSet(std::string_view pattern) {
  const std::u32string signs = toCharacters(pattern);
  std::size_t next = 0;
  const auto take = [&] {
    if (signs[next] == '\\' && next + 1 < signs.size()) ++next;
    return signs[next++];
  };
  while (next < signs.size()) {
    const char32_t first = take();
    // A dash needs a sign after it to form a range: "a-" holds a and the dash, as does "a\-",
    // where it is escaped.
    const bool isRange = next + 1 < signs.size() && signs[next] == '-';
    if (isRange) ++next;
    ranges_.emplace_back(first, isRange ? take() : first);
  }
}

bool CharacterSet::contains(char32_t character) const {
  return std::any_of(ranges_.begin(), ranges_.end(), [character](const auto& range) {
    return character >= range.first && character <= range.second;
  });
}

}  // namespace engine
