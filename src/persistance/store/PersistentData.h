#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Object.h"
#include "services/userdata/CloudDataStore.h"

namespace engine {
class KeyValueStore;
}

namespace tarso {

class PersistentDataValue;

/// A named store on this device whose keys are mirrored one for one into the cloud save.
///
/// Stores derive from it and register their keys, each with the value that knows its default and
/// its rule of merging. The cloud save has one space of keys for all stores, so a key belongs to
/// one store only; and there is one object for each store. A read compares the device's copy with
/// the cloud's and merges them when the device's is behind. Null stands for an absent value.
/// Nothing here throws: what can't be read or merged is answered with null, and writes report
/// nothing.
class PersistentData : public engine::Object {
 public:
  /// Valid until the store is used again; null while it can't be read. A key that nobody read or
  /// wrote for five seconds is no longer compared, until it is written or the cloud save sends it.
  const engine::Json& getValue(const std::string& key);

  /// On the device, at once, and into the cloud save; nowhere while the store can't be read, when
  /// its values are unknown. A key that couldn't be read takes nothing until it is read again: a
  /// list that was built on nothing must not replace what is stored.
  void setValue(const std::string& key, const engine::Json& value);

  /// False when a change has not reached the device's file, which is tried again, or when the last
  /// one was refused.
  bool flush();

  /// Grows whenever a value of this store changes.
  unsigned revision() const { return revision_; }

  /// Writes every key's default.
  virtual void clearAll();

  /// Every key with its JSON text, for reports.
  const engine::Json& toObject() const;
  std::string getDataToString() const;

  /// Several changes that reach the disk together, when the last of these objects ends.
  class Changes {
   public:
    explicit Changes(PersistentData& store) : store_(store) { ++store.pending_; }
    ~Changes();
    Changes(const Changes&) = delete;
    Changes& operator=(const Changes&) = delete;

   private:
    PersistentData& store_;
  };

  /// Whole milliseconds since 1970, as stores stamp their values.
  static double now();
  /// For what replaces a value of that time. It is newer, whatever the device's clock says: one
  /// that ran ahead for a while must not make all later changes lose.
  static double stampAfter(double replaced);

  /// A stored number of things: whole, and never so large that adding to it could go wrong.
  static int toCount(const engine::Json& value);

 protected:
  explicit PersistentData(const std::string& name);
  ~PersistentData() override;
  void init() override;

  /// A key that is taken keeps its value.
  void addDataValue(const std::string& key, std::shared_ptr<PersistentDataValue> value);
  PersistentDataValue* getDataValue(const std::string& key) const;

  /// A copy to change and write back: the key's value, or its default when there is none.
  engine::Json getValueOrDefault(const std::string& key);

  // Keys that hold {nestedKey: {value, timestamp}}. A value of another kind reads as 0 or false.
  int getInt(const std::string& key, const char* nestedKey);
  bool getBoolean(const std::string& key, const char* nestedKey);
  void setNested(const std::string& key, const char* nestedKey, const engine::Json& value,
                 double timestamp);

 private:
  struct Entry;

  Entry& entryOf(const std::string& key);
  void compareWithCloud(const std::string& key, Entry& entry);
  void merge(const std::string& key, const engine::Json& cloud);
  void onServerChange(const CloudDataStore::Entries& changes);
  void sendWhatIsMissing();

  const std::shared_ptr<engine::KeyValueStore> local_;
  std::vector<std::string> keys_;  // in the order of registration
  std::unordered_map<std::string, std::shared_ptr<PersistentDataValue>> values_;
  std::unordered_map<std::string, std::unique_ptr<Entry>> entries_;
  std::unordered_set<std::string> unread_;  // keys whose last read found the store unreadable
  bool hasRefused_ = false;                 // the last change, which built on such a read
  unsigned revision_ = 0;
  int pending_ = 0;
};

}  // namespace tarso
