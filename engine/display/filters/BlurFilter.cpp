#include "engine/display/filters/BlurFilter.h"

#include <algorithm>

#include "engine/display/filters/FilterPass.h"

namespace engine {

BlurFilter::BlurFilter(double x, double y, double resolution)
    : x_(x), y_(y), resolution_(resolution) {}

double BlurFilter::margin() const { return 3 * BLUR_POINTS_A_UNIT * std::max(x_, y_); }

std::shared_ptr<GpuTexture> BlurFilter::apply(const std::shared_ptr<GpuTexture>& source,
                                              double pixelsAPoint) const {
  const auto smaller = resolution_ == 1 ? source : FilterPass().into(source, resolution_);
  const double pixels = BLUR_POINTS_A_UNIT * pixelsAPoint * resolution_;
  return blurred(smaller, x_ * pixels, y_ * pixels);
}

}  // namespace engine
