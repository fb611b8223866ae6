/*
 * Stores the ad-free periods as a single record and answers how long they still run. Each call
 * parses that record into a NoAdDays, which does the arithmetic; addDays() also writes it back and
 * then signals the change. NoAdDaysValue, registered in init(), decides how the local and the
 * cloud copy become one.
 */
#include "persistance/store/StoreNoAdDays.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "persistance/store/PersistentDataValue.h"
#include "persistance/store/objects/NoAdDays.h"
#include "utils/DateUtils.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char NO_AD_DAYS[] = "noAdDays";

/// Both copies' periods count.
class NoAdDaysValue : public PersistentDataValue {
 public:
  NoAdDaysValue() : PersistentDataValue(NoAdDays().toObject()) {}

 protected:
  bool isMissedInCloud() const override { return true; }
  bool isUpToDate(const Json& local, const Json& cloud) const override {
    // Compares only when the ad-free time ends, so histories that differ but end together need no
    // merge.
    return NoAdDays::fromObject(local).expiry() == NoAdDays::fromObject(cloud).expiry();
  }
  std::optional<Json> choose(const Json& local, const Json& cloud) const override {
    NoAdDays merged = NoAdDays::fromObject(local);
    merged.addMissing(NoAdDays::fromObject(cloud));
    return merged.toObject();
  }
};

}  // namespace

StoreNoAdDays& StoreNoAdDays::instance() { return engine::service<StoreNoAdDays>(); }

void StoreNoAdDays::init() {
  PersistentData::init();
  addDataValue(NO_AD_DAYS, std::make_shared<NoAdDaysValue>());
}

void StoreNoAdDays::addDays(int days) {
  NoAdDays record = NoAdDays::fromObject(getValue(NO_AD_DAYS));
  record.add(days);
  setValue(NO_AD_DAYS, record.toObject());
  noAdDaysUpdateSignal.dispatch();
}

bool StoreNoAdDays::hasTimeRemaining() {
  const auto expiry = NoAdDays::fromObject(getValue(NO_AD_DAYS)).expiry();
  return expiry && now() < *expiry;
}

int StoreNoAdDays::getDays() {
  const NoAdDays record = NoAdDays::fromObject(getValue(NO_AD_DAYS));
  const auto expiry = record.expiry();
  if (!expiry || now() > *expiry) return -1;
  // A period starts at the end of the day it was added. One day added at noon ends 1.5 days later,
  // which rounds up to 2; the cap by the block's own days brings it back to 1.
  const double remaining = std::ceil((*expiry - now()) / DateUtils::MILLIS_PER_DAY);
  return static_cast<int>(std::min(record.maxDays(), remaining));
}

void StoreNoAdDays::clearDays() {
  clearAll();
  noAdDaysUpdateSignal.dispatch();
}

}  // namespace tarso
