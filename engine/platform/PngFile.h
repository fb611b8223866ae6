#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/platform/Bitmap.h"

namespace engine {

/// PNG files for PictureFile, which says what callers may expect.
struct PngFile {
  static bool isOne(std::string_view bytes);
  static std::optional<Bitmap> decode(std::string_view bytes);
  static std::string encode(const Bitmap& bitmap);
};

}  // namespace engine
