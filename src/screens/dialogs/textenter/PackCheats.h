#pragma once

#include <string>

namespace tarso {

/// Solves packs for the player, without coins.
struct PackCheats {
  /// For "brambleshoal:" and a pack's id; with "spindle:" its first puzzle stays open. False for
  /// other texts, and for packs that the player doesn't have.
  static bool completePack(const std::string& code);

  /// Each that the player has but the first one, which only teaches.
  static void completeAllPacks();
};

}  // namespace tarso
