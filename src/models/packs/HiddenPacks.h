#pragma once

#include <string>
#include <vector>

namespace tarso {

/// Packs that are in the tables but that players don't see.
struct HiddenPacks {
  /// Held back, or a month's pack that is not open yet; packs of bonus puzzles always.
  static bool shouldOmitPack(const std::string& packId);

  /// A month's pack opens once the server has confirmed a date in a later month.
  static bool archivePackIsEligible(const std::string& packId);
  /// The months that players see. No pack list names them all.
  static std::vector<std::string> openArchivePacks();
};

}  // namespace tarso
