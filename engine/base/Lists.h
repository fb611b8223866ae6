#pragma once

#include <algorithm>
#include <iterator>

namespace engine {

/// Whether the list holds the value.
template <class List, class Value>
constexpr bool contains(const List& list, const Value& value) {
  return std::find(std::begin(list), std::end(list), value) != std::end(list);
}

}  // namespace engine
