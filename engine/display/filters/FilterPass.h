#pragma once

#include <memory>

#include "engine/geometry/Colour.h"
#include "engine/platform/GraphicsDevice.h"

namespace engine {

/// One drawing of a whole picture into another one, from which filters are put together.
struct FilterPass {
  Program program = Program::Plain;
  std::array<float, 20> values = {};
  std::shared_ptr<GpuTexture> maskTexture;
  Colour colour = WHITE;
  double alpha = 1;
  Point offset;  ///< in pixels of the target

  /// Into a new picture, `scale` times as large.
  std::shared_ptr<GpuTexture> into(const std::shared_ptr<GpuTexture>& source,
                                   double scale = 1) const;

  /// Over what `target` shows, stretched to its size.
  void onto(const std::shared_ptr<GpuTexture>& target,
            const std::shared_ptr<GpuTexture>& source) const;
};

/// How far one unit of a filter's blur softens (standard deviation).
constexpr double BLUR_POINTS_A_UNIT = 2;

/// Softened by `x` and `y` pixels of the source (standard deviation).
std::shared_ptr<GpuTexture> blurred(std::shared_ptr<GpuTexture> source, double x, double y);

}  // namespace engine
