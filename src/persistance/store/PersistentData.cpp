/*
 * Keeps named JSON values in a local key-value store and in step with the cloud save. Each
 * registered PersistentDataValue supplies the default and the merge rule for its key. Reads go
 * through getValue(), which parses the local text once into an Entry and compares it with the
 * cloud's copy; differences go through merge() to setValue(), which writes both sides. Changes
 * arriving from the server take the same merge path. Keys asked for while the local store is
 * unreadable are held in unread_, and writes to them are refused until they have been read.
 */
#include "persistance/store/PersistentData.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Json.h"
#include "engine/base/Time.h"
#include "engine/data/KeyValueStore.h"
#include "persistance/store/PersistentDataValue.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr double CACHE_VALID_TIME = 5000;  // milliseconds
const Json NOTHING;

/// Null for what can't be a copy of the value.
Json parseCopy(const std::string& text, const PersistentDataValue* value) {
  Json copy = engine::parseJson(text).value_or(nullptr);
  if (!value) return copy;
  const Json expected = value->getDefaultValue();
  // The JSON library gives whole and fractional numbers different types, so 5 and 5.0 would not
  // match by type alone.
  const bool isOfItsKind = copy.is_number() ? expected.is_number() : copy.type() == expected.type();
  return isOfItsKind ? copy : Json();
}

/// A reset that the cloud save doesn't know of was made without it, and must not wipe the player's
/// other devices: takes its mark away. False when the value holds nothing else.
bool forgetReset(Json& value) {
  // With timestamp and reset both 100, nothing has been changed since the reset and the result is
  // false. With timestamp 170 and reset 100 there is newer data, so the mark goes and the value is
  // kept.
  const Json timestamp = member(value, "timestamp");
  if (timestamp == -1 || (!timestamp.is_null() && timestamp == member(value, "reset")))
    return false;
  if (value.is_object()) value.erase("reset");
  return true;
}

}  // namespace

// The local value in parsed form, with the cloud text it was last compared with; no text means
// that the cloud had none.
struct PersistentData::Entry {
  Json local;
  double checked = -1;      // process time of the last comparison or write
  bool isUpToDate = false;  // with this copy in the cloud:
  std::optional<std::string> cloud;
};

PersistentData::PersistentData(const std::string& name)
    : local_(engine::KeyValueStore::open(name)) {}

PersistentData::~PersistentData() = default;

void PersistentData::init() {
  CloudDataStore::instance().serverChange.add(this, &PersistentData::onServerChange);
}

double PersistentData::now() { return std::floor(engine::Time::instance().wallMilliseconds()); }

// Keeps stamps rising when the clock is behind: replacing 5000 at 4000 gives 5001, at 6000 it
// gives 6000. A stamp that is not finite is ignored.
double PersistentData::stampAfter(double replaced) {
  const double present = now();
  return std::isfinite(replaced) && replaced >= present ? replaced + 1 : present;
}

int PersistentData::toCount(const Json& value) {
  constexpr double LIMIT = 1e9;
  const double number = engine::toNumber(value);
  // Clamped before the cast, because converting a double that doesn't fit an int is undefined.
  // 3e12 becomes 1000000000, and NaN becomes 0.
  return std::isnan(number) ? 0 : static_cast<int>(std::clamp(number, -LIMIT, LIMIT));
}

void PersistentData::addDataValue(const std::string& key,
                                  std::shared_ptr<PersistentDataValue> value) {
  // The first registration of a key wins; a second one is ignored.
  const auto [place, isNew] = values_.try_emplace(key, std::move(value));
  if (!isNew) return;
  keys_.push_back(key);
  entries_.erase(key);  // read before anybody knew what it holds
  place->second->setSource(*this, key);
}

PersistentDataValue* PersistentData::getDataValue(const std::string& key) const {
  const auto found = values_.find(key);
  return found == values_.end() ? nullptr : found->second.get();
}

