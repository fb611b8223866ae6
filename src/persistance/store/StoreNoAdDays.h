#pragma once

#include "engine/base/Signal.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

/// The ad-free days that the player of a word edition has earned, on whatever device.
class StoreNoAdDays : public PersistentData {
 public:
  static StoreNoAdDays& instance();

  engine::Signal<> noAdDaysUpdateSignal;

  void addDays(int days);
  bool hasTimeRemaining();
  /// Begun days that are left; -1 when none are running.
  int getDays();
  void clearDays();

  StoreNoAdDays() : PersistentData("noAdDays") {}

 protected:
  void init() override;
};

}  // namespace tarso
