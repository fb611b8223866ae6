/*
 * Ties one key to its store and settles the cases where a copy is missing, so that the rules of
 * subclasses only ever see two copies. setSource has to come before any read, write or clear,
 * which go through the pointer it sets.
 */
#include "persistance/store/PersistentDataValue.h"

#include "engine/base/Json.h"
#include "persistance/store/PersistentData.h"

namespace tarso {

using engine::Json;

void PersistentDataValue::setSource(PersistentData& store, const std::string& key) {
  source_ = &store;
  key_ = key;
}

const Json& PersistentDataValue::read() const { return source_->getValue(key_); }
void PersistentDataValue::write(const Json& value) { source_->setValue(key_, value); }
void PersistentDataValue::clear() { write(getDefaultValue()); }

bool PersistentDataValue::localValueIsUpToDate(const Json& local, const Json& cloud) const {
  // A missing device copy is behind even when the cloud has none either, since merge then supplies
  // the default.
  if (local.is_null()) return false;
  if (cloud.is_null()) return !isMissedInCloud();
  return isUpToDate(local, cloud);
}

std::optional<Json> PersistentDataValue::merge(const Json& local, const Json& cloud) {
  if (local.is_null() && cloud.is_null()) return getDefaultValue();
  if (local.is_null()) return cloud;
  if (cloud.is_null()) return local;
  return choose(local, cloud);
}

}  // namespace tarso
