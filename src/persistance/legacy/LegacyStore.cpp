/*
 * Keeps a record as JSON text under one key. Only text that parses to an object counts as a
 * record; read() answers nothing for any other.
 */
#include "persistance/legacy/LegacyStore.h"

#include <utility>

#include "engine/base/Json.h"

namespace tarso {

using engine::Json;

namespace {

constexpr char MAIN[] = "main";

}  // namespace

std::optional<Json> LegacyStore::read() const {
  const Json& text = store_->get(MAIN);
  if (!text.is_string()) return {};
  auto record = engine::parseJson(text.get_ref<const std::string&>());
  return record && record->is_object() ? record : std::nullopt;
}

bool LegacyStore::write(const std::string& json) {
  if (!std::exchange(hasWritten_, true)) setDamagedAside();  // it may not have been loaded
  store_->set(MAIN, json);
  return store_->flush();
}

std::optional<std::string> LegacyStore::setDamagedAside() {
  if (!hasToldOfFile_ && store_->wasDamaged()) {
    hasToldOfFile_ = true;
    return "";
  }
  // A copy, because it is still needed for the answer after setAside() has moved the stored text
  // away.
  const Json text = store_->get(MAIN);
  if (!engine::isTruthy(text) || read()) return {};
  store_->setAside(MAIN);
  store_->flush();
  return engine::toText(text);
}

}  // namespace tarso
