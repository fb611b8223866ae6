#include "engine/display/RenderTexture.h"

#include <cmath>

#include "engine/display/DrawList.h"
#include "engine/display/Image.h"
#include "engine/display/Sprite.h"

namespace engine {

RenderTexture::RenderTexture(double width, double height, double density)
    : texture_(Texture::create(
          GraphicsDevice::instance().createTarget(static_cast<int>(std::ceil(width * density)),
                                                  static_cast<int>(std::ceil(height * density))),
          density)) {}

void RenderTexture::draw(DisplayObject& object) { draw(object, object.matrix(), object.alpha()); }

void RenderTexture::draw(DisplayObject& object, const Matrix& matrix, double alpha) {
  const double density = texture_->scale();
  const Rect area = {0, 0, static_cast<double>(texture_->pixels()->width()),
                     static_cast<double>(texture_->pixels()->height())};
  DrawList list(false);
  list.show(object, matrix.then(Matrix::scaling(density, density)), area, alpha);
  GraphicsDevice& device = GraphicsDevice::instance();
  device.setTarget(texture_->pixels());
  list.draw();
  device.setTarget(nullptr);
}

Bitmap RenderTexture::read() const { return GraphicsDevice::instance().read(texture_->pixels()); }

Bitmap bitmapOf(DisplayObject& object, double density) {
  const Rect area = object.bounds(nullptr);
  RenderTexture picture(area.width, area.height, density);
  picture.draw(object, Matrix::translation(-area.x, -area.y));
  return picture.read();
}

}  // namespace engine
