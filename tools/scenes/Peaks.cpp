/*
 * Paints a mountain land in four rows from the far to the near, below a sky. A row cuts its peaks
 * first, then the wavy ground that covers their feet, then its own crowd, so whatever comes later
 * stands in front. Haze fades from row to row and is passed on to the peaks, the ground and the
 * crowd alike. The nearest row has no peaks, and the hero stands in the third.
 */
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

/// Cut along its ridge: one side lies in the light.
void paintPeakOf(Sheet& sheet, Chance& chance, const Light& light, double x, double base,
                 double half, double height, double haze) {
  const std::string rock = mix(mix(chance.of(light.papers), light.dark, 0.3), light.haze, haze);
  const double ridge = x + half * chance.between(-0.12, 0.12), top = base - height;
  const std::string outline = polygon({{x - half, base},
                                       {x - half * 0.55, base - height * 0.4},
                                       {ridge, top},
                                       {x + half * 0.5, base - height * 0.48},
                                       {x + half, base}});
  // The whole mountain in the light tone; the shaded side is printed over it.
  sheet.cut(outline, mix(rock, light.pale, 0.3), 3);
  const auto inside = sheet.within(outline);
  // Follows a crooked ridge down and then takes in everything to the right, even beyond the slope.
  // `inside` trims it to the outline.
  sheet.print(polygon({{ridge, top},
                       {ridge - half * 0.1, base - height * 0.6},
                       {ridge + half * 0.12, base - height * 0.35},
                       {ridge - half * 0.05, base},
                       {x + half, base},
                       {x + half, top}}),
              rock);
  const int kind = chance.upTo(2);  // each mountain has its own stone
  for (int i = 0; i < 7; ++i) {
    // Seven layers, from 8 % to 68 % of the height.
    const double y = base - height * (0.08 + 0.1 * i);
    if (kind == 0)
      sheet.print(ribbon({{x - half, y + 8}, {x, y - 4}, {x + half, y + 6}}, 2.6), light.dark,
                  0.16);
    for (double at = -half; at < half; at += 17) {
      if (kind == 1)
        sheet.print(polygon({{x + at, y}, {x + at + 5, y - 9}, {x + at + 8, y}}), light.pale, 0.28);
      if (kind == 2) sheet.print(leaf(x + at + i % 2 * 8, y, 12, 2, -35), light.dark, 0.18);
    }
  }
  // From the summit the edge runs right to left and jumps between 20 % and 33 % of the height,
  // which makes it ragged. It's wider than the mountain there, so it also needs `inside`.
  std::vector<Point> snow{{ridge, top - 4}};
  for (int i = 0; i <= 6; ++i)
    snow.push_back(
        {x + half * (0.5 - i / 6.0), top + height * (i % 2 ? 0.2 : 0.33) + std::abs(i - 3) * 3});
  sheet.cut(polygon(snow), mix(light.pale, light.haze, haze * 0.5), 1.5);
}

/// A line of gondolas.
void paintCableCar(Sheet& sheet, Chance& chance, const Light& light) {
  const double from = chance.between(150, 210), to = chance.between(40, 90);
  const bool mirrored = chance.oneIn(2);
  // Mirroring starts from the right edge, so that x still runs from 0 to SIDE across the sheet.
  const auto frame = sheet.at(mirrored ? Sheet::SIDE : 0, 0, 1, 0, mirrored ? -1 : 1);
  const auto height = [&](double x) {
    // A straight line with a sag of 26 in the middle: from 180 to 60 it passes 146 half way, as
    // larger y is lower. Rope and gondolas both use it, which keeps the cars on the rope.
    return from + (to - from) * x / Sheet::SIDE + 26 * std::sin(x / Sheet::SIDE * 3.14159);
  };
  std::vector<Point> rope;
  for (double x = -10; x <= Sheet::SIDE + 10; x += 48) rope.push_back({x, height(x)});
  sheet.print(ribbon(rope, 1.6), light.dark);
  for (double x = 50; x < Sheet::SIDE; x += 118) {
    const auto car = sheet.at(x, height(x));
    const std::string paint = chance.of(light.papers);
    sheet.print(box(-0.8, 0, 1.6, 12), light.dark);
    sheet.cut("M-13 12H13L16 34Q0 40 -16 34Z", paint, 2.5);
    sheet.print(box(-11, 16, 9, 9) + box(2, 16, 9, 9), light.night ? light.lamp : light.pale);
  }
}

}  // namespace

/// Mountains behind mountains, with life on every ledge.
void paintPeaks(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("lodge", {"goat", "firs", "skier", "tents", "deer", "eagle", "balloon", "cow"});
  constexpr int ROWS = 4;
  const double horizon = cast.horizon > 0 ? cast.horizon : 150;
  paintSky(sheet, chance, light, horizon + 20);
  Crowd crowd(sheet, chance, light, cast);
  for (int row = 0; row < ROWS; ++row) {
    // Haze goes from 0.5 in the first row to 0 in the last.
    const double near = double(row) / (ROWS - 1),
                 base = horizon + 52 + row * (Sheet::SIDE - horizon) * 0.235,
                 haze = 0.5 * (1 - near);
    if (row < ROWS - 1) {
      // Steps are at most 138 and two neighbouring halves at least 148 together, so the peaks
      // overlap at the foot.
      for (double x = -chance.between(0, 50); x < Sheet::SIDE + 60; x += chance.between(92, 138)) {
        const double half = chance.between(74, 112);
        paintPeakOf(sheet, chance, light, x, base + 12, half, half * chance.between(1.15, 1.65),
                    haze);
      }
    }
    sheet.cut(waves(-chance.between(0, 200), base, Sheet::SIDE + 20, Sheet::SIDE + 10,
                    chance.between(170, 300), 13),
              mix(mix(light.ground, light.leaves[(row + 1) % 4], 0.5), light.haze, haze), 3);
    Crowd ledge(sheet, chance, light, cast);
    // The rows with peaks lose 52 of their depth.
    const double depth = (Sheet::SIDE - horizon) * 0.235 - 52 * (row < ROWS - 1);
    if (row == 2) ledge.addHero({chance.between(180, 400), base + 6}, 74);
    // A size of 0 outside the strip of this row; inside it grows from 21 in the farthest row to 38
    // in the nearest.
    ledge.addOthers(
        [&](Point p) { return p.y < base - 6 || p.y > base + depth + 26 ? 0 : 21 + 17 * near; });
    ledge.paint([&](Point) { return haze * 0.7; });
    // Painted right after the first row, so the nearer mountains can cover it.
    if (row == 0 && chance.oneIn(2)) paintCableCar(sheet, chance, light);
  }
}

}  // namespace scenes
