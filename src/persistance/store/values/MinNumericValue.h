#pragma once

#include <algorithm>

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// A plain number of which the smaller one counts; a copy at the default counts as none.
class MinNumericValue : public PersistentDataValue {
 public:
  explicit MinNumericValue(double defaultValue = 0) : PersistentDataValue(defaultValue) {}

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override {
    return engine::looselyEqual(local, cloud);
  }
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override {
    if (engine::looselyEqual(local, getDefaultValue())) return cloud;
    if (engine::looselyEqual(cloud, getDefaultValue())) return local;
    return std::min(engine::toNumber(local), engine::toNumber(cloud));
  }
};

}  // namespace tarso
