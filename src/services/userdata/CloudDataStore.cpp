#include "services/userdata/CloudDataStore.h"

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Text.h"
#include "services/userdata/AppleICloud.h"
#include "services/userdata/DebugStore.h"
#include "services/userdata/GameServicesSaves.h"

namespace tarso {

namespace {

std::shared_ptr<ICloudDataStore> makeAdapter(const std::string& service) {
  if (service == CloudDataStoreConfig::GAMESERVICES) return engine::make<GameServicesSaves>();
  if (service == CloudDataStoreConfig::ICLOUD) return engine::make<AppleICloud>();
  if (service == CloudDataStoreConfig::DEBUG) return engine::make<DebugStore>();
  return nullptr;
}

/// The character of "%41" or "%u0041" at the beginning of `text`, and the length of that; nothing
/// for any other text.
std::optional<std::pair<char32_t, std::size_t>> readEscape(std::u32string_view text) {
  if (text.empty() || text[0] != '%') return {};
  const std::size_t start = text.size() > 1 && text[1] == 'u' ? 2 : 1;
  const std::size_t end = start == 2 ? 6 : 3;
  if (text.size() < end) return {};
  char32_t character = 0;
  for (const char32_t digit : text.substr(start, end - start)) {
    if (digit > 127 || !std::isxdigit(static_cast<int>(digit))) return {};
    character = character * 16 + (digit <= '9' ? digit - '0' : (digit | 32) - 'a' + 10);
  }
  return std::pair(character, end);
}

std::string unescape(const std::string& escaped) {
  const std::u32string characters = engine::toCharacters(escaped);
  std::u32string text;
  for (std::u32string_view rest = characters; !rest.empty();) {
    const auto [character, length] = readEscape(rest).value_or(std::pair(rest[0], 1));
    rest.remove_prefix(length);
    const bool isSecondHalf = character >= 0xDC00 && character < 0xE000 && !text.empty() &&
                              text.back() >= 0xD800 && text.back() < 0xDC00;
    if (isSecondHalf) {
      text.back() = 0x10000 + ((text.back() - 0xD800) << 10) + (character - 0xDC00);
    } else {
      text += character;
    }
  }
  return engine::toUtf8(text);
}

engine::Json openRecord(const engine::Json& record) {
  if (!record.is_string()) return record;
  return engine::parseJson(unescape(record.get_ref<const std::string&>())).value_or(nullptr);
}

}  // namespace

CloudDataStore& CloudDataStore::instance() { return engine::service<CloudDataStore>(); }

void CloudDataStore::init(const CloudDataStoreConfig& config) {
  adapter_ = makeAdapter(config.service);
  if (!adapter_) return;
  adapter_->serverChange.add(this, &CloudDataStore::tellServerChange);
  adapter_->conflictingRecords.add(this, [this] { conflictingRecords.dispatch(); });
  adapter_->conflictEnded.add(this, [this] { conflictEnded.dispatch(); });
}

void CloudDataStore::loadOnStartup() {
  if (!adapter_) return loadOnStartupComplete.dispatch();
  adapter_->loadOnStartupComplete.addOnce(this, [this] { loadOnStartupComplete.dispatch(); });
  adapter_->loadOnStartup();
}

bool CloudDataStore::shouldSync() const { return adapter_ && adapter_->shouldSync(); }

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

const std::string* CloudDataStore::readObject(const std::string& key) const {
  return adapter_ ? adapter_->getObject(key) : nullptr;
}
void CloudDataStore::writeObject(const std::string& key, const std::string& json) {
  if (adapter_) adapter_->setObject(key, json);
}
engine::Json CloudDataStore::readUserData() const {
  return adapter_ && shouldSync() ? openRecord(adapter_->getUserData()) : nullptr;
}
engine::Json CloudDataStore::readPackProgressData() const {
  return adapter_ && shouldSync() ? openRecord(adapter_->getPackProgressData()) : nullptr;
}
void CloudDataStore::writeUserData(const std::string& json) {
  if (adapter_ && shouldSync()) adapter_->saveUserData(json);
}
void CloudDataStore::writePackProgressData(const std::string& json) {
  if (adapter_ && shouldSync()) adapter_->savePackProgressData(json);
}
void CloudDataStore::deleteCopy(const engine::Callback<>& answered) {
  if (!adapter_) return answered();
  adapter_->resetData(answered);
}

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
  serverChange.dispatch({});  // the stores send what a soft reset has left them
}

}  // namespace tarso
