/*
 * Paints a river as layers of the same outline, the widest first: the green bank, its bare edge,
 * dark water and then the water itself, with strokes along the flow on top. The outline is made of
 * many overlapping ovals. Heights are multiplied by SQUASH, because the ground is seen at a slant.
 * Chance decides which strokes appear and how long they are.
 */
#include "tools/scenes/ways/River.h"

#include <algorithm>
#include <cmath>

namespace scenes {
namespace {

/// Where the water is that flows there at the point `i` of a way, `aside` from -1 to 1.
Point across(const Way& way, std::size_t i, double aside) {
  const Point here = way.line[i], from = way.line[i == 0 ? 0 : i - 1],
              to = way.line[std::min(i + 1, way.line.size() - 1)];
  // Measured on the ground, where heights count double, and squashed again in the result. The
  // lower limit avoids a division by zero where neighbouring points coincide.
  const double dx = to.x - from.x, dy = (to.y - from.y) / SQUASH;
  const double reach = way.widths[i] / 2 * aside / std::max(std::hypot(dx, dy), 1e-6);
  return {here.x - dy * reach, here.y + dx * reach * SQUASH};
}

/// Everything that is less than `more` points from the water, or inside as far from its banks.
std::string banks(const Way& way, double more) {
  std::string path;
  for (std::size_t i = 0; i + 1 < way.line.size(); ++i) {
    const Point from = way.line[i], to = way.line[i + 1];
    const double width = way.widths[i],
                 length = std::hypot(to.x - from.x, (to.y - from.y) / SQUASH);
    // A length of 35 at a width of 100 gives 4 steps. The added one leaves an oval even for a
    // segment without length.
    const int steps = int(length / std::sqrt(width)) + 1;  // few, but the bank is smooth
    for (int step = 0; step < steps; ++step) {
      // The limit matters for a negative `more`: a width of 10 with -7 would give a radius of -2
      // where nearness is 1.
      const double part = double(step) / steps,
                   radius = std::max(0.5, std::lerp(width, way.widths[i + 1], part) / 2 +
                                              more * nearness(from.y));
      path += oval(std::lerp(from.x, to.x, part), std::lerp(from.y, to.y, part), radius,
                   radius * SQUASH);
    }
  }
  return path;
}

}  // namespace

void paintRiver(Picture& picture, Chance& chance, const Way& way, const std::string& water) {
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  sheet.cut(banks(way, 13), mix(light.leaves[0], light.ground, 0.5), 1.5);
  sheet.print(banks(way, 7), light.path);
  sheet.print(banks(way, 0), mix(light.sea, light.dark, 0.45));
  const auto inside = sheet.within(banks(way, 0));
  // Moved right and down, so that the dark water printed before remains as a shadow under the
  // upper left bank.
  const auto lower = sheet.at(2, 3.5);
  sheet.print(banks(way, 0), mix(water, light.pale, 0.35));
  sheet.print(banks(way, -7), water);
  std::string dim, bright;
  for (std::size_t i = 1; i + 2 < way.line.size(); i += 2) {
    // Six lanes, from -0.8 to 0.8. With the shift of 0.1 at most, a stroke stays within 0.9 of the
    // way to the bank.
    for (double aside = -0.8; aside < 0.9; aside += 0.32) {
      if (chance.oneIn(3)) continue;
      const double shift = aside + chance.between(-0.1, 0.1);
      const std::size_t end = std::min(i + 1 + std::size_t(chance.upTo(3)), way.line.size() - 1);
      Line stroke;
      for (std::size_t step = i; step <= end; ++step) stroke.push_back(across(way, step, shift));
      (chance.oneIn(3) ? bright : dim) += limb(stroke, 2.6 * nearness(stroke[0].y), 0.4);
    }
  }
  sheet.print(dim, mix(water, light.pale, 0.45), 0.8);
  sheet.print(bright, light.pale, 0.8);
}

}  // namespace scenes
