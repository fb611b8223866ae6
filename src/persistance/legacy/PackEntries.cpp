/*
 * Joins two lists of pack entries by id. Packs in the catalogue are merged through
 * PackProgressLegacy; for others the raw JSON is compared, so their progress outlasts a catalogue
 * that lacks them.
 */
#include "persistance/legacy/PackEntries.h"

#include <algorithm>

#include "engine/base/Json.h"
#include "models/packs/PackDataManager.h"
#include "persistance/legacy/PackProgressLegacy.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

// Handed out by reference, so it has to outlive every call.
const Json NO_ENTRIES = Json::array();

/// Nothing is known of the pack but what the two entries say.
void mergeUnknown(Json& entry, const Json& other) {
  const Json& status = member(other, "unlockedStatus");
  if (engine::toNumber(status) > engine::toNumber(member(entry, "unlockedStatus"))) {
    entry["unlockedStatus"] = status;
  }
  const Json& others = member(other, "puzzleCompleteStatus");
  Json& statuses = entry["puzzleCompleteStatus"];
  if (!statuses.is_array()) statuses = Json::array();
  // The larger status wins at each position, and missing ones start at 0: [2, 0] with [1, 3, 1]
  // becomes [2, 3, 1].
  for (std::size_t i = 0; others.is_array() && i < others.size(); ++i) {
    if (i == statuses.size()) statuses.push_back(0);
    if (engine::toNumber(others[i]) > engine::toNumber(statuses[i])) statuses[i] = others[i];
  }
}

void mergeEntry(Json& entry, const Json& other) {
  if (isOfUnknownPack(entry)) return mergeUnknown(entry, other);
  const auto progress = PackProgressLegacy::parse(entry);
  const auto others = PackProgressLegacy::parse(other);
  // The entry stays as it was if either side can't be parsed.
  if (!progress || !others) return;
  progress->nonDetructiveUpdateFrom(*others);
  entry = progress->serialise();
}

}  // namespace

const Json& packEntriesOf(const Json& record) {
  const Json& entries = member(record, "packs");
  return entries.is_array() ? entries : NO_ENTRIES;
}

bool isOfUnknownPack(const Json& entry) {
  const Json& id = member(entry, "id");
  return id.is_string() && !PackDataManager::instance().getPackById(id.get<std::string>());
}

Json mergePackEntries(const Json& entries, const Json& others) {
  Json merged = entries;
  for (const Json& other : others) {
    const auto held = std::find_if(merged.begin(), merged.end(), [&](const Json& entry) {
      return member(entry, "id") == member(other, "id");
    });
    if (held != merged.end()) {
      mergeEntry(*held, other);
    } else if (isOfUnknownPack(other)) {
      // Kept as it is, even if locked, whereas a known pack is added only when unlocked.
      merged.push_back(other);
    } else if (engine::toNumber(member(other, "unlockedStatus")) > 0) {
      if (const auto progress = PackProgressLegacy::parse(other)) {
        merged.push_back(progress->serialise());
      }
    }
  }
  return merged;
}

}  // namespace tarso
