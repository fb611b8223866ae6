#pragma once

#include <cstddef>
#include <cstdint>
#include <deque>
#include <random>
#include <utility>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

/// The one source of chance: reals in [0, 1). Never seeded in the game; tests seed it or feed it
/// the exact values that the next calls return. Dropping all services forgets both.
class Random : public Object {
 public:
  static Random& instance();

  double next();

  /// A whole number in [0, count): floor(next() * count). One value is drawn whatever the count.
  std::size_t index(std::size_t count);

  void seed(std::uint64_t seed);
  void feed(const std::vector<double>& values);

  Random();

 private:
  friend class SearchInJob;
  static thread_local Random* ofThread_;  // null on the main thread

  std::mt19937_64 generator_;
  std::deque<double> fed_;
};

inline double random() { return Random::instance().next(); }

/// Puts a list into a random order, each order being equally likely.
template <class List>
void shuffle(List& list) {
  for (std::size_t count = list.size(); count > 1; --count) {
    std::swap(list[count - 1], list[Random::instance().index(count)]);
  }
}

}  // namespace engine
