#include "services/userdata/AppleICloud.h"

#include "engine/base/Json.h"
#include "engine/device/KeyValueCloud.h"
#include "services/userdata/CloudCopy.h"

namespace tarso {

using engine::Json;
using engine::KeyValueCloud;

namespace {

/// Null for a record that isn't there or was blanked.
Json readRecord(const char* name) {
  const std::string* text = KeyValueCloud::instance().get(name);
  return engine::parseJson(text ? *text : "").value_or(nullptr);
}

}  // namespace

void AppleICloud::init() {
  ICloudDataStore::init();
  KeyValueCloud::instance().changed.add(this, &AppleICloud::onChanged);
}

void AppleICloud::loadOnStartup() {
  KeyValueCloud::instance().synchronise();
  loadOnStartupComplete.dispatch();
}

void AppleICloud::onChanged(const std::vector<std::string>& keys) {
  CloudEntries entries;
  for (const std::string& key : keys) {
    if (const std::string* text = getObject(key)) entries.emplace_back(key, *text);
  }
  serverChange.dispatch(entries);
}

const std::string* AppleICloud::getObject(const std::string& key) const {
  return KeyValueCloud::instance().get(key);
}

void AppleICloud::setObject(const std::string& key, const std::string& json) {
  KeyValueCloud::instance().set(key, json);
  KeyValueCloud::instance().synchronise();
}

Json AppleICloud::getUserData() const { return readRecord(CloudCopy::USER_RECORD); }
void AppleICloud::saveUserData(const std::string& json) { setObject(CloudCopy::USER_RECORD, json); }

Json AppleICloud::getPackProgressData() const {
  Json record = readRecord(CloudCopy::PACK_RECORD);
  return record.is_null() ? readRecord(CloudCopy::OLD_PACK_RECORD) : record;
}

void AppleICloud::savePackProgressData(const std::string& json) {
  setObject(CloudCopy::PACK_RECORD, json);
}

void AppleICloud::resetData(const engine::Callback<>& answered) {
  for (const char* name :
       {CloudCopy::USER_RECORD, CloudCopy::PACK_RECORD, CloudCopy::OLD_PACK_RECORD}) {
    const std::string* text = getObject(name);
    if (text && !text->empty()) setObject(name, "");
  }
  answered();
}

}  // namespace tarso
