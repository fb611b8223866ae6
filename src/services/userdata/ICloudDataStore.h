#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

/// Members of the cloud copy by their names.
using CloudEntries = std::vector<std::pair<std::string, engine::Json>>;

/// One way to keep the cloud copy. CloudDataStore is the only caller; what the calls have in common
/// is told there.
class ICloudDataStore : public engine::Object {
 public:
  virtual bool shouldSync() const { return true; }

  virtual void loadOnStartup() { loadOnStartupComplete.dispatch(); }
  engine::Signal<> loadOnStartupComplete;

  engine::Signal<const CloudEntries&> serverChange;
  engine::Signal<> conflictingRecords;
  engine::Signal<> conflictEnded;

  virtual const std::string* getObject(const std::string& key) const = 0;
  virtual void setObject(const std::string& key, const std::string& json) = 0;

  /// Null when there is none. Very old copies hold a text with the record in it.
  virtual engine::Json getUserData() const = 0;
  virtual void saveUserData(const std::string& json) = 0;
  virtual engine::Json getPackProgressData() const = 0;
  virtual void savePackProgressData(const std::string& json) = 0;

  /// Always answered, whether the copy is gone or not.
  virtual void resetData(const engine::Callback<>& answered) = 0;
  virtual bool wasEmptied() const { return false; }
};

}  // namespace tarso
