#include "persistance/store/values/GoldenPiecesTimestampObjectValue.h"

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;
using engine::member;

namespace {

double totalOf(const Json& copy) {
  return engine::toNumber(member(member(copy, "value"), "piecesTotal"));
}

}  // namespace

bool GoldenPiecesTimestampObjectValue::isAsGood(const Json& local, const Json& cloud) const {
  return TimestampValue::isAsGood(local, cloud) && totalOf(local) >= totalOf(cloud);
}

std::optional<Json> GoldenPiecesTimestampObjectValue::choose(const Json& local,
                                                             const Json& cloud) const {
  if (timestampOf(cloud) == -1) return cloud;
  if (totalOf(cloud) > totalOf(local)) return cloud;
  if (totalOf(cloud) < totalOf(local)) return local;
  return TimestampValue::choose(local, cloud);
}

}  // namespace tarso
