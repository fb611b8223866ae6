#pragma once

#include "engine/base/Object.h"

namespace tarso {

class ConnectionChecker : public engine::Object {
 public:
  static ConnectionChecker& instance();

  /// Whether the device is connected, as far as is known. When it isn't, the checker looks again.
  virtual bool checkInternetConnection() { return true; }
};

}  // namespace tarso
