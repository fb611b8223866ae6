#pragma once

#include <string>
#include <vector>

#include "engine/base/Services.h"

namespace tarso {

/// What the menu's configuration tells lower layers about packs.
class MainMenu : public engine::Object {
 public:
  static MainMenu& instance() { return engine::service<MainMenu>(); }

  /// The name that players see; empty when the edition's rules give none.
  virtual std::string getPackName(const std::string&) const { return {}; }
  /// The heading of the pack's family, if it has one.
  virtual std::string getPackHeader(const std::string&) const { return {}; }
  /// Which packs a menu collection holds, as beginnings of their ids.
  virtual std::vector<std::string> getCollectionContentsPrefixes(const std::string&) const {
    return {};
  }
};

}  // namespace tarso
