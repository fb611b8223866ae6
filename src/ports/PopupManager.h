#pragma once

#include <string>
#include <vector>

#include "engine/base/Services.h"

namespace tarso {

/// Shows dialogs, one at a time.
class PopupManager : public engine::Object {
 public:
  static PopupManager& instance() { return engine::service<PopupManager>(); }

  /// One button a label; without labels a single one, "OK" in the player's language.
  virtual void showDialog(const std::string& /*title*/, const std::string& /*caption*/,
                          const std::vector<std::string>& /*buttons*/ = {}) {}
};

}  // namespace tarso
