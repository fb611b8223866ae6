/*
 * Joins the device's and the cloud's lists of coded entries into one. isUpToDate() asks only
 * whether the cloud has a code that the device lacks. choose() merges the lists, sorts the result
 * by timestamp and cuts it to the limit. Both go through listOf(), so a copy without a proper list
 * counts as an empty one.
 */
#include "persistance/store/values/CodeListValue.h"

#include <algorithm>
#include <cmath>
#include <unordered_map>
#include <unordered_set>

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

// Lives as long as the program, since listOf() hands out a reference to it.
const Json NO_LIST = Json::array();

std::string codeOf(const Json& entry) { return engine::toText(member(entry, "code")); }

// NaN would break the strict order that std::stable_sort needs, so it counts as 0.
double timeOf(const Json& entry) {
  const double time = engine::toNumber(member(entry, "timestamp"));
  return std::isnan(time) ? 0 : time;
}

}  // namespace

CodeListValue::CodeListValue(std::string nestedKey, std::size_t limit, std::string favoured)
    : PersistentDataValue(Json{{nestedKey, Json::array()}}),
      nestedKey_(std::move(nestedKey)),
      limit_(limit),
      favoured_(std::move(favoured)) {}

Json CodeListValue::getCombinedArrayWithUniqueValues(const Json& first, const Json& second,
                                                     const std::string& favoured) {
  Json combined = first;
  // Indexes rather than references, which push_back() could invalidate.
  std::unordered_map<std::string, std::size_t> places;
  for (std::size_t i = 0; i < first.size(); ++i) places[codeOf(first[i])] = i;
  for (auto entry = second.rbegin(); entry != second.rend(); ++entry) {
    const auto [place, isNew] = places.try_emplace(codeOf(*entry), combined.size());
    if (isNew) {
      combined.push_back(*entry);
      continue;
    }
    Json& held = combined[place->second];
    // An entry held without the favoured member stays, whatever the other has; on equal values the
    // held one stays too.
    if (engine::toNumber(member(*entry, favoured)) > engine::toNumber(member(held, favoured)) &&
        held.contains(favoured)) {
      held = *entry;
    }
  }
  return combined;
}

bool CodeListValue::holdsCode(const Json& list, const std::string& code) {
  return std::any_of(list.begin(), list.end(),
                     [&](const Json& entry) { return codeOf(entry) == code; });
}

const Json& CodeListValue::listOf(const Json& copy) const {
  const Json& list = member(copy, nestedKey_);
  return list.is_array() ? list : NO_LIST;
}

bool CodeListValue::isUpToDate(const Json& local, const Json& cloud) const {
  std::unordered_set<std::string> codes;
  for (const Json& entry : listOf(local)) codes.insert(codeOf(entry));
  return std::all_of(listOf(cloud).begin(), listOf(cloud).end(),
                     [&](const Json& entry) { return codes.contains(codeOf(entry)); });
}

std::optional<Json> CodeListValue::choose(const Json& local, const Json& cloud) const {
  Json list = getCombinedArrayWithUniqueValues(listOf(local), listOf(cloud), favoured_);
  std::stable_sort(list.begin(), list.end(),
                   [](const Json& one, const Json& other) { return timeOf(one) < timeOf(other); });
  // With a limit of 2, times 9, 5 and 7 sort to 5, 7, 9 and the 5 goes.
  if (limit_ != 0 && list.size() > limit_) list.erase(list.begin(), list.end() - limit_);
  return Json{{nestedKey_, std::move(list)}};
}

}  // namespace tarso
