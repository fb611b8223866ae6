#pragma once

#include <memory>

#include "engine/geometry/Rect.h"
#include "engine/platform/GraphicsDevice.h"

namespace engine {

/// A picture to draw: all or a part of one in the device's memory, which lives as long as its last
/// part. Sizes are points; a texture of scale 2 has two pixels a point.
class Texture {
 public:
  static std::shared_ptr<Texture> create(const Bitmap& bitmap, double scale = 1,
                                         bool repeated = false);
  static std::shared_ptr<Texture> create(std::shared_ptr<GpuTexture> pixels, double scale = 1);

  double width() const { return width_; }
  double height() const { return height_; }
  double scale() const { return scale_; }

  /// In points from the top left corner; may reach outside, into the neighbours in the same
  /// picture.
  std::shared_ptr<Texture> part(const Rect& area) const;

  /// With rows and columns exchanged: a quarter turn and a mirror image.
  std::shared_ptr<Texture> transposed() const;

  const std::shared_ptr<GpuTexture>& pixels() const { return pixels_; }

  /// Where a place in this picture (0 to 1 both ways) lies in all the pixels, 0 to 1 as well.
  Point pixelPlace(double across, double down) const {
    return {origin_.x + across * right_.x + down * down_.x,
            origin_.y + across * right_.y + down * down_.y};
  }

 private:
  std::shared_ptr<GpuTexture> pixels_;
  double width_ = 0;
  double height_ = 0;
  double scale_ = 1;
  Point origin_;
  Point right_ = {1, 0};
  Point down_ = {0, 1};
};

}  // namespace engine
