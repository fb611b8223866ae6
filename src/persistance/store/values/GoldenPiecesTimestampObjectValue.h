#pragma once

#include "persistance/store/values/TimestampValue.h"

namespace tarso {

/// The record of golden pieces: the copy with more pieces in total wins, of equal ones the newer. A
/// cleared copy in the cloud beats them all, so that a reset reaches every device.
class GoldenPiecesTimestampObjectValue : public TimestampValue {
 public:
  using TimestampValue::TimestampValue;

 protected:
  bool isAsGood(const engine::Json& local, const engine::Json& cloud) const override;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;
};

}  // namespace tarso
