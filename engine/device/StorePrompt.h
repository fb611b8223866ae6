#pragma once

#include "engine/base/Services.h"

namespace engine {

/// Asks the player, inside the game, to rate it in the store. Without a store there is nothing to
/// ask.
class StorePrompt : public Object {
 public:
  static StorePrompt& instance() { return service<StorePrompt>(); }

  virtual bool isSupported() const { return false; }
  virtual void requestReview() {}
};

}  // namespace engine
