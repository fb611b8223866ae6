#pragma once

#include <map>
#include <string>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"
#include "services/userdata/ICloudDataStore.h"

namespace tarso {

/// Which service keeps the cloud copy.
struct CloudDataStoreConfig {
  static constexpr const char* NONE = "";
  static constexpr const char* ICLOUD = "icloud";
  static constexpr const char* GAMESERVICES = "gameservices";
  static constexpr const char* DEBUG = "debug";  ///< a store of this device

  std::string service = NONE;
};

/// The copy of the player's data that follows him to other devices.
///
/// It holds two whole records, the word editions' user record and pack progress, and beside them
/// one JSON text for each key of the stores. Stores listen to it from their beginning; which
/// service stands behind it is told later, by init().
///
/// While the copy is being deleted it is as if there were none: what the player wants to be rid of
/// must not come back from a load that is still under way.
class CloudDataStore : public engine::Object {
 public:
  static CloudDataStore& instance();

  /// Once. Without a known service there is no cloud copy.
  void init(const CloudDataStoreConfig& config);

  /// Loads the copy for the first time, which is answered by the signal whether there was one or
  /// not.
  virtual void loadOnStartup();
  engine::Signal<> loadOnStartupComplete;

  /// There is a service, and it can be reached now.
  virtual bool shouldSync() const;

  /// The JSON text of a store's key, or null; valid until the cloud save changes.
  const std::string* getObject(const std::string& key) const;
  void setObject(const std::string& key, const std::string& json);

  /// The whole records; null when there is none or the service can't be used.
  engine::Json getUserData() const;
  engine::Json getPackProgressData() const;
  void saveUserData(const std::string& json);
  void savePackProgressData(const std::string& json);

  /// Deletes the copy, which takes its time.
  void resetData();
  /// A reset on this device has emptied the copy since the player signed in: what is reset here is
  /// to be reset on his other devices, too.
  virtual bool wasEmptied() const { return adapter_ && adapter_->wasEmptied(); }

  using Entries = CloudEntries;

  /// Entries that came from the service: the JSON texts of store keys, the whole records as
  /// objects.
  engine::Signal<const Entries&> serverChange;

  /// The whole records are those that another device has left, perhaps one version of several that
  /// contradict each other. They are to be merged at once, before the next take their place.
  engine::Signal<> conflictingRecords;
  /// All were told, and the service lacks some of it: the merged records are to be saved now.
  engine::Signal<> conflictEnded;

 protected:
  using Object::init;

  /// For each load of the service.
  void tellServerChange(const Entries& entries);

  /// Asked at every read of a store, so it should cost no more than a look into a map.
  virtual const std::string* readObject(const std::string& key) const;
  virtual void writeObject(const std::string& key, const std::string& json);
  virtual engine::Json readUserData() const;
  virtual void writeUserData(const std::string& json);
  virtual engine::Json readPackProgressData() const;
  virtual void writePackProgressData(const std::string& json);

  /// Nothing may be loaded until `answered` is called, whether it worked or not, but what the
  /// deletion itself needs.
  virtual void deleteCopy(const engine::Callback<>& answered);

 private:
  void onDeleted();

  std::shared_ptr<ICloudDataStore> adapter_;  // null: no service
  bool isDeleting_ = false;
  std::map<std::string, std::string> writtenMeanwhile_;
};

}  // namespace tarso
