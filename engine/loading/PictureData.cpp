/*
 * Decodes a picture and keeps its bytes beside the bitmap, so that its textures can decode them
 * again.
 */
#include "engine/loading/PictureData.h"

#include "engine/platform/PictureFile.h"

namespace engine {

std::optional<PictureData> PictureData::decode(std::string file) {
  std::optional<Bitmap> bitmap = decodePicture(file);
  if (!bitmap) return std::nullopt;
  PictureData data;
  data.bitmap_ = std::move(*bitmap);
  data.file_ = std::make_shared<const std::string>(std::move(file));
  return data;
}

std::shared_ptr<Texture> PictureData::createTexture(double scale, bool repeated) const {
  auto texture = Texture::create(bitmap_, scale, repeated);
  // Holds the shared bytes and not this object, which may be gone by then.
  texture->pixels()->source = [file = file_] { return decodePicture(*file).value_or(Bitmap()); };
  return texture;
}

}  // namespace engine
