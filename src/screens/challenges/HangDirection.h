#pragma once

#include "engine/geometry/Point.h"

namespace tarso {

/// Where the card of a challenge hangs, seen from its region.
enum class HangDirection { DownLeft, DownRight, MidLeft, MidRight, UpLeft, UpMiddle, UpRight };

/// For a region at a place of its frame's picture, both coordinates from 0 to 1: so that the card
/// stays on the screen, and clear of what stands above the frame.
HangDirection hangDirectionAt(engine::Point place);

}  // namespace tarso
