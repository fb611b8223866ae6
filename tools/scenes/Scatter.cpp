/*
 * Throws discs at random points of the sheet, in rounds of ever smaller radius, and keeps those
 * that overlap none kept before.
 */
#include "tools/scenes/Scatter.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/Sheet.h"

namespace scenes {

std::vector<Spot> scatter(Chance& chance, double largest, double smallest, double triesForLargest) {
  constexpr double SHRINK = 0.93;
  std::vector<Spot> spots;
  // The smallest radius must be above 0, or this never ends.
  for (double radius = largest; radius >= smallest; radius *= SHRINK) {
    // Smaller discs get more tries: at half the largest radius, 7 become int(7 * 3.03) = 21.
    const int tries = int(triesForLargest * std::pow(largest / radius, 1.6));
    for (int i = 0; i < tries; ++i) {
      const Spot spot{chance.between(0, Sheet::SIDE), chance.between(0, Sheet::SIDE), radius};
      const bool isFree = std::none_of(spots.begin(), spots.end(), [&](const Spot& other) {
        return std::hypot(spot.x - other.x, spot.y - other.y) < spot.radius + other.radius;
      });
      if (isFree) spots.push_back(spot);
    }
  }
  return spots;
}

}  // namespace scenes
