/*
 * Goes through a fixed table of stores and, for each, reads the earlier application's file, merges
 * it key by key into the current store and renames the file once the result is on disk. The values
 * are JSON kept as text, so they are parsed for merging and written as text again. Each store has
 * its own try block, so a damaged one doesn't hold up the others.
 */
#include "persistance/legacy/BugFix.h"

#include <functional>

#include "engine/base/Json.h"
#include "engine/data/DiskSync.h"
#include "engine/data/Files.h"
#include "engine/data/KeyValueStore.h"
#include "persistance/UserExtras.h"
#include "persistance/legacy/PackEntries.h"
#include "persistance/legacy/UserRecord.h"
#include "persistance/store/objects/Balance.h"
#include "persistance/store/values/CodeListValue.h"

namespace tarso {

using engine::Json;
using engine::KeyValueStore;
using engine::member;

namespace {

/// Makes one value of an earlier and a current one, of which neither is null.
using Merge = std::function<Json(const Json& earlier, const Json& current)>;

struct Key {
  const char* name;
  Merge merge;
};

Json mergeProgress(const Json& earlier, const Json& current) {
  // The current entries are the base, into which the earlier ones are merged; hence the swapped
  // order.
  return {{"packs", mergePackEntries(packEntriesOf(current), packEntriesOf(earlier))}};
}

Json mergeCoins(const Json& earlier, const Json& current) {
  // One of the two balances is taken whole, and they are never added up: 300 earlier and 120 now
  // give 300. When they are equal the current one stays.
  return Coins::fromObject(earlier).amount > Coins::fromObject(current).amount ? earlier : current;
}

// Compares the number in "value" below the nested key. The larger counter stays and nothing is
// summed, so merging the same file again after a failed flush doesn't raise it. The pointer is
// kept in the returned function, so the name must outlive it, as a literal does.
Merge larger(const char* nestedKey) {
  return [nestedKey](const Json& earlier, const Json& current) {
    const auto valueOf = [&](const Json& counter) {
      return engine::toNumber(member(member(counter, nestedKey), "value"));
    };
    return valueOf(earlier) > valueOf(current) ? earlier : current;
  };
}

Merge allOf(const char* nestedKey, const char* favoured) {
  return [nestedKey, favoured](const Json& earlier, const Json& current) -> Json {
    const Json& list = member(earlier, nestedKey);
    const Json& other = member(current, nestedKey);
    // When one side has no list, the other is taken as it is.
    if (!list.is_array()) return current;
    if (!other.is_array()) return earlier;
    return {{nestedKey, CodeListValue::getCombinedArrayWithUniqueValues(list, other, favoured)}};
  };
}

// Null stands alike for a missing value, one that is no text and one that can't be parsed.
Json valueOf(const Json& text) {
  if (!text.is_string()) return nullptr;
  return engine::parseJson(text.get_ref<const std::string&>()).value_or(nullptr);
}

/// What the current store is to hold; nothing when the earlier one holds nothing that can be read.
Json mergeStores(const Json& earlier, const Json& current, const std::vector<Key>& keys) {
  // Everything is taken over unchanged, also keys that the table doesn't name.
  if (current.empty()) return earlier;
  // Stays null if no listed key has a readable earlier value. Null counts as empty, so moveStore()
  // then stops and leaves the file in place.
  Json merged;
  for (const auto& [name, merge] : keys) {
    const Json value = valueOf(member(earlier, name));
    if (value.is_null()) continue;
    const Json held = valueOf(member(current, name));
    merged[name] = engine::writeJson(held.is_null() ? value : merge(value, held));
  }
  return merged;
}

void moveStore(const std::string& name, const std::string& formerApplication,
               const std::vector<Key>& keys) {
  const std::string file = KeyValueStore::fileName(name, formerApplication);
  const auto earlier = KeyValueStore::readFile(file);
  // The usual case once the file has been renamed.
  if (!earlier) return;
  const auto store = KeyValueStore::open(name);
  const Json merged = mergeStores(*earlier, store->values(), keys);
  if (merged.empty()) return;
  for (const auto& [key, value] : merged.items()) store->set(key, value);
  // The earlier file keeps its name, so the next start tries again.
  if (!store->flush()) return;
  engine::DiskSync::finish();  // a power cut must not take the new file after the old one is gone
  engine::Files::stored().move(file, file + ".ba0");
}

}  // namespace

void BugFix::sharedObjectFix() { moveStoresFrom("trelva_droid"); }

void BugFix::moveStoresFrom(const std::string& formerApplication) {
  const std::pair<const char*, std::vector<Key>> stores[] = {
      {"userData11", {{"main", mergeEarlierUserRecord}}},
      {"PacksData1", {{"main", mergeProgress}}},
      {"coins", {{"coins", mergeCoins}}},
      {"ugc",
       {{"bonus_play_credits", larger("bonusPlayCredits")},
        {"num_played_shuffles", larger("numPlayedShuffles")},
        {"ugc_recent_shuffles", allOf("recentShuffles", "completeStatus")},
        {"ugc_recently_rated", allOf("recentlyRated", "timestamp")},
        {"ugc_recently_reported", allOf("recentlyReported", "timestamp")},
        {"ugc_recently_created", allOf("recentlyCreated", "timestamp")}}}};
  for (const auto& [name, keys] : stores) {
    try {
      moveStore(name, formerApplication, keys);
    } catch (const std::exception&) {
      // A record is damaged. It is tried again at the next start, when that was set aside.
    }
  }
}

}  // namespace tarso
