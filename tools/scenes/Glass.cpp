/*
 * Divides the sheet into cells around scattered seeds, leaving out those near the hero, and builds
 * a window in layers. Splintered glass comes first, then round pictures of the others in cells
 * with enough room, then the dark lines between cells. A ring of rays and a bright disc with the
 * hero cover the middle last. The cells are convex, which the helpers for their middle and their
 * room rely on.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Cells.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

// The mean of the corners, which lies inside a convex cell. Each corner is divided on its own, so
// an empty cell gives 0, 0 without a division by zero.
Point centreOf(const Polygon& cell) {
  Point centre{};
  for (const Point& corner : cell) {
    centre.x += corner.x / double(cell.size());
    centre.y += corner.y / double(cell.size());
  }
  return centre;
}

/// To the nearest side of a cell.
double roomIn(const Polygon& cell, Point p) {
  double least = Sheet::SIDE;
  for (std::size_t i = 0; i < cell.size(); ++i) {
    const Point a = cell[i], b = cell[(i + 1) % cell.size()];
    const double length = std::hypot(b.x - a.x, b.y - a.y);
    // The cross product divided by the length is the distance to the line through a side: from 3,
    // 4 to the side between 0, 0 and 10, 0 it is 40 / 10 = 4. Tiny sides are skipped, as their
    // length would make this meaningless or divide by zero.
    if (length > 0.5)
      least =
          std::min(least, std::abs((b.x - a.x) * (a.y - p.y) - (a.x - p.x) * (b.y - a.y)) / length);
  }
  return least;
}

/// Splinters of glass around a picture's middle, each of another tone.
void paintSplinters(Sheet& sheet, Chance& chance, const Light& light, const Polygon& cell,
                    Point middle, const std::string& glass) {
  for (std::size_t i = 0; i < cell.size(); ++i) {
    const Point a = cell[i], b = cell[(i + 1) % cell.size()];
    // Halving each side gives a light and a dark splinter next to each other, so a cell with five
    // corners gets ten.
    const Point half{(a.x + b.x) / 2, (a.y + b.y) / 2};
    sheet.print(polygon({middle, a, half}), mix(glass, light.pale, chance.between(0.05, 0.4)));
    sheet.print(polygon({middle, half, b}), mix(glass, light.dark, chance.between(0, 0.22)));
    sheet.trace(
        "M" + digits(middle.x) + " " + digits(middle.y) + "L" + digits(a.x) + " " + digits(a.y),
        light.dark, 1.6);
  }
}

}  // namespace

/// A window of coloured glass.
void paintGlass(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("peacock", {"butterfly", "swan", "flowers", "tree", "parrot", "blossom"});
  constexpr double HERO = 98;
  const Point middle{chance.between(180, 396), chance.between(180, 396)};
  std::vector<Point> seeds;
  for (const Point& seed : spreadSeeds(chance, 40)) {
    // Without seeds close to the hero, the cells around grow into the gap, and no small ones end
    // up half hidden at the rim.
    if (std::hypot(seed.x - middle.x, seed.y - middle.y) > HERO + 36) seeds.push_back(seed);
  }
  const std::vector<Polygon> cells = cellsAround(seeds);
  int next = chance.upTo(7);
  for (const Polygon& cell : cells) {
    // Fewer than three corners enclose no area.
    if (cell.size() < 3) continue;
    // Steps of 1 to 3 change the paper from cell to cell, provided that there are more than three.
    next += 1 + chance.upTo(2);
    const std::string glass = mix(light.papers[std::size_t(next) % light.papers.size()],
                                  next % 3 ? light.lamp : light.sea, 0.15);
    const Point centre = centreOf(cell);
    sheet.print(polygon(cell), glass);
    paintSplinters(sheet, chance, light, cell, centre, glass);
  }
  for (const Polygon& cell : cells) {
    if (cell.size() < 3) continue;
    const Point centre = centreOf(cell);
    const double room = roomIn(cell, centre) * 0.8;
    // A room of 12 means that the nearest side is 15 away, so the dark disc of 12 + 3 just touches
    // it; larger ones stay inside.
    if (room < 12 || std::hypot(centre.x - middle.x, centre.y - middle.y) < HERO + room) continue;
    sheet.cut(disc(centre.x, centre.y, room + 3), light.dark, 0);
    sheet.print(disc(centre.x, centre.y, room + 1), mix(chance.of(light.papers), light.pale, 0.6));
    cast.paintOther(centre, room * 0.84);
  }
  // A pass of its own, so that no glass painted later covers half of a line.
  for (const Polygon& cell : cells) {
    if (cell.size() >= 3) sheet.trace(polygon(cell), light.dark, 4.5);
  }
  // Always even, from 18 to 24, so that the two kinds of rays still alternate where the ring
  // closes.
  const int rays = 18 + chance.upTo(3) * 2;
  for (int i = 0; i < rays; ++i) {
    const double from = i * 6.28319 / rays, to = (i + 1) * 6.28319 / rays, reach = HERO + 26;
    const Polygon ray{
        {middle.x + (HERO - 8) * std::cos(from), middle.y + (HERO - 8) * std::sin(from)},
        {middle.x + reach * std::cos(from), middle.y + reach * std::sin(from)},
        {middle.x + reach * std::cos(to), middle.y + reach * std::sin(to)},
        {middle.x + (HERO - 8) * std::cos(to), middle.y + (HERO - 8) * std::sin(to)}};
    sheet.print(polygon(ray), i % 2 ? light.lamp : chance.of(light.papers));
    sheet.trace(polygon(ray), light.dark, 3);
  }
  // One point wider than the inner radius of the rays, so it hides their ends.
  sheet.print(disc(middle.x, middle.y, HERO - 7), mix(light.sky, light.pale, 0.45));
  for (int i = 0; i < 12; ++i) {
    // Steps of 30 degrees with beams of about 15, so light and sky share the disc equally.
    const double angle = i * 0.5236;
    sheet.print(
        polygon({middle,
                 {middle.x + 91 * std::cos(angle), middle.y + 91 * std::sin(angle)},
                 {middle.x + 91 * std::cos(angle + 0.26), middle.y + 91 * std::sin(angle + 0.26)}}),
        mix(light.sky, light.lamp, 0.35), 0.7);
  }
  sheet.trace(disc(middle.x, middle.y, HERO - 7), light.dark, 4.5);
  // Comes last so that nothing covers it; its radius of 74 leaves a margin inside the disc of 91.
  cast.paintHero(middle, HERO * 0.76);
}

}  // namespace scenes
