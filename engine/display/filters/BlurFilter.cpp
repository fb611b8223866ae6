#include "engine/display/filters/BlurFilter.h"

#include <algorithm>

#include "engine/display/filters/FilterPass.h"

namespace engine {
namespace {

constexpr double POINTS_A_UNIT = 2;

}  // namespace

BlurFilter::BlurFilter(double x, double y, double resolution)
    : x_(x), y_(y), resolution_(resolution) {}

void BlurFilter::setBlur(double x, double y) {
  x_ = x;
  y_ = y;
  notify();
}

double BlurFilter::margin() const { return 3 * POINTS_A_UNIT * std::max(x_, y_); }

std::shared_ptr<GpuTexture> BlurFilter::apply(const std::shared_ptr<GpuTexture>& source,
                                              double pixelsAPoint) const {
  const auto smaller = resolution_ == 1 ? source : FilterPass().into(source, resolution_);
  const double pixels = POINTS_A_UNIT * pixelsAPoint * resolution_;
  return blurred(smaller, x_ * pixels, y_ * pixels);
}

}  // namespace engine
