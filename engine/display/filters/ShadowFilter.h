#pragma once

#include "engine/display/Filter.h"
#include "engine/geometry/Colour.h"

namespace engine {

/// Draws the object's shape in one colour below the object: a glow around it, a firm outline, or a
/// shadow at a distance.
class ShadowFilter : public Filter {
 public:
  struct Look {
    Colour colour = 0;
    double alpha = 0.5;
    double distance = 0;    ///< points
    double angle = 0;       ///< where the shadow falls: radians clockwise from the right
    double blur = 1;        ///< as in BlurFilter; 0 gives a hard edge
    double strength = 1;    ///< above 1 the soft edge becomes firm, as an outline needs it
    double resolution = 1;  ///< below 1 the shadow alone is drawn on a smaller picture
  };
  explicit ShadowFilter(const Look& look);

  static std::shared_ptr<ShadowFilter> glow(Colour colour, double alpha, double blur,
                                            double resolution = 0.5);
  static std::shared_ptr<ShadowFilter> outline(Colour colour, double alpha, double thickness);
  static std::shared_ptr<ShadowFilter> dropShadow(double distance, double angle, Colour colour,
                                                  double alpha, double blur,
                                                  double resolution = 0.5);

  double margin() const override;
  std::shared_ptr<GpuTexture> apply(const std::shared_ptr<GpuTexture>& source,
                                    double pixelsAPoint) const override;

 private:
  Look look_;
};

}  // namespace engine
