#pragma once

#include <string>

#include "tools/assets/sound/Recording.h"

namespace assets {

/// Encodes a recording. The file tells players how many samples to skip, so loops have no gap.
std::string encodeMp3(const Recording& recording);

}  // namespace assets
