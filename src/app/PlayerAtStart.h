#pragma once

namespace tarso {

/// What each start notes of the player, and what it wants to know of him.
struct PlayerAtStart {
  /// Reads his record, and begins the one of a new player.
  static void loadUserData();

  /// The sign-in to the game services is given up after two starts without one.
  static void updateUserDataWithGameServicesLoginFailureCount();

  /// He is in one of four groups, which are compared.
  static void trackUserSegments();

  /// He has neither solved a puzzle nor earned or spent anything.
  static bool isFirstTimePlaying();
};

}  // namespace tarso
