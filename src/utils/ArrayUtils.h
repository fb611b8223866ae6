#pragma once

#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Random.h"

namespace tarso {

struct ArrayUtils {
  // On lists as files hold them, where "5" may stand for 5 (engine::looselyEqual).

  static bool contains(const engine::Json& list, const engine::Json& item);

  /// Every value of both lists once, in the order in which they first appear.
  static engine::Json mergeUnique(const engine::Json& one, const engine::Json& other);

  /// A copy in a random order, dealt together `times` times.
  template <class T>
  static std::vector<T> shuffle(std::vector<T> list, int times = 1) {
    for (int i = 0; i < times; ++i) list = riffle(list, 0, list.size());
    return list;
  }

 private:
  /// A merge sort that tosses a coin instead of comparing.
  template <class T>
  static std::vector<T> riffle(const std::vector<T>& list, std::size_t begin, std::size_t end) {
    if (end - begin < 2) return {list.begin() + begin, list.begin() + end};
    const std::size_t middle = begin + (end - begin) / 2;
    const std::vector<T> left = riffle(list, begin, middle);
    const std::vector<T> right = riffle(list, middle, end);
    std::vector<T> mixed;
    mixed.reserve(end - begin);
    auto fromLeft = left.begin();
    auto fromRight = right.begin();
    while (fromLeft != left.end() && fromRight != right.end()) {
      mixed.push_back(engine::random() > 0.5 ? *fromRight++ : *fromLeft++);
    }
    mixed.insert(mixed.end(), fromLeft, left.end());
    mixed.insert(mixed.end(), fromRight, right.end());
    return mixed;
  }
};

}  // namespace tarso
