#pragma once

#include <string_view>

#include "engine/platform/Bitmap.h"

namespace engine {

class Files;

/// Writes the middle of a picture as a JPEG file of `side` x `side` pixels; false when the file
/// can't be written. Takes long and may run on any thread: a job.
bool saveSquareJpeg(const Bitmap& bitmap, int side, const Files& files, std::string_view name);

}  // namespace engine
