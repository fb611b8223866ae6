#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace engine {
class KeyValueStore;
}

namespace tarso {

/// Sound and music on or off, on this device alone.
class SettingsLocal : public engine::Object {
 public:
  static SettingsLocal& instance();

  bool soundEnabled() const;
  void setSoundEnabled(bool on);
  bool musicEnabled() const;
  void setMusicEnabled(bool on);

  SettingsLocal();

 private:
  bool isOn(const char* key) const;
  void set(const char* key, bool on);

  const std::shared_ptr<engine::KeyValueStore> store_;
};

}  // namespace tarso
