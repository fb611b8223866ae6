#pragma once

#include <functional>
#include <string>
#include <vector>

#include "tools/scenes/Picture.h"

namespace scenes {

/// Plants that settle wherever there is room for them.
struct Growth {
  std::vector<std::string> things;
  double top, bottom;  // between these heights,
  double far, near;    // and so large there
  double gap;          // between them, in parts of their size
  bool walks = false;  // over ways and to both sides; the first is so large, others in proportion
};

/// From the back to the front. `isHome` tells where they may stand, given their size.
void paintGrowth(Picture& picture, Chance& chance, const Growth& growth,
                 const std::function<bool(Point foot, double size)>& isHome);

}  // namespace scenes
