#pragma once

#include <array>

#include "engine/display/Filter.h"
#include "engine/geometry/Colour.h"

namespace engine {

/// Changes all colours alike. Adjustments add up in the order in which they are made; amounts go
/// from -1 to 1, and 0 changes nothing.
class ColourFilter : public Filter {
 public:
  void reset();
  void adjustBrightness(double amount);
  void adjustSaturation(double amount);
  void adjustContrast(double amount);
  /// Towards shades of one colour; `amount` from 0 to 1.
  void tint(Colour colour, double amount = 1);

  std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                    double pixelsAPoint) const override;

 private:
  using Values = std::array<double, 20>;
  static constexpr Values UNCHANGED = {1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0};

  void follow(const Values& next);

  Values values_ = UNCHANGED;
};

}  // namespace engine
