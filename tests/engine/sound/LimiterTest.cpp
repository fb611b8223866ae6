/*
 * Sends stereo tones through the limiter, with left and right samples in turn, and compares what
 * comes out in place.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/sound/Limiter.h"

namespace engine {
namespace {

std::vector<float> tone(double volume, int frames) {
  std::vector<float> samples;
  for (int i = 0; i < frames; ++i) {
    samples.push_back(static_cast<float>(volume * std::sin(0.06 * i)));
    samples.push_back(static_cast<float>(volume * std::cos(0.06 * i)));
  }
  return samples;
}

TEST(Limiter, LeavesWhatIsNotTooLoudAsItIs) {
  const std::vector<float> quiet = tone(1, 1000);
  std::vector<float> heard = quiet;
  Limiter().apply(heard);
  // The sound comes out DELAY frames late, which is twice as many samples.
  for (std::size_t i = 2 * Limiter::DELAY; i < heard.size(); ++i) {
    ASSERT_EQ(heard[i], quiet[i - 2 * Limiter::DELAY]) << i;
  }
}

TEST(Limiter, TurnsDownWithoutCutting) {
  std::vector<float> heard = tone(0.5, 1000);
  const std::vector<float> loud = tone(4, 1000);
  heard.insert(heard.end(), loud.begin(), loud.end());
  Limiter limiter;
  limiter.apply(heard);
  int atTheTop = 0;
  for (const float sample : heard) {
    ASSERT_LE(std::abs(sample), 1.00001F);
    atTheTop += std::abs(sample) > 0.999F;
  }
  EXPECT_LT(atTheTop, 100);  // a tone that is cut stays at the top for most of its time

  // The same limiter goes on from the loud tone, so this shows that it returns to full volume. The
  // last 200 samples are 100 frames of sine and cosine, enough to contain a peak.
  std::vector<float> after = tone(0.5, 44100);
  limiter.apply(after);
  EXPECT_GT(*std::max_element(after.end() - 200, after.end()), 0.499F);
}

}  // namespace
}  // namespace engine
