#pragma once

#include <string>

#include "engine/base/Services.h"

namespace tarso {

/// The language that the player chose for the whole device, as a code such as "fr-CA".
class DeviceLanguage : public engine::Object {
 public:
  static DeviceLanguage& instance() { return engine::service<DeviceLanguage>(); }

  virtual std::string code() const { return "en"; }
};

}  // namespace tarso
