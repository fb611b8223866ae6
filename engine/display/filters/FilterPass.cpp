#include "engine/display/filters/FilterPass.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr double LARGEST_SPREAD = 6;  // samples; beyond it a smaller picture is softened instead

}  // namespace

std::shared_ptr<GpuTexture> FilterPass::into(const std::shared_ptr<GpuTexture>& source,
                                             double scale) const {
  const auto side = [scale](int pixels) {
    return std::max(1, static_cast<int>(std::lround(pixels * scale)));
  };
  const auto target =
      GraphicsDevice::instance().createTarget(side(source->width()), side(source->height()));
  onto(target, source);
  return target;
}

void FilterPass::onto(const std::shared_ptr<GpuTexture>& target,
                      const std::shared_ptr<GpuTexture>& source) const {
  const auto left = static_cast<float>(offset.x), top = static_cast<float>(offset.y);
  const float right = left + static_cast<float>(target->width());
  const float bottom = top + static_cast<float>(target->height());
  const std::uint32_t tint = vertexColour(colour, alpha);
  const Vertex corners[] = {{left, top, 0, 0, tint},
                            {right, top, 1, 0, tint},
                            {left, bottom, 0, 1, tint},
                            {right, bottom, 1, 1, tint}};
  GraphicsDevice& device = GraphicsDevice::instance();
  device.setTarget(target);
  device.upload(corners);
  DrawCall call;
  call.texture = source;
  call.quadCount = 1;
  call.program = program;
  call.values = values;
  call.maskTexture = maskTexture;
  device.draw(call);
}

std::shared_ptr<GpuTexture> blurred(std::shared_ptr<GpuTexture> source, double x, double y) {
  const double wide = std::max(x, y);
  if (wide > LARGEST_SPREAD) {
    const double scale = LARGEST_SPREAD / wide;
    source = FilterPass().into(source, scale);
    x *= scale;
    y *= scale;
  }
  const auto along = [&](double stepX, double stepY, double spread) {
    if (spread <= 0) return;
    FilterPass pass;
    pass.program = Program::Blur;
    pass.values = {static_cast<float>(stepX / source->width()),
                   static_cast<float>(stepY / source->height()), static_cast<float>(spread)};
    source = pass.into(source);
  };
  along(1, 0, x);
  along(0, 1, y);
  return source;
}

}  // namespace engine
