/*
 * Cuts the largest centred square out of a picture, scales it to the wanted side, up or down, and
 * writes it as a JPEG.
 */
#include "engine/device/SquareJpeg.h"

#include <algorithm>

#include "engine/data/Files.h"
#include "engine/platform/PictureFile.h"

namespace engine {
namespace {

constexpr int QUALITY = 90;

}  // namespace

bool saveSquareJpeg(const Bitmap& bitmap, int side, const Files& files, std::string_view name) {
  if (bitmap.isEmpty() || side <= 0) return false;
  const int length = std::min(bitmap.width(), bitmap.height());
  // A picture of 1920 x 1080 gives a square of 1080 that starts at x = 420, y = 0.
  const Bitmap middle =
      bitmap.part((bitmap.width() - length) / 2, (bitmap.height() - length) / 2, length, length);
  return files.write(name, encodeJpeg(middle.resized(side, side), QUALITY));
}

}  // namespace engine
