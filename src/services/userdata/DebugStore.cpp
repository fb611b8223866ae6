#include "services/userdata/DebugStore.h"

#include "engine/base/Json.h"
#include "engine/data/KeyValueStore.h"

namespace tarso {

namespace {
constexpr const char* USER_RECORD = "__userdata";
constexpr const char* PACK_RECORD = "__packprogress";
}  // namespace

DebugStore::DebugStore() : store_(engine::KeyValueStore::open("__debug_cloudsave")) {}

const std::string* DebugStore::getObject(const std::string& key) const {
  return store_->get(key).get_ptr<const std::string*>();
}

void DebugStore::setObject(const std::string& key, const std::string& json) {
  store_->set(key, json);
  store_->flush();
}

engine::Json DebugStore::read(const char* name) const {
  const std::string* text = getObject(name);
  return engine::parseJson(text ? *text : "").value_or(engine::Json::object());
}

engine::Json DebugStore::getUserData() const { return read(USER_RECORD); }
void DebugStore::saveUserData(const std::string& json) { setObject(USER_RECORD, json); }
engine::Json DebugStore::getPackProgressData() const { return read(PACK_RECORD); }
void DebugStore::savePackProgressData(const std::string& json) { setObject(PACK_RECORD, json); }

void DebugStore::resetData(const engine::Callback<>& answered) {
  store_->clear();
  store_->flush();
  answered();
}

}  // namespace tarso
