#pragma once

#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Characters that may be typed, as a pattern: "a-z A-Z" are the letters and the blank; a backslash
/// takes the next character as it is.
class CharacterSet {
 public:
  explicit CharacterSet(std::string_view pattern);
  bool contains(char32_t character) const;

 private:
  std::vector<std::pair<char32_t, char32_t>> ranges_;  // both ends included
};

}  // namespace engine
