#pragma once

#include <vector>

#include "tools/assets/sound/Recording.h"

namespace assets {

/// The loudest tenth of a second, weighted as ears do, in decibels below full scale.
double loudnessOf(const std::vector<Frame>& frames);

/// The same of what a phone's loudspeaker gives: it hardly moves below 500 Hz.
double loudnessOnPhone(std::vector<Frame> frames);

/// Scales a sound so that it has this loudness at its usual volume. Throws std::runtime_error where
/// a peak would distort at the loudest volume.
void bringToLoudness(std::vector<Frame>& frames, double decibels, const Volume& volume);

}  // namespace assets
