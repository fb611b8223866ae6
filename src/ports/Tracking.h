#pragma once

#include <string>

#include "engine/base/Json.h"
#include "engine/base/Services.h"

namespace tarso {

/// What the makers learn of how the game is played.
class Tracking : public engine::Object {
 public:
  static Tracking& instance() { return engine::service<Tracking>(); }

  virtual void logEvent(const std::string& /*name*/, const engine::Json& /*parameters*/ = {}) {}
  virtual void logScreenView(const std::string& /*name*/) {}
  virtual void logError(const std::string& /*type*/, const std::string& /*message*/) {}
};

}  // namespace tarso
