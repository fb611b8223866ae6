#pragma once

#include <string>

#include "engine/base/Signal.h"

namespace tarso {

/// What the player opened the game with: a link to a puzzle or a place in the game, or nothing.
class DeepLinkHandler : public engine::Object {
 public:
  static DeepLinkHandler& instance();

  /// Begins to receive how the game is opened, this time and later. `link` tells of each.
  virtual void start() { link.dispatch(); }
  engine::Signal<> link;

  std::string reason = "standard";
  std::string code;    ///< of a puzzle
  std::string action;  ///< where to go
  std::string actionValue;
};

}  // namespace tarso
