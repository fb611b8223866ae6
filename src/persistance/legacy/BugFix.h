#pragma once

#include <string>

namespace tarso {

/// Brings over the stores of an earlier build, which kept them under another application's name.
/// Each is merged into the current one and then renamed, so that it is brought over once.
///
/// To be called at every start, after the catalogue was loaded and before the player's data is.
struct BugFix {
  static void sharedObjectFix();

  /// From the stores of the application with that name.
  static void moveStoresFrom(const std::string& formerApplication);
};

}  // namespace tarso
