#pragma once

#include "persistance/store/PersistentDataValue.h"

namespace tarso {

/// A number, text or object stored as {timestamp, value}; the newer copy wins, on a tie the
/// device's.
///
/// The timestamp 0 means that the value was never set, -1 that it was cleared. A cleared value is
/// older than any other, so a clear doesn't reach other devices that have set theirs.
class TimestampValue : public PersistentDataValue {
 public:
  explicit TimestampValue(const engine::Json& defaultValue = 0);

  /// The default when the store has none.
  engine::Json getValue() const;
  virtual void setValue(const engine::Json& value);
  void clear() override;

 protected:
  static constexpr double CLEARED = -1;
  static double timestampOf(const engine::Json& copy);

  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const final;
  std::optional<engine::Json> choose(const engine::Json& local,
                                     const engine::Json& cloud) const override;

  /// Of two copies that were both set.
  virtual bool isAsGood(const engine::Json& local, const engine::Json& cloud) const;
};

}  // namespace tarso
