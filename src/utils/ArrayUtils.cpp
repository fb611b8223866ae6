#include "utils/ArrayUtils.h"

#include <algorithm>

#include "engine/base/Json.h"

namespace tarso {

bool ArrayUtils::contains(const engine::Json& list, const engine::Json& item) {
  return std::any_of(list.begin(), list.end(), [&](const engine::Json& element) {
    return engine::looselyEqual(element, item);
  });
}

engine::Json ArrayUtils::mergeUnique(const engine::Json& one, const engine::Json& other) {
  engine::Json merged = engine::Json::array();
  for (const engine::Json* list : {&one, &other}) {
    for (const engine::Json& element : *list) {
      if (!contains(merged, element)) merged.push_back(element);
    }
  }
  return merged;
}

}  // namespace tarso
