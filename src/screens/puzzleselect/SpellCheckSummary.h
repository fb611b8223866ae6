#pragma once

#include <string>

namespace tarso {

/// Every text of a pack's puzzles, and their sizes, for whoever reads them over.
struct SpellCheckSummary {
  /// From the pack's file as it lies on the device. Without one it is the id alone.
  static std::string getSpellCheckSummaryForPack(const std::string& packId);

  /// Onto the desktop.
  static void write(const std::string& packId);
};

}  // namespace tarso
