#pragma once

#include <vector>

#include "tools/assets/sound/Recording.h"

namespace assets {

// The loudest tenth of a second, weighted as ears do, in decibels below full scale.
double loudnessOf(const std::vector<Frame>& frames);

// Scales a sound to the loudness of all others. It leaves 6 dB to spare, as the game plays some
// sounds at twice their level; throws std::runtime_error where a peak would be higher than that.
void bringToCommonLoudness(std::vector<Frame>& frames);

}  // namespace assets
