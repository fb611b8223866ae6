#pragma once

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// A plain list that only grows: both copies' members, the device's first.
class NonDestructiveArrayValue : public PersistentDataValue {
 public:
  NonDestructiveArrayValue() : PersistentDataValue(engine::Json::array()) {}

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;
};

}  // namespace tarso
