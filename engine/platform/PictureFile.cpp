#include "engine/platform/PictureFile.h"

#include "engine/platform/JpegFile.h"
#include "engine/platform/PngFile.h"

namespace engine {

std::optional<Bitmap> decodePicture(std::string_view bytes) {
  if (PngFile::isOne(bytes)) return PngFile::decode(bytes);
  if (JpegFile::isOne(bytes)) return JpegFile::decode(bytes);
  return std::nullopt;
}

std::string encodePng(const Bitmap& bitmap) { return PngFile::encode(bitmap); }

std::string encodeJpeg(const Bitmap& bitmap, int quality) {
  return JpegFile::encode(bitmap.flattenedOn(0xFFFFFF), quality);
}

}  // namespace engine
