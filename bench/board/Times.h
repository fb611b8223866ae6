#pragma once

#include <algorithm>
#include <vector>

namespace bench {

/// What runs of one kind took, in milliseconds.
struct Times {
  explicit Times(std::vector<double> runs) : sorted(std::move(runs)) {
    std::sort(sorted.begin(), sorted.end());
  }

  double median() const { return sorted.at(sorted.size() / 2); }
  /// Of 95 runs in 100 the longest.
  double p95() const { return sorted.at(sorted.size() * 95 / 100); }

  std::vector<double> sorted;
};

}  // namespace bench
