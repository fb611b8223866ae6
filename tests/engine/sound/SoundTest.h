#pragma once

#include <algorithm>
#include <filesystem>

#include "engine/data/Jobs.h"
#include "engine/data/Timers.h"
#include "engine/sound/Limiter.h"
#include "engine/sound/Mixer.h"
#include "tests/engine/data/TemporaryFiles.h"

namespace engine {

/// "tone.mp3" is a tone of a quarter of a second, LENGTH frames, at half the full level. It ends
/// where it began, so repeated it is one long tone.
class SoundTest : public TemporaryFiles {
 protected:
  static constexpr int LENGTH = 11025;

  SoundTest() {
    std::filesystem::create_directories(folder + "/package");
    std::filesystem::copy("tests/engine/sound/tone.mp3", folder + "/package");
  }

  /// The left side of what the next frames sound like.
  std::vector<float> hear(std::size_t frames) {
    std::vector<float> samples(2 * frames);
    Mixer::instance().mix(samples);
    for (std::size_t i = 0; i < frames; ++i) samples[i] = samples[2 * i];
    samples.resize(frames);
    return samples;
  }

  static float loudest(const std::vector<float>& samples) {
    return *std::max_element(samples.begin(), samples.end());
  }

  void passTime(double milliseconds) {
    Timers::instance().advance(milliseconds);
    Jobs::instance().finishAll();
  }
};

}  // namespace engine
