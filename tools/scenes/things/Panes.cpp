#include "tools/scenes/things/Panes.h"

#include <algorithm>
#include <cmath>

namespace scenes {

std::vector<Line> panesOf(Chance& chance, const Bounds& place, double width, double height) {
  const double phase = chance.between(0, 6), wave = std::max(4 * width, 90.0);
  const auto seam = [&](int row, double x) {
    return place.top + row * height +
           0.36 * std::min(height, width) * std::sin(phase + 2.4 * row + 6.28 * x / wave);
  };
  std::vector<Line> panes;
  for (int row = -1; place.top + (row - 0.4) * height < place.bottom; ++row) {
    double top = place.left - chance.between(0, width), bottom = top;
    while (std::min(top, bottom) < place.right) {
      const double next = std::max(top, bottom) + width * chance.between(0.6, 1.4),
                   slant = width * chance.between(-0.2, 0.2), right = next + slant,
                   below = next - slant;
      Line pane = {{top, seam(row, top)}};
      for (const double part : {1 / 3.0, 2 / 3.0, 1.0}) {
        const double x = std::lerp(top, right, part);
        pane.push_back({x, seam(row, x)});
      }
      for (const double part : {0.0, 1 / 3.0, 2 / 3.0, 1.0}) {
        const double x = std::lerp(below, bottom, part);
        pane.push_back({x, seam(row + 1, x)});
      }
      panes.push_back(pane);
      top = right;
      bottom = below;
    }
  }
  return panes;
}

}  // namespace scenes
