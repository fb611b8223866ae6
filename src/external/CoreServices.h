#pragma once

#include "engine/base/Signal.h"

namespace tarso {

/// Starts what the device and its services offer: the cloud save and the game services before the
/// game is there, the rest with its first screen.
class CoreServices : public engine::Object {
 public:
  static CoreServices& instance();

  /// Answered by the signal, perhaps at once, and not at all by game services that stay silent.
  virtual void initCoreServices();
  engine::Signal<> coreServicesInitialised;

  /// Adverts, notifications and what else can wait until the game has started.
  virtual void initServices();
};

}  // namespace tarso
