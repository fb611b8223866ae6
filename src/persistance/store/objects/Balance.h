#pragma once

#include <string>
#include <vector>

#include "engine/base/JsonForward.h"

namespace tarso {

/// What the player owns of something, and the movements that must survive when two devices' copies
/// meet: the copy whose history holds more wins, not the one with more left.
class Balance {
 public:
  int amount = 0;
  double timestamp = -1;  ///< of the last movement; -1 for none

  void add(int added, bool recordInHistory);
  void sub(int subtracted, bool recordInHistory);

  /// Nothing ever moved.
  bool isUntouched() const { return addCount_ == 0 && subCount_ == 0 && history_.empty(); }

  /// More credits in the history, then more spends, then more left: above 0 when `one` is to be
  /// kept, below 0 for `other`, 0 when it makes no difference.
  static double compare(const Balance& one, const Balance& other);

 protected:
  /// `amountName` is the member that holds the amount.
  void read(const engine::Json& record, const char* amountName);
  engine::Json write(const char* amountName) const;

 private:
  struct Movement {
    int amount = 0;
    double time = 0;  ///< milliseconds since 1970
  };
  double sumOf(bool credits) const;

  int addCount_ = 0;
  int subCount_ = 0;
  std::vector<Movement> history_;  // oldest first
};

/// The record of coins.
class Coins : public Balance {
 public:
  int numUnlockedPacks = -1;       ///< when a pack was last unlocked with coins; -1 for never
  bool hasConvertedHints = false;  ///< the older balance of hints has become coins

  static Coins fromObject(const engine::Json& record);
  engine::Json toObject() const;

  /// Pays for the unlocking of a pack, which is recorded once for each number of packs.
  void subForPack(int subtracted, int unlockedPacks);
};

/// The record of the older currency, hints.
class Hints : public Balance {
 public:
  static Hints fromObject(const engine::Json& record);
  engine::Json toObject() const;
};

}  // namespace tarso
