#pragma once

#include <ostream>

#include "engine/driver/Driver.h"

namespace tarso {

/// Plays this game: it also finds texts by their keys, solves puzzles and decides how the game's
/// own server behaves.
class GameDriver : public engine::Driver {
 public:
  explicit GameDriver(std::ostream& out);

  /// One line for each command, the engine's first.
  static std::string describeCommands();
};

}  // namespace tarso
