#include "engine/data/KeyValueStore.h"

#include <map>

#include "engine/base/Json.h"
#include "engine/base/Object.h"
#include "engine/base/Services.h"
#include "engine/data/Files.h"

namespace engine {
namespace {

std::string& currentApplication() {
  static std::string application = "application";
  return application;
}

/// Keeps every store that was opened, so that its unflushed changes live until the program closes.
class OpenStores : public Object {
 public:
  static OpenStores& instance() { return service<OpenStores>(); }

  ~OpenStores() override {
    for (const auto& [name, store] : byFileName) store->flush();
  }

  std::map<std::string, std::shared_ptr<KeyValueStore>> byFileName;
};

void keepAside(const std::string& fileName) {
  std::string aside = fileName + ".damaged";
  for (int i = 2; Files::stored().exists(aside); ++i) {
    aside = fileName + ".damaged" + std::to_string(i);
  }
  Files::stored().move(fileName, aside);
}

}  // namespace

std::shared_ptr<KeyValueStore> KeyValueStore::open(const std::string& name) {
  const std::string file = fileName(name, application());
  auto& store = OpenStores::instance().byFileName[file];
  if (!store) store = std::make_shared<KeyValueStore>(file);
  return store;
}

KeyValueStore::KeyValueStore(std::string fileName) : fileName_(std::move(fileName)) {
  if (auto values = readFile(fileName_)) {
    values_ = std::move(*values);
    written_ = writeJson(values_);
  } else if (Files::stored().exists(fileName_)) {
    keepAside(fileName_);
    wasDamaged_ = true;
  }
}

KeyValueStore::~KeyValueStore() { flush(); }

void KeyValueStore::set(std::string_view key, Json value) {
  values_[std::string(key)] = std::move(value);
}

void KeyValueStore::remove(std::string_view key) { values_.erase(std::string(key)); }

void KeyValueStore::clear() { values_ = Json::object(); }

bool KeyValueStore::flush() {
  std::string text = writeJson(values_);
  if (text == written_) return true;
  if (written_.empty() && values_.empty()) return true;  // a store that was only looked at
  if (!Files::stored().write(fileName_, text)) return false;
  written_ = std::move(text);
  return true;
}

void KeyValueStore::setApplication(const std::string& application) {
  currentApplication() = application;
}

const std::string& KeyValueStore::application() { return currentApplication(); }

std::string KeyValueStore::fileName(const std::string& store, const std::string& application) {
  return "stores/" + application + "/" + store + ".json";
}

std::optional<Json> KeyValueStore::readFile(const std::string& fileName) {
  const auto text = Files::stored().readText(fileName);
  if (!text) return std::nullopt;
  auto values = parseJson(*text);
  if (!values || !values->is_object()) return std::nullopt;
  return values;
}

}  // namespace engine
