/*
 * Decides between copies of the golden pieces by their totals, with a mark to tell what was earned
 * after a clear. clear() writes the mark and setValue() carries it along. choose() compares the
 * marks when the cloud's copy is a cleared one, before it looks at totals and then timestamps.
 */
#include "persistance/store/values/GoldenPiecesTimestampObjectValue.h"

#include "engine/base/Json.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

constexpr char RESET[] = "reset";

double totalOf(const Json& copy) {
  return engine::toNumber(member(member(copy, "value"), "piecesTotal"));
}

/// 0 for none.
double resetOf(const Json& copy) { return engine::toNumber(member(copy, RESET)); }

}  // namespace

void GoldenPiecesTimestampObjectValue::setValue(const Json& value) {
  const Json stored = read();
  Json changed = {{"timestamp", PersistentData::stampAfter(timestampOf(stored))}, {"value", value}};
  // Without the mark, choose() would let the cloud's cleared copy beat these new pieces.
  if (resetOf(stored) > 0) changed[RESET] = stored[RESET];
  write(changed);
}

void GoldenPiecesTimestampObjectValue::clear() {
  Json cleared = getDefaultValue();
  cleared["timestamp"] = CLEARED;
  cleared[RESET] = PersistentData::stampAfter(resetOf(read()));
  write(cleared);
}

bool GoldenPiecesTimestampObjectValue::isAsGood(const Json& local, const Json& cloud) const {
  return TimestampValue::isAsGood(local, cloud) && totalOf(local) >= totalOf(cloud);
}

std::optional<Json> GoldenPiecesTimestampObjectValue::choose(const Json& local,
                                                             const Json& cloud) const {
  if (timestampOf(cloud) == CLEARED) {
    // With a cloud mark of 500, a local mark of 500 or more goes on to the totals; a local mark of
    // 0 gives way.
    const bool isOlder = resetOf(cloud) > 0 && resetOf(cloud) <= resetOf(local);
    if (!isOlder || timestampOf(local) == CLEARED) return cloud;
  }
  if (totalOf(cloud) > totalOf(local)) return cloud;
  if (totalOf(cloud) < totalOf(local)) return local;
  return TimestampValue::choose(local, cloud);
}

}  // namespace tarso
