/*
 * Joins the device's and the cloud's lists without dropping what only one of them has.
 */
#include "persistance/store/values/NonDestructiveArrayValue.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "utils/ArrayUtils.h"

namespace tarso {

using engine::Json;

namespace {

bool holdsAllOf(const Json& list, const Json& other) {
  return std::all_of(other.begin(), other.end(),
                     [&](const Json& item) { return ArrayUtils::contains(list, item); });
}

}  // namespace

// Compares both ways, so an item that only the device holds also counts as a difference; order and
// repeats don't.
bool NonDestructiveArrayValue::isUpToDate(const Json& local, const Json& cloud) const {
  return holdsAllOf(local, cloud) && holdsAllOf(cloud, local);
}

std::optional<Json> NonDestructiveArrayValue::choose(const Json& local, const Json& cloud) const {
  if (!cloud.is_array()) return local;
  if (!local.is_array()) return cloud;
  return ArrayUtils::mergeUnique(local, cloud);
}

}  // namespace tarso
