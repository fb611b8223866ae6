#include "engine/display/Texture.h"

namespace engine {

std::shared_ptr<Texture> Texture::create(const Bitmap& bitmap, double scale, bool repeated) {
  return create(GraphicsDevice::instance().createTexture(bitmap, repeated), scale);
}

std::shared_ptr<Texture> Texture::create(std::shared_ptr<GpuTexture> pixels, double scale) {
  auto texture = std::make_shared<Texture>();
  texture->width_ = pixels->width() / scale;
  texture->height_ = pixels->height() / scale;
  texture->scale_ = scale;
  texture->pixels_ = std::move(pixels);
  return texture;
}

std::shared_ptr<Texture> Texture::part(const Rect& area) const {
  auto texture = std::make_shared<Texture>(*this);
  texture->width_ = area.width;
  texture->height_ = area.height;
  texture->origin_ = pixelPlace(area.x / width_, area.y / height_);
  texture->right_ = right_ * (area.width / width_);
  texture->down_ = down_ * (area.height / height_);
  return texture;
}

std::shared_ptr<Texture> Texture::transposed() const {
  auto texture = std::make_shared<Texture>(*this);
  std::swap(texture->width_, texture->height_);
  std::swap(texture->right_, texture->down_);
  return texture;
}

}  // namespace engine
