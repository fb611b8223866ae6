#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/platform/Bitmap.h"

namespace engine {

// Picture files in memory. Any thread may call these.

/// PNG or JPEG; nothing when the bytes are neither or are damaged, or the picture is larger than
/// any that a device could show (16384 pixels a side).
std::optional<Bitmap> decodePicture(std::string_view bytes);

std::string encodePng(const Bitmap& bitmap);

/// Quality from 1 to 100; transparent parts become white.
std::string encodeJpeg(const Bitmap& bitmap, int quality);

}  // namespace engine
