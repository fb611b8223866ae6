#pragma once

#include <string>

namespace tarso {

/// The edition's pictures for the ground under a board. They exist as plain pictures, as tiles to
/// repeat, and large for a large play area; large goes before tiled.
struct BackgroundNames {
  /// Of each kind; 0 in the jigsaw edition, which has only the default one.
  static int getNumBgs();

  /// Starts again after the last one.
  static std::string getBgTextureByIndex(int index, bool largeVersion = false,
                                         bool tiledVersion = false);
  /// Empty in an edition without any.
  static std::string getRandomTexture(bool largeVersion = false, bool tiledVersion = false);
  static std::string getDefaultJigsawTexture(bool largeVersion);
};

}  // namespace tarso
