#pragma once

#include <vector>

namespace tarso {

/// Chance as the slicing algorithms draw it.
struct MatrixFunctions {
  /// A whole number from 0 to n - 1, each equally likely; n itself when it is 0 or less. One value
  /// is drawn in any case.
  static int randomInt(int n);

  /// The elements in a random order.
  template <class Element>
  static std::vector<Element> shuffleVector(std::vector<Element> rest) {
    std::vector<Element> shuffled;
    shuffled.reserve(rest.size());
    while (!rest.empty()) {
      const auto drawn = rest.begin() + randomInt(static_cast<int>(rest.size()));
      shuffled.push_back(std::move(*drawn));
      rest.erase(drawn);
    }
    return shuffled;
  }
};

}  // namespace tarso
