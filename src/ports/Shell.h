#pragma once

#include "engine/base/Services.h"
#include "engine/base/Signal.h"

namespace engine {
class Sprite;
}

namespace tarso {

/// The game that begins when everything is loaded. This one has no screens, and is ready at once.
class Shell : public engine::Object {
 public:
  static Shell& instance() { return engine::service<Shell>(); }

  /// Called once, with the stage.
  virtual void start(engine::Sprite& /*root*/) { finishedInitialLoad.dispatch(); }
  /// Once: the first screen is there.
  engine::Signal<> finishedInitialLoad;

  /// After the game was told to speak to other servers, or to the usual ones again.
  virtual void updateStagingLabel() {}
};

}  // namespace tarso
