#pragma once

#include <functional>

#include "tools/scenes/Picture.h"

namespace scenes {

/// A wall with a gap, through which one sees what lies behind: `thicket X Y WIDTH HEIGHT`.
class Hollow {
 public:
  explicit Hollow(const Layer& layer);

  /// On the rim of the gap or `out` times as far from its middle; `angle` in radians.
  Point onRim(double angle, double out) const;
  std::string wall(Chance& chance) const;

  /// Where a plant stands, and the way to the light, in degrees clockwise from up.
  using Plant = std::function<void(Point root, double inwards)>;
  /// One plant `every` so many points around the gap.
  void plant(Chance& chance, double out, double every, const Plant& plant) const;

 private:
  const Point middle_;
  const double halfWidth_, halfHeight_;
};

/// How far off a wall is: from 0 to 1, where the light falls in.
double depthOf(const Picture& picture);

}  // namespace scenes
