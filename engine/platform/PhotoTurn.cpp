#include "engine/platform/PhotoTurn.h"

namespace engine {
namespace {

constexpr std::size_t ENTRY_LENGTH = 12;
constexpr unsigned ORIENTATION = 0x0112;

/// Numbers in the byte order of the camera; 0 beyond the end.
struct CameraBytes {
  std::string_view bytes;
  bool bigEndian;

  unsigned number(std::size_t at, std::size_t length) const {
    if (at > bytes.size() || length > bytes.size() - at) return 0;
    unsigned value = 0;
    for (std::size_t i = 0; i < length; ++i) {
      const std::size_t place = bigEndian ? i : length - 1 - i;
      value = value << 8 | static_cast<unsigned char>(bytes[at + place]);
    }
    return value;
  }
};

/// 1 to 8, as cameras count the ways to hold them; 1 is upright.
unsigned orientationOf(std::string_view exif) {
  constexpr std::string_view MARK("Exif\0\0", 6);
  if (!exif.starts_with(MARK)) return 1;
  exif.remove_prefix(MARK.size());
  const CameraBytes data = {exif, exif.starts_with("MM")};
  const std::size_t directory = data.number(4, 4);
  const std::size_t entries = data.number(directory, 2);
  for (std::size_t i = 0; i < entries; ++i) {
    const std::size_t entry = directory + 2 + i * ENTRY_LENGTH;
    if (data.number(entry, 2) == ORIENTATION) return data.number(entry + 8, 2);
  }
  return 1;
}

}  // namespace

PhotoTurn::PhotoTurn(std::string_view exif) {
  const unsigned orientation = orientationOf(exif);
  if (orientation < 1 || orientation > 8) return;
  swapped_ = orientation >= 5;
  mirrored_ = orientation == 2 || orientation == 3 || orientation == 6 || orientation == 7;
  upsideDown_ = orientation == 3 || orientation == 4 || orientation == 7 || orientation == 8;
}

PhotoTurn::Row PhotoTurn::row(int y, int width, int height) const {
  const std::ptrdiff_t length = swapped_ ? height : width;
  const auto placeOf = [&](int storedX) {
    std::ptrdiff_t column = swapped_ ? y : storedX, line = swapped_ ? storedX : y;
    if (mirrored_) column = length - 1 - column;
    if (upsideDown_) line = (swapped_ ? width : height) - 1 - line;
    return line * length + column;
  };
  return {placeOf(0), placeOf(1) - placeOf(0)};
}

}  // namespace engine
