#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "engine/base/Signal.h"

namespace tarso {

/// The copy of the player's data that follows him to other devices.
///
/// It holds two whole records, the word editions' user record and pack progress, and beside them
/// one JSON text for each key of the stores. To be provided before the first store is made, since
/// stores listen to serverChange from their beginning.
class CloudDataStore : public engine::Object {
 public:
  static CloudDataStore& instance() { return engine::service<CloudDataStore>(); }

  /// Loads the copy for the first time, which is answered by the signal whether there was one or
  /// not.
  virtual void loadOnStartup() { loadOnStartupComplete.dispatch(); }
  engine::Signal<> loadOnStartupComplete;

  /// There is a service, and it can be reached now.
  virtual bool shouldSync() const { return false; }

  /// The JSON text of a store's key, or null; valid until the cloud save changes. Asked at every
  /// read of a store, so it should cost no more than a look into a map.
  virtual const std::string* getObject(const std::string& /*key*/) const { return nullptr; }
  virtual void setObject(const std::string& /*key*/, const std::string& /*json*/) {}

  /// The whole records; null when there is none or the service can't be used.
  virtual engine::Json getUserData() const { return nullptr; }
  virtual engine::Json getPackProgressData() const { return nullptr; }
  virtual void saveUserData(const std::string& /*json*/) {}
  virtual void savePackProgressData(const std::string& /*json*/) {}

  /// Deletes the copy, which is answered later. Until then the old copy must not come back: reads
  /// find nothing, serverChange is silent, and nothing is loaded but what the deletion itself
  /// needs.
  virtual void resetData() {}

  using Entries = std::vector<std::pair<std::string, engine::Json>>;

  /// Entries that came from the service: the JSON texts of store keys, the whole records as
  /// objects.
  engine::Signal<Entries> serverChange;
};

}  // namespace tarso
