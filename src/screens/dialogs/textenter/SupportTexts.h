#pragma once

namespace tarso {

/// What players send the makers when they need help, through the device's share sheet. A desktop
/// sends nothing.
struct SupportTexts {
  static void sharePlayersPuzzles();  ///< those that he made, and those of others that he played
  static void shareOwnPuzzles();
  static void shareStoreOfPuzzles();  ///< all of that as it is stored
  static void shareAllData();         ///< the player's records
};

}  // namespace tarso
