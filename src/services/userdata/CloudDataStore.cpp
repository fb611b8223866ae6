#include "services/userdata/CloudDataStore.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"

namespace tarso {

CloudDataStore& CloudDataStore::instance() { return engine::service<CloudDataStore>(); }

const std::string* CloudDataStore::getObject(const std::string& key) const {
  return isDeleting_ ? nullptr : readObject(key);
}

void CloudDataStore::setObject(const std::string& key, const std::string& json) {
  if (isDeleting_) {
    writtenMeanwhile_[key] = json;
  } else {
    writeObject(key, json);
  }
}

engine::Json CloudDataStore::getUserData() const {
  return isDeleting_ ? engine::Json() : readUserData();
}
engine::Json CloudDataStore::getPackProgressData() const {
  return isDeleting_ ? engine::Json() : readPackProgressData();
}

void CloudDataStore::saveUserData(const std::string& json) {
  if (!isDeleting_) writeUserData(json);
}
void CloudDataStore::savePackProgressData(const std::string& json) {
  if (!isDeleting_) writePackProgressData(json);
}

engine::Json CloudDataStore::readUserData() const { return nullptr; }
engine::Json CloudDataStore::readPackProgressData() const { return nullptr; }

void CloudDataStore::tellServerChange(const Entries& entries) {
  if (!isDeleting_) serverChange.dispatch(entries);
}

void CloudDataStore::resetData() {
  isDeleting_ = true;
  deleteCopy({this, &CloudDataStore::onDeleted});
}

/// What was written meanwhile begins the new copy: it also tells other devices of the reset.
void CloudDataStore::onDeleted() {
  isDeleting_ = false;
  for (const auto& [key, json] : std::exchange(writtenMeanwhile_, {})) writeObject(key, json);
}

}  // namespace tarso
