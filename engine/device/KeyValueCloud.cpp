/*
 * Keeps the player's texts in a local store: set() changes it and synchronise() flushes it,
 * without dispatching `changed`.
 */
#include "engine/device/KeyValueCloud.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/data/KeyValueStore.h"

namespace engine {

KeyValueCloud& KeyValueCloud::instance() { return service<KeyValueCloud>(); }

KeyValueCloud::KeyValueCloud() : store_(KeyValueStore::open("device_cloud")) {}

const std::string* KeyValueCloud::get(const std::string& key) const {
  // Also null when the stored value isn't text.
  return store_->get(key).get_ptr<const std::string*>();
}

void KeyValueCloud::set(const std::string& key, const std::string& text) { store_->set(key, text); }

void KeyValueCloud::synchronise() { store_->flush(); }

}  // namespace engine
