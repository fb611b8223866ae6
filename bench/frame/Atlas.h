#pragma once

#include "engine/platform/Bitmap.h"

namespace bench {

/// 2048 x 2048 pixels, drawn here, or read from the file that the variable ATLAS names.
engine::Bitmap makeAtlas();

}  // namespace bench
