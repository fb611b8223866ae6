#pragma once

#include <optional>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// The periods of ad-free days that a player has earned. A period that begins while others run is
/// added to their end.
class NoAdDays {
 public:
  struct Period {
    double start = 0;  ///< milliseconds since 1970
    double days = 0;

    bool operator==(const Period&) const = default;
  };

  static NoAdDays fromObject(const engine::Json& record);
  engine::Json toObject() const;

  /// The days after this one, when no moment is given.
  void add(int days, std::optional<double> start = {});
  /// What the other record has beyond this one.
  void addMissing(const NoAdDays& other);

  /// When the current block of periods ends; nothing without periods.
  std::optional<double> expiry() const;
  double maxDays() const;  ///< of the current block

 private:
  std::optional<Period> currentBlock() const;

  std::vector<Period> history_;
};

}  // namespace tarso
