#pragma once

#include <random>
#include <vector>

namespace scenes {

/// Draws that come out the same at every run. Other compilers, or those for other processors, may
/// ask for the arguments of a call in another order, so that their pictures differ in details.
class Chance {
 public:
  explicit Chance(unsigned seed) : source_(seed) {}

  double between(double low, double high) {
    return low + (high - low) * (source_() / 4294967296.0);
  }
  int upTo(int last) { return int(between(0, last + 1)); }  // 0 to last
  bool oneIn(int times) { return upTo(times - 1) == 0; }

  template <typename T>
  const T& of(const std::vector<T>& all) {
    return all[upTo(int(all.size()) - 1)];
  }

 private:
  std::mt19937 source_;
};

}  // namespace scenes
