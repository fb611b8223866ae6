#include "tools/maps/pictures/Closeup.h"

#include <cmath>

namespace maps {
namespace {

constexpr double CLOSEUP_MARGIN = 42, CLOSEUP_BLADE = 1.8;
constexpr double ENOUGH = 0.27;  // the part of the sheet that the region should fill
constexpr double CLOSEST = 3;    // how much closer than whole it may come for that

struct Filling {
  double part = 0;   // of the window
  double aside = 0;  // from the middle of the window, as a part of its side
};

Filling lookThrough(const Bounds& window, const Shape& land) {
  constexpr int STEPS = 10;
  int filled = 0;
  Point sum{};
  for (int row = 0; row < STEPS; ++row) {
    for (int column = 0; column < STEPS; ++column) {
      const Point at{(column + 0.5) / STEPS, (row + 0.5) / STEPS};
      const Point place{window.left + window.width() * at.x, window.top + window.height() * at.y};
      if (!contains(land, place)) continue;
      ++filled;
      sum = {sum.x + at.x - 0.5, sum.y + at.y - 0.5};
    }
  }
  if (filled == 0) return {};
  return {double(filled) / (STEPS * STEPS), std::hypot(sum.x, sum.y) / filled};
}

}  // namespace

Chart closeup(const Outlines& outlines, const std::string& region, double side) {
  Chart::Look look{side, CLOSEUP_MARGIN, CLOSEUP_BLADE};
  const Chart whole(outlines, {region}, look);
  const Shape& land = whole.land(region);
  double part = areaOf(land) / (side * side);
  if (part >= ENOUGH) return whole;
  while (part < ENOUGH && look.closer < CLOSEST) {
    look.closer += 0.15;
    const double window = side / look.closer, beyond = window / 4;
    double best = -1;
    for (double top = -beyond; top <= side - window + beyond; top += 12) {
      for (double left = -beyond; left <= side - window + beyond; left += 12) {
        const Filling filling = lookThrough({left, top, left + window, top + window}, land);
        const double merit = filling.part - 0.25 * filling.aside;
        if (merit <= best) continue;
        best = merit;
        part = filling.part;
        look.focus = {left + window / 2, top + window / 2};
      }
    }
  }
  return Chart(outlines, {region}, look);
}

}  // namespace maps
