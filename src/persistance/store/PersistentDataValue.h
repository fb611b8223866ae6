#pragma once

#include <optional>
#include <string>

#include "engine/base/Json.h"

namespace tarso {

class PersistentData;

/// What one key of a store holds: its default, and how the device's copy merges with the cloud's.
///
/// The rules decide by the two copies alone, which come from files and servers and may hold
/// anything.
class PersistentDataValue {
 public:
  explicit PersistentDataValue(engine::Json defaultValue = nullptr)
      : defaultValue_(std::move(defaultValue)) {}
  virtual ~PersistentDataValue() = default;

  /// The store that it reads and writes through, which keeps it alive.
  virtual void setSource(PersistentData& store, const std::string& key);
  const std::string& key() const { return key_; }

  virtual engine::Json getDefaultValue() const { return defaultValue_; }

  /// Back to the default, on the device and in the cloud.
  virtual void clear();

  /// Whether the device's copy needs no merge. Null stands for a missing copy.
  bool localValueIsUpToDate(const engine::Json& local, const engine::Json& cloud) const;

  /// What both sides get, or nothing to leave them as they are.
  virtual std::optional<engine::Json> merge(const engine::Json& local, const engine::Json& cloud);

 protected:
  /// A read then also brings the value into a cloud save that lacks it; otherwise the next change
  /// or load of that does.
  virtual bool isMissedInCloud() const { return false; }

  // Both copies are present.
  virtual bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const = 0;
  virtual std::optional<engine::Json> choose(const engine::Json& local,
                                             const engine::Json& cloud) const = 0;

  const PersistentData* source() const { return source_; }
  const engine::Json& read() const;
  void write(const engine::Json& value);

 private:
  PersistentData* source_ = nullptr;
  std::string key_;
  const engine::Json defaultValue_;
};

}  // namespace tarso
