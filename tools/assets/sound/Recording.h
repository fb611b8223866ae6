#pragma once

#include <string>
#include <vector>

namespace assets {

// Sound in memory: 44100 samples a second from -1 to 1, those of two channels in turn.
struct Recording {
  static constexpr int kRate = 44100;

  int channels = 1;
  std::vector<float> samples;
};

// Plays a recipe of art/sounds or art/music. Throws std::runtime_error for one it does not understand.
Recording render(const std::string& recipeText);

}  // namespace assets
