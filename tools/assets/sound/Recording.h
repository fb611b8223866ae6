#pragma once

#include <string>
#include <vector>

#include "tools/assets/sound/Volume.h"

namespace assets {

/// One moment of a sound, each side from -1 to 1.
struct Frame {
  float left = 0;
  float right = 0;
};

struct Recording {
  static constexpr int RATE = 44100;  // frames a second

  std::vector<Frame> frames;
};

/// Plays a recipe of art/sounds or art/music, so loud that at its usual volume the game reaches the
/// loudness that the recipe asks for. Throws std::runtime_error for one it does not understand, and
/// for one that would distort at its loudest volume.
Recording render(const std::string& recipeText, const Volume& volume = {});

}  // namespace assets
