#pragma once

#include "persistance/store/values/TimestampValue.h"

namespace tarso {

/// Lists of numbers by name that, once made, should stay: the older copy wins, so that what one
/// device drew by chance counts on all. A clear is the oldest and reaches them too. Copies that are
/// both set are not compared on reads, only when the cloud save sends one.
class TimestampNumericArrayValue : public TimestampValue {
 public:
  TimestampNumericArrayValue() : TimestampValue(nullptr) {}

 protected:
  bool isAsGood(const engine::Json&, const engine::Json&) const override { return true; }
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override {
    return timestampOf(cloud) < timestampOf(local) ? cloud : local;
  }
};

}  // namespace tarso
