/*
 * Paints hills as a stack of terraces from far to near. Each step's shape runs down past the foot
 * of the sheet, so the next step covers all but a strip of it, and the order of the loop makes the
 * depth. The knolls are shared state: they shrink with each step and are used once more when the
 * crowd is placed, which is painted last, over the fields.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

struct Knoll {
  double x, height, reach;
};

/// The edge of a step, some of which run round hills.
double edgeAt(const std::vector<Knoll>& knolls, double step, double x) {
  // y grows downwards, so a knoll lifts the edge by taking from y: its full height at its middle
  // and about 0.37 of that one reach away, so a height of 100 gives 37 there.
  double y = step;
  for (const Knoll& knoll : knolls)
    y -= knoll.height * std::exp(-std::pow((x - knoll.x) / knoll.reach, 2));
  return y + 5 * std::sin(x / 23 + step / 17);
}

void paintSeedlings(Sheet& sheet, Chance& chance, const Light& light,
                    const std::vector<Point>& edge, double depth, const std::string& colour) {
  const int kind = chance.upTo(3);
  std::string print;
  // Odd rows are shifted by half the 12 between plants: down = 7 gives 0, 17 gives 6, 27 gives 0.
  // Hills flatten from step to step, so a strip can be deeper than depth, and the rows run on
  // below it.
  for (double down = 7; down < depth + 16; down += 10) {
    for (std::size_t i = 0; i < edge.size(); i += 2) {
      const double x = edge[i].x + (int(down) % 20 < 10 ? 0 : 6), y = edge[i].y + down;
      if (kind == 0) print += leaf(x, y + 3, 7, 1.6, 22) + leaf(x, y + 3, 7, 1.6, -22);
      if (kind == 1) print += disc(x, y, 2);
      if (kind == 2) print += box(x - 4, y, 8, 1.5);
      if (kind == 3) print += dome(x, y, 4, 4);
    }
  }
  sheet.print(print, mix(colour, chance.oneIn(2) ? light.dark : light.pale, 0.35));
}

}  // namespace

/// Fields that climb the hills in steps, with water on some.
void paintTerraces(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("temple", {"buffalo", "village", "palm", "hens", "huts", "tree"});
  const double horizon = cast.horizon > 0 ? cast.horizon : 130;
  constexpr double STEP = 52;
  paintSky(sheet, chance, light, horizon + 70);
  std::vector<Knoll> knolls;
  for (double x = chance.between(20, 110); x < Sheet::SIDE + 40; x += chance.between(170, 240))
    knolls.push_back({x, chance.between(45, 115), chance.between(62, 104)});
  Crowd crowd(sheet, chance, light, cast);
  int next = chance.upTo(3);
  // Steps that start below the sheet still count, since a knoll can lift their edge back into it.
  for (double step = horizon + 70; step < Sheet::SIDE + 130; step += STEP) {
    const double near = std::clamp((step - horizon) / (Sheet::SIDE - horizon), 0.0, 1.0),
                 haze = 0.35 * (1 - near);
    for (Knoll& knoll : knolls) knoll.height *= 0.93;
    std::vector<Point> edge;
    for (double x = -12; x <= Sheet::SIDE + 12; x += 6)
      edge.push_back({x, edgeAt(knolls, step, x)});
    std::vector<Point> shape = edge;
    shape.push_back({Sheet::SIDE + 12, Sheet::SIDE + 10});
    shape.push_back({-12, Sheet::SIDE + 10});
    // Goes on by 1 or 2, so neighbours never share a remainder by 4: after a wet step (1) comes 2
    // or 3, and two wet ones never touch.
    next += 1 + chance.upTo(1);
    const bool wet = next % 4 == 1;
    const std::string plants =
        wet ? mix(light.sea, light.pale, 0.35) : mix(light.ground, light.leaves[next % 4], 0.75);
    const std::string colour =
        mix(next % 5 == 0 ? mix(plants, chance.of(light.papers), 0.5) : plants, light.haze, haze);
    // The same shape with only its upper edge raised by 5. The field is printed over it, which
    // leaves a band 5 high as the wall.
    std::vector<Point> wall = shape;
    for (std::size_t i = 0; i < edge.size(); ++i) wall[i].y -= 5;
    sheet.cut(polygon(wall), mix(light.path, light.dark, 0.15 + 0.1 * (next % 2)), 2.5);
    sheet.print(polygon(shape), colour);
    const auto inside = sheet.within(polygon(shape));
    paintSeedlings(sheet, chance, light, edge, STEP, colour);
  }
  crowd.addHero({chance.between(180, 400), horizon + (Sheet::SIDE - horizon) * 0.42}, 84);
  crowd.addOthers([&](Point p) {
    const double near = (p.y - horizon) / (Sheet::SIDE - horizon);
    return p.y < edgeAt(knolls, horizon + 78, p.x) ? 0 : 24 + 20 * near;
  });
  crowd.paint([&](Point p) { return std::clamp(0.3 * (1 - (p.y - horizon) / 300), 0.0, 0.3); });
}

}  // namespace scenes
