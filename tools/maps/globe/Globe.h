#pragma once

#include <string>

#include "tools/maps/RegionNotes.h"
#include "tools/scenes/lands/Outlines.h"

namespace maps {

/// The map that spins behind a round window, 400 x 200 points: from 83.5 north to 76 south by
/// Miller's projection, its left and right edges join. `continents` holds the lands of each.
std::string drawGlobe(const scenes::Outlines& outlines, const RegionNotes& continents);

}  // namespace maps
