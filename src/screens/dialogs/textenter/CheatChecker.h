#pragma once

#include <string>

namespace tarso {

/// Words by which players are helped and the game is tried out. Most of those that change something
/// for good work once for each player. The secret ones lie in the package's ServiceConfig.
struct CheatChecker {
  enum class Answer {
    Unknown,    ///< no such word, or one that was used up
    Applied,    ///< which the player is still to be told
    Refused,    ///< so is this: it can't work now, and may be tried again
    Explained,  ///< the same, and a dialog says so already
    Nothing,    ///< a word that does nothing
    // For the caller to do.
    ResetSoft,
    ResetHard
  };
  /// Does what the word asks for, with a sound when it worked. Capitals don't matter.
  static Answer check(const std::string& text);
};

}  // namespace tarso
