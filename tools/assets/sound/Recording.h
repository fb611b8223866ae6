#pragma once

#include <string>
#include <vector>

namespace assets {

// One moment of a sound, each side from -1 to 1.
struct Frame {
  float left = 0;
  float right = 0;
};

struct Recording {
  static constexpr int kRate = 44100;  // frames a second

  std::vector<Frame> frames;
};

// Plays a recipe of art/sounds or art/music and brings it to the loudness that all sounds share.
// Throws std::runtime_error for one it does not understand.
Recording render(const std::string& recipeText);

}  // namespace assets
