#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/platform/Bitmap.h"

namespace engine {

/// JPEG files for PictureFile, which says what callers may expect.
struct JpegFile {
  static bool isOne(std::string_view bytes);
  static std::optional<Bitmap> decode(std::string_view bytes);
  /// Transparency is left out.
  static std::string encode(const Bitmap& bitmap, int quality);
};

}  // namespace engine
