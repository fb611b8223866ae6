#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/base/JsonForward.h"
#include "engine/data/KeyValueStore.h"

namespace tarso {

/// A whole record of the word editions, kept on this device as one JSON text.
class LegacyStore {
 public:
  explicit LegacyStore(const std::string& name) : store_(engine::KeyValueStore::open(name)) {}

  /// False while it is unknown what the device has stored; nothing can be written then.
  bool isReadable() const { return store_->isReadable(); }

  /// Nothing when there is none.
  std::optional<engine::Json> read() const;
  /// False when it couldn't be stored.
  bool write(const std::string& json);

  /// Moves a text that is no record out of the way, so that it can neither be read nor replaced,
  /// and answers it; nothing when the record is in order. The first call also answers, with an
  /// empty text, when the store's whole file was damaged.
  std::optional<std::string> setDamagedAside();

 private:
  std::shared_ptr<engine::KeyValueStore> store_;
  bool hasToldOfFile_ = false;
  bool hasWritten_ = false;
};

}  // namespace tarso
