#pragma once

#include "engine/base/Listener.h"

namespace engine {
struct KeyEvent;
}

namespace tarso {

/// What the device's back key does. The newest handler alone answers it, and none while the game is
/// busy; as long as there is one the key does not leave the game.
///
///     back_ = engine::make<HardwareBackHandler>(engine::Callback<>(this, &Dialog::close));
///
/// It ends with destroy() or with its last owner, and the one before it answers again.
class HardwareBackHandler : public engine::Object {
 public:
  explicit HardwareBackHandler(engine::Callback<> callback) : callback_(std::move(callback)) {}

  void destroy() { markDestroyed(); }

 protected:
  void init() override;

 private:
  void onKeyDown(engine::KeyEvent& event);
  bool isNewest() const;

  const engine::Callback<> callback_;
};

}  // namespace tarso
