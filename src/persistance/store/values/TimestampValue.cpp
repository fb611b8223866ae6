/*
 * Stamps a value when it is set and lets the timestamps decide between two copies. setValue()
 * derives the new stamp from the stored one, while clear() writes the fixed CLEARED. isUpToDate()
 * sorts out unset copies and a cleared cloud copy itself and leaves the rest to isAsGood(), which
 * subclasses may override.
 */
#include "persistance/store/values/TimestampValue.h"

#include "engine/base/Json.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

using engine::Json;
using engine::member;

TimestampValue::TimestampValue(const Json& defaultValue)
    : PersistentDataValue(Json{{"timestamp", 0}, {"value", defaultValue}}) {}

Json TimestampValue::getValue() const {
  // Only a missing member brings the default; a stored null is returned as it is.
  const Json& stored = read();
  return stored.is_object() && stored.contains("value") ? stored["value"]
                                                        : getDefaultValue()["value"];
}

void TimestampValue::setValue(const Json& value) {
  write({{"timestamp", PersistentData::stampAfter(timestampOf(read()))}, {"value", value}});
}

void TimestampValue::clear() {
  Json cleared = getDefaultValue();
  cleared["timestamp"] = CLEARED;
  write(cleared);
}

double TimestampValue::timestampOf(const Json& copy) {
  return engine::toNumber(member(copy, "timestamp"));
}

bool TimestampValue::isUpToDate(const Json& local, const Json& cloud) const {
  const double time = timestampOf(cloud);
  // A cleared local copy passes here, but with -1 against a cloud time of 300 the isAsGood() below
  // refuses it.
  const bool bothWereSet = time != 0 && time != CLEARED && timestampOf(local) != 0;
  return bothWereSet && isAsGood(local, cloud);
}

bool TimestampValue::isAsGood(const Json& local, const Json& cloud) const {
  return timestampOf(local) >= timestampOf(cloud);
}

std::optional<Json> TimestampValue::choose(const Json& local, const Json& cloud) const {
  return timestampOf(cloud) > timestampOf(local) ? cloud : local;
}

}  // namespace tarso
