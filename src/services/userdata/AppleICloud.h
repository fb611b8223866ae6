#pragma once

#include "services/userdata/ICloudDataStore.h"

namespace tarso {

/// The copy as single entries of the system's own key-value cloud.
class AppleICloud : public ICloudDataStore {
 public:
  void loadOnStartup() override;
  const std::string* getObject(const std::string& key) const override;
  void setObject(const std::string& key, const std::string& json) override;
  engine::Json getUserData() const override;
  void saveUserData(const std::string& json) override;
  engine::Json getPackProgressData() const override;
  void savePackProgressData(const std::string& json) override;
  /// Blanks the whole records; the entries of the stores stay.
  void resetData(const engine::Callback<>& answered) override;

 protected:
  void init() override;

 private:
  void onChanged(const std::vector<std::string>& keys);
};

}  // namespace tarso
