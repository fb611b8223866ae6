#pragma once

#include <memory>

#include "engine/display/Texture.h"
#include "engine/geometry/Matrix.h"

namespace engine {

class DisplayObject;

/// A picture to draw objects into, at once and at any moment, on the stage or off it, with their
/// masks and filters, whatever their parents hide. What was drawn is lost with the graphics context
/// (GraphicsDevice::contextLost).
class RenderTexture {
 public:
  /// In points, with `density` pixels each; transparent at first.
  RenderTexture(double width, double height, double density = 1);

  /// Over what is there. `matrix` takes the place of the object's own place, turn and scale;
  /// without it those hold.
  void draw(DisplayObject& object);
  void draw(DisplayObject& object, const Matrix& matrix, double alpha = 1);

  const std::shared_ptr<Texture>& texture() const { return texture_; }
  Bitmap read() const;

 private:
  std::shared_ptr<Texture> texture_;
};

/// What an object shows, in its own coordinates cut to its bounds, at `density` pixels a point.
Bitmap bitmapOf(DisplayObject& object, double density);

}  // namespace engine
