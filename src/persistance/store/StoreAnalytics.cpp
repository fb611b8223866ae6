/*
 * Keeps the player's segment as a nested value with a timestamp, by which the device's copy is
 * weighed against the cloud's. The key has to be registered in init with SegmentValue, which holds
 * that rule.
 */
#include "persistance/store/StoreAnalytics.h"

#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "engine/base/Services.h"
#include "persistance/store/values/NestedValue.h"

namespace tarso {

namespace {

constexpr char USER_SEGMENT[] = "user_segment";
constexpr char SEGMENT[] = "userSegment";

/// A device without a segment takes the cloud's; of two segments the cloud's counts if it is newer.
class SegmentValue : public NonDefaultNestedValue {
 public:
  SegmentValue() : NonDefaultNestedValue(SEGMENT, 0) {}

 protected:
  bool isUpToDate(const engine::Json& local, const engine::Json& cloud) const override {
    // Equal times leave the device's copy alone: 100 against 100 is up to date, while 99 against
    // 100 goes on to the merge.
    return timestampOf(local) >= timestampOf(cloud);
  }
};

}  // namespace

StoreAnalytics& StoreAnalytics::instance() { return engine::service<StoreAnalytics>(); }

void StoreAnalytics::init() {
  PersistentData::init();
  addDataValue(USER_SEGMENT, std::make_shared<SegmentValue>());
}

int StoreAnalytics::getUserSegment() { return getInt(USER_SEGMENT, SEGMENT); }

void StoreAnalytics::setUserSegment(int segment, double timestamp) {
  setNested(USER_SEGMENT, SEGMENT, segment, timestamp);
}

int StoreAnalytics::assignRandomSegment(int min, int max) {
  // Both ends count, hence the + 1: from 1 to 4 there are 4 - 1 + 1 = 4 choices.
  const int segment = min + static_cast<int>(engine::Random::instance().index(max - min + 1));
  setUserSegment(segment, now());
  return segment;
}

}  // namespace tarso