// Entries are held by pointer, so the returned reference stays valid while others are added. It
// ends when addDataValue() erases the entry.
PersistentData::Entry& PersistentData::entryOf(const std::string& key) {
  std::unique_ptr<Entry>& entry = entries_[key];
  if (entry) return *entry;
  entry = std::make_unique<Entry>();
  const Json& text = local_->get(key);
  if (text.is_string()) {
    entry->local = parseCopy(text.get_ref<const std::string&>(), getDataValue(key));
  }
  // Text that is there, isn't "null" and still gave null is damaged or of the wrong kind, so it is
  // put aside before anything overwrites it.
  if (entry->local.is_null() && !text.is_null() && text != "null") local_->setAside(key);
  return *entry;
}

const Json& PersistentData::getValue(const std::string& key) {
  if (!local_->isReadable()) {
    // The caller gets null and may fall back on defaults. The mark stops setValue() from writing
    // those over a record that exists but couldn't be read.
    unread_.insert(key);
    return NOTHING;
  }
  unread_.erase(key);
  Entry& entry = entryOf(key);
  const double time = engine::Time::instance().processMilliseconds();
  const bool isCached = entry.checked >= 0 && time - entry.checked > CACHE_VALID_TIME;
  if (isCached && engine::isTruthy(entry.local)) return entry.local;
  try {
    compareWithCloud(key, entry);
    entry.checked = time;
    return entry.local;
  } catch (const std::exception&) {
    return NOTHING;
  }
}

void PersistentData::compareWithCloud(const std::string& key, Entry& entry) {
  const std::string* text = CloudDataStore::instance().getObject(key);
  // Unchanged means the same text as last time, or no text both then and now.
  const bool isSameCopy = text ? entry.cloud && *entry.cloud == *text : !entry.cloud;
  if (entry.isUpToDate && isSameCopy) return;

  const PersistentDataValue* value = getDataValue(key);
  if (!value) return;
  const Json cloud = text ? parseCopy(*text, value) : Json();
  // Copied before merge(), which can replace the cloud's text that the pointer refers to.
  entry.cloud = text ? std::optional(*text) : std::nullopt;
  entry.isUpToDate = value->localValueIsUpToDate(entry.local, cloud);
  if (!entry.isUpToDate) merge(key, cloud);
  entry.isUpToDate = true;
}

void PersistentData::merge(const std::string& key, const Json& cloud) {
  const Json& local = entryOf(key).local;
  // An empty result means there is nothing to write.
  const auto merged = getDataValue(key)->merge(local, cloud);
  unread_.erase(key);
  if (!merged) return;
  // Two devices that both keep their own on a tie would write in turns for ever.
  const bool isTie =
      !cloud.is_null() && merged == local && getDataValue(key)->merge(cloud, local) == cloud;
  // If the device holds A, the cloud holds B, and each order of merging keeps its first argument,
  // neither side is written.
  if (!isTie) setValue(key, *merged);
}

void PersistentData::setValue(const std::string& key, const Json& value) {
  // Remembered for flush(), which reports failure after a refused write even if the store itself
  // was flushed.
  hasRefused_ = unread_.contains(key);
  if (hasRefused_) return;
  const std::string text = engine::writeJson(value);
  const Changes changes(*this);
  if (local_->isReadable()) entryOf(key);  // what is damaged is set aside before it is replaced
  // When the local write fails, the entry and the cloud stay as they were.
  if (!local_->set(key, text)) return;
  Entry& entry = entryOf(key);
  entry.local = Json(value);  // `value` may be a part of what is replaced
  entry.checked = engine::Time::instance().processMilliseconds();
  entry.isUpToDate = true;
  entry.cloud = text;
  ++revision_;

  CloudDataStore& cloud = CloudDataStore::instance();
  const std::string* copy = cloud.getObject(key);
  // Text that came from the cloud unchanged is not sent back.
  if (!copy || *copy != text) cloud.setObject(key, text);
}

