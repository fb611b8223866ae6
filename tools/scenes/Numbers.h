#pragma once

#include <charconv>
#include <cmath>
#include <stdexcept>
#include <string>

namespace scenes {

/// A number of a recipe or a drawing. Throws std::invalid_argument for another word, and for a
/// number so large that it can only be a slip.
inline double readNumber(const std::string& word) {
  constexpr double LARGEST = 5000;
  double number = 0;
  const char* const end = word.data() + word.size();
  const auto [rest, error] = std::from_chars(word.data(), end, number);
  if (error != std::errc() || rest != end || !(std::abs(number) <= LARGEST))
    throw std::invalid_argument("a number up to 5000 expected, not " + word);
  return number;
}

}  // namespace scenes
