#pragma once

#include <map>
#include <string>

#include "engine/base/Object.h"

namespace tarso {

/// What the makers learn of how the game is played.
class Tracking : public engine::Object {
 public:
  static Tracking& instance();

  using Parameters = std::map<std::string, std::string>;

  virtual void logEvent(const std::string& /*name*/, const Parameters& /*parameters*/ = {}) {}
  virtual void logScreenView(const std::string& /*name*/) {}
  virtual void logError(const std::string& /*type*/, const std::string& /*message*/) {}
};

}  // namespace tarso