void PersistentData::onServerChange(const CloudDataStore::Entries& changes) {
  if (!local_->isReadable()) return;
  const Changes writtenTogether(*this);
  for (const auto& [key, text] : changes) {
    if (!getDataValue(key) || !text.is_string()) continue;
    // Marks the entry as not compared, so the next getValue() looks at the cloud again even if the
    // merge below fails.
    entryOf(key).checked = -1;
    if (text == local_->get(key)) continue;
    const Json cloud = parseCopy(text.get_ref<const std::string&>(), getDataValue(key));
    if (cloud.is_null()) continue;
    try {
      merge(key, cloud);
    } catch (const std::exception&) {
      // The device keeps what it has, and the other keys are merged all the same.
    }
  }
  sendWhatIsMissing();
}

/// What was changed while there was no cloud save.
void PersistentData::sendWhatIsMissing() {
  const CloudDataStore& cloud = CloudDataStore::instance();
  // Collected first, because setValue() changes the local values that the loop is walking through.
  std::vector<std::pair<std::string, Json>> missing;
  for (const auto& [key, text] : local_->values().items()) {
    if (!text.is_string() || cloud.getObject(key)) continue;
    Json value = engine::parseJson(text.get_ref<const std::string&>()).value_or(nullptr);
    // An emptied cloud save gets everything, reset marks included. Otherwise forgetReset() strips
    // the mark, and values with nothing beyond the reset are left out.
    if (value.is_null() || !(cloud.wasEmptied() || forgetReset(value))) continue;
    missing.emplace_back(key, std::move(value));
  }
  for (const auto& [key, value] : missing) setValue(key, value);
}

void PersistentData::clearAll() {
  const Changes writtenTogether(*this);
  // Must come before the loop, or setValue() would refuse the defaults for keys that were never
  // read.
  unread_.clear();
  for (const std::string& key : keys_) getDataValue(key)->clear();
}

bool PersistentData::flush() { return local_->flush() && !hasRefused_; }

const Json& PersistentData::toObject() const { return local_->values(); }

PersistentData::Changes::~Changes() {
  // Nested Changes share one flush: however many keys onServerChange() merges, the store is
  // flushed when its outer object ends.
  if (--store_.pending_ == 0) store_.local_->flush();
}

std::string PersistentData::getDataToString() const {
  std::string text;
  for (const auto& [key, value] : toObject().items()) {
    text += key + ":" + engine::toText(value) + " \n";
  }
  return text;
}

// Returns a copy that callers may alter. The key must be registered, since the default is fetched
// without a null check.
Json PersistentData::getValueOrDefault(const std::string& key) {
  const Json& value = getValue(key);
  return value.is_object() ? value : getDataValue(key)->getDefaultValue();
}

int PersistentData::getInt(const std::string& key, const char* nestedKey) {
  // Has to be a copy: member() refers into a temporary that is gone after this statement.
  const Json value = member(member(getValueOrDefault(key), nestedKey), "value");
  const double number = value.is_number() ? engine::toNumber(value) : 0;
  // 3.0 gives 3, while 2.5 gives 0 and is not rounded.
  return std::trunc(number) == number ? toCount(value) : 0;
}

bool PersistentData::getBoolean(const std::string& key, const char* nestedKey) {
  return member(member(getValueOrDefault(key), nestedKey), "value") == true;
}

void PersistentData::setNested(const std::string& key, const char* nestedKey, const Json& value,
                               double timestamp) {
  Json object = getValueOrDefault(key);
  const double replaced = engine::toNumber(member(member(object, nestedKey), "timestamp"));
  // A stored stamp of 200 and a given one of 150 make 201, so the new value counts as the later
  // one when stamps are compared. The whole object is written back, which keeps its other nested
  // values.
  if (replaced >= timestamp) timestamp = replaced + 1;
  object[nestedKey] = {{"value", value}, {"timestamp", timestamp}};
  setValue(key, object);
}

}  // namespace tarso
