#pragma once

#include <algorithm>
#include <iterator>
#include <numeric>
#include <vector>

namespace tarso {

/// Lists as sets that keep their order. Numbers are the same by value, shared records (tiles,
/// pieces) only as the very same object.
struct Sets {
  template <class Element>
  static bool contains(const std::vector<Element>& list, const Element& element) {
    return std::find(list.begin(), list.end(), element) != list.end();
  }

  /// What of `a` is not in `b`.
  template <class Element>
  static std::vector<Element> diff(const std::vector<Element>& a, const std::vector<Element>& b) {
    std::vector<Element> rest;
    std::copy_if(a.begin(), a.end(), std::back_inserter(rest),
                 [&b](const Element& element) { return !contains(b, element); });
    return rest;
  }

  /// `a`, then what of `b` is not in it.
  template <class Element>
  static std::vector<Element> unionOf(const std::vector<Element>& a,
                                      const std::vector<Element>& b) {
    std::vector<Element> all = a;
    std::copy_if(b.begin(), b.end(), std::back_inserter(all),
                 [&a](const Element& element) { return !contains(a, element); });
    return all;
  }

  /// The whole numbers from start to end, both included; none when end is smaller.
  static std::vector<int> sequence(int start, int end) {
    std::vector<int> numbers(std::max(end - start + 1, 0));
    std::iota(numbers.begin(), numbers.end(), start);
    return numbers;
  }
};

}  // namespace tarso
