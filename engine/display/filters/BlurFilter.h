#pragma once

#include "engine/display/Filter.h"

namespace engine {

/// Softens by about two points for each unit of `x` and `y`.
class BlurFilter : public Filter {
 public:
  /// A resolution below 1 works on a smaller picture.
  explicit BlurFilter(double x = 1, double y = 1, double resolution = 1);

  double margin() const override;
  std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                    double pixelsAPoint) const override;

 private:
  double x_;
  double y_;
  double resolution_;
};

}  // namespace engine
