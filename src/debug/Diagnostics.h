#pragma once

#include <string>

namespace tarso {

/// What helps the makers to understand a player's trouble.
struct Diagnostics {
  /// Hands everything that is known to the device's share sheet, addressed to the makers.
  static void emailAllData();

  /// "4.5.6 Linux 6.1"
  static std::string deviceInfo();
  /// "Thu Dec 24 2026"
  static std::string localDate();
  /// Of the graphics device, in MiB.
  static std::string gpuMemory();
};

}  // namespace tarso
