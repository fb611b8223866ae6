#pragma once

#include "persistance/store/PersistentData.h"

namespace tarso {

/// The group, 1 to 4, into which chance put the player for comparisons; 0 until then.
class StoreAnalytics : public PersistentData {
 public:
  static constexpr int TOTAL_USER_SEGMENTS = 4;

  static StoreAnalytics& instance();

  int getUserSegment();
  void setUserSegment(int segment, double timestamp);
  /// Both ends included.
  int assignRandomSegment(int min, int max);

  StoreAnalytics() : PersistentData("analytics") {}

 protected:
  void init() override;
};

}  // namespace tarso
