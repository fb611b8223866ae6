#pragma once

#include "persistance/store/values/TimestampValue.h"

namespace tarso {

/// The record of golden pieces: the copy with more pieces in total wins, of equal ones the newer.
///
/// A cleared copy in the cloud beats them all, so that a reset reaches every device, except for
/// what was earned after it: a clear leaves a mark, `reset`, with all that follows on the same
/// device.
class GoldenPiecesTimestampObjectValue : public TimestampValue {
 public:
  using TimestampValue::TimestampValue;

  void setValue(const engine::Json& value) override;
  void clear() override;

 protected:
  bool isAsGood(const engine::Json& local, const engine::Json& cloud) const override;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;
};

}  // namespace tarso
