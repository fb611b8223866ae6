#pragma once

#include <vector>

#include "tools/assets/sound/Recording.h"

namespace assets {

/// The room that the instruments stand in.
struct Room {
  double level = 0;      // of its answer, to the sound itself
  double seconds = 0.8;  // until the answer has fallen by 60 dB
};

void addRoom(std::vector<Frame>& frames, const Room& room);

}  // namespace assets
