#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "engine/base/Object.h"

namespace tarso {

/// Codes and keys of outside services, from the package's services.json, so that none is part of
/// the program. What a package doesn't bring is empty: such a service isn't used, and an empty code
/// opens nothing. Never to be logged or shown.
class ServiceConfig : public engine::Object {
 public:
  static ServiceConfig& instance();

  std::string get(std::string_view name) const;

  /// Without it no request of an admin is sent. Since no package should bring one, it may stand in
  /// a services.json among the player's data.
  std::string adminPassword() const;
  std::string testerAccessCode() const { return get("TESTER_ACCESS_CODE"); }

  ServiceConfig();

 private:
  engine::Json values_;
  engine::Json ownValues_;  // of this device
};

}  // namespace tarso
