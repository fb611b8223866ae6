#pragma once

#include <memory>

#include "services/userdata/ICloudDataStore.h"

namespace engine {
class KeyValueStore;
}

namespace tarso {

/// A store of this device in the place of a cloud.
class DebugStore : public ICloudDataStore {
 public:
  const std::string* getObject(const std::string& key) const override;
  void setObject(const std::string& key, const std::string& json) override;
  engine::Json getUserData() const override;
  void saveUserData(const std::string& json) override;
  engine::Json getPackProgressData() const override;
  void savePackProgressData(const std::string& json) override;
  void resetData(const engine::Callback<>& answered) override;

  DebugStore();

 private:
  engine::Json read(const char* name) const;

  const std::shared_ptr<engine::KeyValueStore> store_;
};

}  // namespace tarso
