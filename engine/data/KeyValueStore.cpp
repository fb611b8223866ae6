/*
 * Keeps each store as a JSON object in memory and in a file with one line per key. The first use
 * reads the file; if it is missing or damaged, the second version is tried, then the lines that
 * still parse. Changes go through mayChange(), which refuses them while the file can't be read,
 * and flush() writes only when the text differs from what was last written. OpenStores holds the
 * opened stores by file name and flushes them when it is destroyed.
 */
#include "engine/data/KeyValueStore.h"

#include <algorithm>
#include <map>

#include "engine/base/Json.h"
#include "engine/base/Object.h"
#include "engine/base/Services.h"
#include "engine/data/DiskSync.h"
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

  ~OpenStores() override { flush(); }

  void flush() const {
    for (const auto& [name, store] : byFileName) store->flush();
  }

  std::map<std::string, std::shared_ptr<KeyValueStore>> byFileName;
};

/// A line for each key.
std::string writeStore(const Json& values) {
  std::string text;
  for (const auto& [key, value] : values.items()) {
    text += (text.empty() ? "{\n" : ",\n") + writeJson(key) + ":" + writeJson(value);
  }
  return text.empty() ? "{}" : text + "\n}";
}

/// The keys and values whose lines are in order.
Json salvage(std::string_view text) {
  Json values = Json::object();
  while (!text.empty()) {
    const std::size_t end = std::min(text.find('\n'), text.size());
    std::string_view line = text.substr(0, end);
    // The last line may have no line break, so end + 1 can lie one past the text and has to be
    // limited.
    text.remove_prefix(std::min(end + 1, text.size()));
    if (line.ends_with(',')) line.remove_suffix(1);
    // A line such as "coins":120, loses its comma and is parsed as {"coins":120}. The lines with
    // only a brace become {{} and {}}, which don't parse and drop out.
    const auto member = parseJson("{" + std::string(line) + "}");
    if (member && member->size() == 1) values.update(*member);
  }
  return values;
}

/// The keys and values of what was read, if it is a store.
std::optional<Json> parseStore(const FileReading& file) {
  if (file.found != FileReading::Content) return std::nullopt;
  auto values = parseJson(file.text);
  return values && values->is_object() ? values : std::nullopt;
}

void keepAside(const std::string& fileName) {
  std::string aside = fileName + ".damaged";
  // For coins.json the names tried are coins.json.damaged, coins.json.damaged2,
  // coins.json.damaged3 and so on, so an earlier damaged file isn't replaced.
  for (int i = 2; Files::stored().exists(aside); ++i) {
    aside = fileName + ".damaged" + std::to_string(i);
  }
  Files::stored().move(fileName, aside);
}

}  // namespace

std::shared_ptr<KeyValueStore> KeyValueStore::open(const std::string& name) {
  const std::string file = fileName(name, application());
  // A name that is new gets an empty pointer here, filled in the next step. The key includes the
  // application, so two applications with a store of the same name don't share it.
  auto& store = OpenStores::instance().byFileName[file];
  if (!store) store = std::make_shared<KeyValueStore>(file);
  return store;
}

KeyValueStore::KeyValueStore(std::string fileName) : fileName_(std::move(fileName)) {}

KeyValueStore::~KeyValueStore() { flush(); }

bool KeyValueStore::read() {
  const FileReading newest = Files::stored().look(fileName_);
  if (newest.found == FileReading::Unreadable) return false;
  if (auto values = parseStore(newest)) {
    values_ = std::move(*values);
    // Built from the values and not copied from the file, so a file that is only formatted
    // differently isn't written again until a value changes.
    written_ = writeStore(values_);
    return isRead_ = true;
  }
  const FileReading earlier = Files::stored().look(DiskSync::secondName(fileName_));
  // Nothing has been moved or changed up to here, so the next use can start over with both files
  // in place.
  if (earlier.found == FileReading::Unreadable) return false;
  const bool isDamaged = Files::stored().exists(fileName_);
  if (isDamaged) keepAside(fileName_);
  auto values = parseStore(earlier);
  // Stays false when the second version could be read, even though the newest file was damaged,
  // and when there was no file at all.
  wasDamaged_ = isDamaged && !values;
  values_ = values ? std::move(*values) : salvage(newest.text);
  isRead_ = true;
  flush();  // what is left has a file again
  return true;
}

bool KeyValueStore::mayChange() {
  // Set anew by each attempted change: flush() fails after a refused one, until a later change is
  // accepted.
  hasRefused_ = !isReadable();
  return isRead_;
}

bool KeyValueStore::set(std::string_view key, Json value) {
  if (!mayChange()) return false;
  values_[std::string(key)] = std::move(value);
  return true;
}

void KeyValueStore::remove(std::string_view key) {
  if (mayChange()) values_.erase(std::string(key));
}

void KeyValueStore::setAside(std::string_view key) {
  set(std::string(key) + ".damaged", get(key));
  remove(key);
}

void KeyValueStore::clear() {
  if (mayChange()) values_ = Json::object();
}

bool KeyValueStore::flush() {
  if (hasRefused_) return false;
  if (!isRead_) return true;  // nobody used it
  std::string text = writeStore(values_);
  if (text == written_) return true;
  // A store that had keys and was cleared has a written text, so it passes this line and is saved
  // as {}.
  if (written_.empty() && values_.empty()) return true;  // a store that was only looked at
  if (!Files::stored().write(fileName_, text)) return false;
  DiskSync::keepSoon(Files::stored().path(fileName_));
  // Only after a successful write; otherwise the next flush would take the text for stored and not
  // try again.
  written_ = std::move(text);
  return true;
}

void KeyValueStore::flushAll() { OpenStores::instance().flush(); }

void KeyValueStore::setApplication(const std::string& application) {
  currentApplication() = application;
}

const std::string& KeyValueStore::application() { return currentApplication(); }

std::string KeyValueStore::fileName(const std::string& store, const std::string& application) {
  return "stores/" + application + "/" + store + ".json";
}

std::optional<Json> KeyValueStore::readFile(const std::string& fileName) {
  return parseStore(Files::stored().look(fileName));
}

}  // namespace engine
