#pragma once

#include "tools/scenes/Picture.h"

namespace scenes {

/// Water between its banks, which flows along a way.
void paintRiver(Picture& picture, Chance& chance, const Way& way, const std::string& water);

}  // namespace scenes
