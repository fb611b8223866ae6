#pragma once

#include <string>
#include <vector>

namespace tarso {

/// Which regions and frames of the challenge gallery the player's level has opened.
struct FramesManager {
  /// In the order in which they opened.
  static std::vector<std::string> getUnlockedRegions();
  static std::string getLatestUnlocked();  ///< empty when none is

  static bool frameContainsUnlockedRegions(const std::string& frameId,
                                           const std::vector<std::string>& unlockedRegions);

  /// In the order in which their first regions open, up to the second frame that is still closed.
  static std::vector<std::string> getFrameIdsToShow();

  /// The level that opens the frame's first region; below 1 when it is open from the start, -5 when
  /// it is still too far away.
  static int getLevelForFirstRegion(const std::string& frameId);
};

}  // namespace tarso
