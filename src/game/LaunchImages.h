#pragma once

#include <vector>

#include "resources/PuzzleImages.h"

namespace tarso {

class GameInitData;

/// The pictures of a launched puzzle. They go when the launch lets go of them (`puzzleImages`), and
/// a restart loads them anew.
struct LaunchImages {
  /// Rather than in the pack's folder.
  static bool areOnServers(const GameInitData& launch);

  /// Made when the launch has none.
  static PuzzleImages& of(GameInitData& launch);

  /// From the folder or the servers where this kind of launch has them, with some more of the
  /// package. The launch signals the end.
  static void load(GameInitData& launch, std::vector<ResourceData> extraImages = {});
};

}  // namespace tarso
