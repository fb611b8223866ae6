/*
 * Keeps the hints as one record, which is turned into a Hints object, changed and written back
 * whole. HintsValue decides between the device's record and the cloud's when the store reads the
 * key. Earning and spending both end with hintsUpdateSignal, after the record was given to the
 * store.
 */
#include "persistance/store/StoreHints.h"

#include "appconfig/SoftCurrencyKeys.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "external/Tracking.h"
#include "persistance/store/PersistentDataValue.h"
#include "persistance/store/objects/Balance.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char HINTS[] = "hints";

bool isDefaultRecord(const Json& record) {
  const Hints hints = Hints::fromObject(record);
  return hints.amount == currencyValue(SoftCurrencyKeys::START_CURRENCY) && hints.isUntouched();
}

class HintsValue : public PersistentDataValue {
 public:
  Json getDefaultValue() const override {
    Hints hints;
    hints.amount = currencyValue(SoftCurrencyKeys::START_CURRENCY);
    // Stamped anew at each call, which a fixed default given to the constructor couldn't do.
    hints.timestamp = PersistentData::now();
    return hints.toObject();
  }
  std::optional<Json> merge(const Json& local, const Json& cloud) override {
    auto merged = PersistentDataValue::merge(local, cloud);
    // A result that still looks like a new player's is replaced by a fresh default, so that it
    // carries the current time.
    if (merged && isDefaultRecord(*merged)) merged = getDefaultValue();
    return merged;
  }

 protected:
  bool isMissedInCloud() const override { return true; }
  bool isUpToDate(const Json& local, const Json& cloud) const override {
    // Only the amounts are compared, so records that differ in other fields alone are not merged.
    return Hints::fromObject(local).amount == Hints::fromObject(cloud).amount;
  }
  std::optional<Json> choose(const Json& local, const Json& cloud) const override {
    const double better = Balance::compare(Hints::fromObject(local), Hints::fromObject(cloud));
    // A tie leaves both copies as they are.
    if (better == 0) return std::nullopt;
    return better > 0 ? local : cloud;
  }
};

}  // namespace

StoreHints& StoreHints::instance() { return engine::service<StoreHints>(); }

void StoreHints::init() {
  PersistentData::init();
  addDataValue(HINTS, std::make_shared<HintsValue>());
}

bool StoreHints::isDefault() { return isDefaultRecord(getValue(HINTS)); }

int StoreHints::getHints() {
  const Json& record = getValue(HINTS);
  if (record.is_null()) Tracking::instance().logError("hints_invalid", "");
  return Hints::fromObject(record).amount;
}

void StoreHints::spendHints(int amount) {
  Hints hints = Hints::fromObject(getValue(HINTS));
  // With too few hints nothing is written, but the signal still goes out: asking for 7 of 5
  // dispatches 5, with -1 in place of the earlier amount.
  if (hints.amount >= amount) {
    hints.sub(amount, true);
    setValue(HINTS, hints.toObject());
  }
  hintsUpdateSignal.dispatch(hints.amount, -1, {});
}

void StoreHints::earnHints(int amount, bool recordInHistory, const CurrencyFlight& flight) {
  Hints hints = Hints::fromObject(getValue(HINTS));
  // Taken before add, which changes the object itself.
  const int before = hints.amount;
  hints.add(amount, recordInHistory);
  setValue(HINTS, hints.toObject());
  hintsUpdateSignal.dispatch(hints.amount, before, flight);
}

}  // namespace tarso
