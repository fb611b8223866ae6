#pragma once

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// A single value stored as {nestedKey: {value, timestamp}}.
class NestedValue : public PersistentDataValue {
 public:
  NestedValue(const std::string& nestedKey, const engine::Json& defaultValue)
      : PersistentDataValue(engine::Json{{nestedKey, {{"value", defaultValue}, {"timestamp", 0}}}}),
        nestedKey_(nestedKey) {}

 protected:
  double timestampOf(const engine::Json& copy) const {
    return engine::toNumber(engine::member(engine::member(copy, nestedKey_), "timestamp"));
  }
  const engine::Json& valueOf(const engine::Json& copy) const {
    return engine::member(engine::member(copy, nestedKey_), "value");
  }

 private:
  const std::string nestedKey_;
};

/// The copy that was changed last wins, on a tie the device's.
class MostRecentNestedValue : public NestedValue {
 public:
  using NestedValue::NestedValue;

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override {
    return timestampOf(local) >= timestampOf(cloud);
  }
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override {
    return timestampOf(cloud) > timestampOf(local) ? cloud : local;
  }
};

/// A copy that differs from the default beats one that doesn't; when both do, the cloud's wins. So
/// a switch that was turned on anywhere is on everywhere, until the store is cleared.
class NonDefaultNestedValue : public NestedValue {
 public:
  using NestedValue::NestedValue;

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override {
    return engine::looselyEqual(valueOf(local), valueOf(cloud)) || isSet(local);
  }
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override {
    if (isSet(cloud)) return cloud;
    if (isSet(local)) return local;
    return std::nullopt;
  }

 private:
  bool isSet(const engine::Json& copy) const {
    const engine::Json& value = valueOf(copy);
    return !value.is_null() && !engine::looselyEqual(value, valueOf(getDefaultValue()));
  }
};

}  // namespace tarso
