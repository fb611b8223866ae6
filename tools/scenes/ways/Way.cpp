/*
 * Turns a few bends into a smooth line with a width for each of its points, and measures places
 * against it. `line` and `widths` have to stay equally long, since they share their index.
 */
#include "tools/scenes/ways/Way.h"

#include <algorithm>
#include <cmath>

namespace scenes {

Way::Way(const std::string& kind, const std::vector<Place>& bends) : kind(kind) {
  Line points;
  for (const Place& bend : bends) points.push_back({bend.x, bend.y});
  line = smooth(points);
  for (std::size_t i = 0; i < line.size(); ++i) {
    // With 3 bends and 21 points, point 5 is at 0.5, halfway between the first two bends. The last
    // point falls on the last bend, where `to` must not go further.
    const double at = double(i * (bends.size() - 1)) / double(line.size() - 1);
    const std::size_t from = std::size_t(at), to = std::min(from + 1, bends.size() - 1);
    widths.push_back(std::lerp(bends[from].size, bends[to].size, at - double(from)));
  }
}

std::string Way::strip(double part) const {
  std::vector<double> narrower;
  for (const double width : widths) narrower.push_back(width * part);
  return limb(line, narrower);
}

bool Way::reaches(Point place, double margin) const {
  const double squash = isRiver() ? SQUASH : 1;
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    // The nearest place on the segment; the clamp keeps it between the ends.
    const double x = place.x - line[i].x, y = (place.y - line[i].y) / squash,
                 dx = line[i + 1].x - line[i].x, dy = (line[i + 1].y - line[i].y) / squash,
                 part = std::clamp((x * dx + y * dy) / (dx * dx + dy * dy), 0.0, 1.0);
    if (std::hypot(x - part * dx, y - part * dy) < widths[i] / 2 + margin) return true;
  }
  return false;
}

}  // namespace scenes
