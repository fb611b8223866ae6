#pragma once

#include "engine/base/Signal.h"

namespace tarso {

/// The services of the device and of our servers that the game needs from its start on: whether
/// there is a connection, statistics, the cloud save and the game services.
class CoreServices : public engine::Object {
 public:
  static CoreServices& instance();

  /// Answered by the signal, perhaps at once.
  virtual void initCoreServices() { coreServicesInitialised.dispatch(); }
  engine::Signal<> coreServicesInitialised;

  /// Adverts, notifications and what else can wait until the game has started.
  virtual void initServices() {}
};

}  // namespace tarso
