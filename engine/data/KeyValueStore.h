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
/// After a power cut the store may be that of half a second earlier.
class KeyValueStore {
 public:
  /// Opening a name again gives the same store with the same live data. A damaged file is kept
  /// aside as "<name>.json.damaged"; the store then begins with the version that was on the disk
  /// before, or else with the keys that the damage has left.
  static std::shared_ptr<KeyValueStore> open(const std::string& name);

  /// False while there is a file that can't be read, since no descriptor is left or the disk fails.
  /// The store then looks empty and refuses changes, so that the file is never written over. Each
  /// use tries to read it again.
  bool isReadable() { return isRead_ || read(); }

  /// Null for a key that is not there; ask contains() where the two differ. Valid until the next
  /// change of any key.
  const Json& get(std::string_view key) { return member(values(), key); }
  bool contains(std::string_view key) { return values().contains(key); }
  /// False when refused.
  bool set(std::string_view key, Json value);
  void remove(std::string_view key);
  void clear();
  /// Moves a value that can't be used to "<key>.damaged".
  void setAside(std::string_view key);

  /// It began without what was stored, or with a part of it.
  bool wasDamaged() { return isReadable() && wasDamaged_; }

  /// All keys and values, in the order in which the keys were first set.
  const Json& values() {
    isReadable();
    return values_;
  }

  /// Writes the file, unless it already holds the same. False when that failed; the values then
  /// stay in memory and the next flush tries again. Also false when the last change was refused.
  bool flush();

  /// For the moment in which the player leaves: he may never come back to this process.
  static void flushAll();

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
  bool read();
  bool mayChange();

  std::string fileName_;
  Json values_ = Json::object();
  std::string written_;  // the text in the file
  bool isRead_ = false;
  bool wasDamaged_ = false;
  bool hasRefused_ = false;
};

}  // namespace engine
