/*
 * Paints a plain from back to front: sky, hills, eight strips of soil, a road, then the figures.
 * These steps share one horizon, and each later one lies over what is already there, so their
 * order decides what hides what. Strips, plants and figures take their scale from how far down the
 * sheet they are, from 0 at the horizon to 1 at the lower edge.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

/// What grows on a strip of land, as a print.
std::string furrows(Chance& chance, double top, double bottom, double near) {
  // One kind is drawn for the whole strip, so a field carries a single crop.
  const int kind = chance.upTo(3);
  const double step = 8 + 9 * near;
  std::string print;
  // Rows run past the strip's lower edge, as the caller cuts the print to its shape. At near 0
  // rows are 8 apart and plants 12.8; at near 1 it is 17 and 27.2.
  for (double y = top + 3; y < bottom + 16; y += step) {
    for (double x = chance.between(0, step); x < Sheet::SIDE; x += step * 1.6) {
      const double size = (1.4 + 1.8 * near);
      if (kind == 0) print += disc(x, y, size * 0.8);
      if (kind == 1) print += box(x, y, size * 4, size * 0.8);
      if (kind == 2) print += leaf(x, y, size * 4, size, 25) + leaf(x, y, size * 4, size, -25);
      if (kind == 3) print += dome(x, y, size * 2, size * 1.4);
    }
  }
  return print;
}

// The feet of the hills lie 12 below the horizon, where the first strip of soil, cut later, covers
// them.
void paintRange(Sheet& sheet, Chance& chance, const Light& light, double horizon) {
  const bool steep = chance.oneIn(2);
  for (double x = -40; x < Sheet::SIDE; x += chance.between(44, 84)) {
    const double width = chance.between(80, 150), height = chance.between(22, 58);
    const std::string colour =
        mix(mix(light.ground, chance.of(light.leaves), chance.between(0.2, 0.8)), light.haze, 0.45);
    if (steep) {
      sheet.cut(
          polygon(
              {{x, horizon + 12}, {x + width * 0.46, horizon - height}, {x + width, horizon + 12}}),
          colour, 2);
      // A thin shade right of the peak gives the mountain a dark side.
      sheet.print(polygon({{x + width * 0.46, horizon - height},
                           {x + width, horizon + 12},
                           {x + width * 0.58, horizon + 12}}),
                  light.dark, 0.12);
    } else {
      sheet.cut(dome(x + width / 2, horizon + 12, width * 0.55, height), colour, 2);
    }
  }
}

/// It winds away from whoever looks at the picture.
void paintRoad(Sheet& sheet, Chance& chance, const Light& light, double horizon) {
  constexpr int STEPS = 40;
  const double start = chance.between(150, 430),
               swing = chance.between(70, 130) * (chance.oneIn(2) ? 1 : -1);
  // Here far runs from 0 at the viewer to 1 at the horizon. The power squeezes the distance: at
  // far 0.5 the road has already climbed about 69% of its way.
  const auto at = [&](double far) {
    return Point{start + swing * std::sin(far * 8.5) * (1 - far * 0.75),
                 Sheet::SIDE + 10 - (Sheet::SIDE + 10 - horizon) * (1 - std::pow(1 - far, 1.7))};
  };
  std::vector<Point> left, right;
  std::string marks;
  for (int i = 0; i <= STEPS; ++i) {
    const double far = double(i) / STEPS, half = 2 + 27 * std::pow(1 - far, 1.8);
    left.push_back({at(far).x - half, at(far).y});
    // The right side is gathered in reverse, so that left going up and right coming down join into
    // one outline that does not cross itself.
    right.insert(right.begin(), {at(far).x + half, at(far).y});
    if (i % 2 && i < STEPS - 4)
      marks += oval(at(far).x, at(far).y, half * 0.12 + 0.4, half * 0.3 + 0.5);
  }
  left.insert(left.end(), right.begin(), right.end());
  sheet.cut(polygon(left), light.path, 1.5);
  sheet.print(marks, light.dark, 0.4);
}

}  // namespace

/// A wide land, and a road to its horizon.
void paintPlain(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("mill", {"cow", "farm", "tree", "horse", "village", "haystacks"});
  const double horizon = cast.horizon > 0 ? cast.horizon : 190;
  constexpr int STRIPS = 8;
  paintSky(sheet, chance, light, horizon);
  paintRange(sheet, chance, light, horizon);
  const auto nearness = [&](double y) {
    return std::clamp((y - horizon) / (Sheet::SIDE - horizon), 0.0, 1.0);
  };
  for (int i = 0; i < STRIPS; ++i) {
    // The power makes near strips deeper: the first takes about 6% of the ground, the last about
    // 16%.
    const auto edge = [&](int strip) {
      return horizon + (Sheet::SIDE - horizon) * std::pow(double(strip) / STRIPS, 1.35);
    };
    const double near = nearness(edge(i));
    const std::string plants = i % 3 == 1   ? chance.of(light.papers)
                               : i % 3 == 2 ? light.path
                                            : chance.of(light.leaves);
    const std::string soil =
        mix(mix(light.ground, plants, chance.between(0.25, 0.6)), light.haze, 0.4 * (1 - near));
    // Each strip reaches below the sheet and the next is cut over it, so no gap can open between
    // them.
    const std::string shape = waves(-chance.between(0, 200), edge(i) + 3, Sheet::SIDE + 20,
                                    Sheet::SIDE + 10, chance.between(190, 380), 5 + 13 * near);
    sheet.cut(shape, soil, 2);
    const auto inside = sheet.within(shape);
    sheet.print(furrows(chance, edge(i) - 10, edge(i + 1), near),
                chance.oneIn(2) ? light.dark : light.pale, 0.2);
  }
  paintRoad(sheet, chance, light, horizon);

  Crowd crowd(sheet, chance, light, cast);
  crowd.addHero(
      {chance.between(190, 390), horizon + (Sheet::SIDE - horizon) * chance.between(0.3, 0.42)},
      std::min(104.0, (Sheet::SIDE - horizon) * 0.29));
  // Nobody stands above horizon + 8; from there sizes grow with nearness, up to 56.
  crowd.addOthers([&](Point p) { return p.y < horizon + 8 ? 0 : 20 + 36 * nearness(p.y); });
  crowd.paint([&](Point p) { return 0.42 * (1 - nearness(p.y + 40)); });
}

}  // namespace scenes
