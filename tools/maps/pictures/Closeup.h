#pragma once

#include <string>

#include "tools/maps/land/Chart.h"

namespace maps {

/// A region in the middle of a square sheet, whole if it fills it well. A thin one comes closer,
/// where there is most of it, and runs off the sheet.
Chart closeup(const Outlines& outlines, const std::string& region, double side);

}  // namespace maps
