#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Json.h"

namespace engine {

/// A named store of keys and values on this device, one file each.
///
///     const auto store = KeyValueStore::open("coins");
///     store->set("coins", 120);
///     if (!store->flush()) ...
///
/// Changes live in memory until flush(); what was not flushed is written when the program closes.
class KeyValueStore {
 public:
  /// Opening a name again gives the same store with the same live data. A file that can't be read
  /// is kept aside as "<name>.json.damaged", and the store begins empty.
  static std::shared_ptr<KeyValueStore> open(const std::string& name);

  /// Null for a key that is not there; ask contains() where the two differ.
  const Json& get(std::string_view key) const { return member(values_, key); }
  bool contains(std::string_view key) const { return values_.contains(key); }
  void set(std::string_view key, Json value);
  void remove(std::string_view key);
  void clear();

  /// It began empty because its file couldn't be read.
  bool wasDamaged() const { return wasDamaged_; }

  /// All keys and values, in the order in which the keys were first set.
  const Json& values() const { return values_; }

  /// Writes the file, unless it already holds the same. False when that failed; the values then
  /// stay in memory and the next flush tries again.
  bool flush();

  // The files themselves, for moving stores from one build of the application to another. Each
  // application keeps its stores in a folder of its own.

  /// Whose stores are opened from now on; set once at the start.
  static void setApplication(const std::string& application);
  static const std::string& application();

  /// The name among Files::stored() of a store's file.
  static std::string fileName(const std::string& store, const std::string& application);

  /// The keys and values of a store's file, or nothing when it can't be read as one.
  static std::optional<Json> readFile(const std::string& fileName);

  explicit KeyValueStore(std::string fileName);  ///< for open()
  ~KeyValueStore();
  KeyValueStore(const KeyValueStore&) = delete;
  KeyValueStore& operator=(const KeyValueStore&) = delete;

 private:
  std::string fileName_;
  Json values_ = Json::object();
  std::string written_;  // the text in the file
  bool wasDamaged_ = false;
};

}  // namespace engine
