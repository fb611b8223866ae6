#pragma once

#include <string>
#include <vector>

#include "engine/base/Signal.h"

namespace engine {

class KeyValueStore;

/// Texts by key that the system keeps for the player on all of his devices. A desktop keeps them in
/// a store of this computer, and nobody else changes them.
class KeyValueCloud : public Object {
 public:
  static KeyValueCloud& instance();

  /// Null for a key that isn't there; valid until the next change.
  virtual const std::string* get(const std::string& key) const;
  virtual void set(const std::string& key, const std::string& text);

  /// Sends what was set, and asks for what other devices have.
  virtual void synchronise();
  /// The keys that another device has changed.
  Signal<const std::vector<std::string>&> changed;

  KeyValueCloud();

 private:
  const std::shared_ptr<KeyValueStore> store_;
};

}  // namespace engine
