/*
 * Paints what a house has at street level. paintGroundFloor picks one painter by front.ground, and
 * that one lays nested shapes from the outermost to the innermost, so that a later shape leaves
 * only a rim of the one before. The wall has to be on the sheet already, as these go over it.
 * Heights count in metres from the foot of the wall, while positions follow front.width, so the
 * parts spread, multiply or drop out as houses get wider or narrower.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/town/Fronts.h"

namespace scenes {
namespace {

void paintAwning(const Site& site, double x, double width, double up) {
  // Whole stripes fill the width exactly: 5.8 m gives int(10.5) = 10 stripes of 0.58 m.
  const int stripes = std::max(4, int(width / 0.55));
  const double part = width / stripes;
  // Drawn once, before the loop, so that the stripes between those of trim share one paper.
  const std::string cloth = site.paper();
  for (int i = 0; i < stripes; ++i) {
    const double from = x + part * i;
    const std::string colour = i % 2 ? site.front.trim : cloth;
    site.picture.sheet.cut(site.wall.ledge(from, part, up, 1.3, up - 0.7), colour,
                           i == 0 ? 2.5 : 0);
    // The hanging edge starts 0.02 m above the front edge of the slope, so no gap shows between
    // them. It is mixed a little darker than its stripe.
    site.picture.sheet.cut(site.wall.box(from, up - 1, part, 0.32, 1.3),
                           mix(colour, site.picture.light.dark, 0.12), 1);
  }
}

void paintArcade(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  // A front of 6.4 m has 2 arches, 3.2 m apart and 2.5 m wide, with 0.7 m of wall between them.
  const int arches = std::max(1, int(front.width / 2.6));
  const double step = front.width / arches;
  for (int i = 0; i < arches; ++i) {
    const double x = i * step + 0.35, width = step - 0.7;
    sheet.cut(wall.arch(x - 0.12, 0, width + 0.24, 3.4), front.trim, 0.8);
    sheet.print(wall.arch(x, 0, width, 3.25), mix(front.wall, light.dark, 0.25));
    // It starts 0.3 m further along but ends where the lighter arch ends, so that one shows on one
    // side only, as the thickness of the wall.
    sheet.print(wall.arch(x + 0.3, 0, width - 0.3, 3.15), mix(front.wall, light.dark, 0.55));
    // This is 1.1 m narrower than the arch, so a step has to be more than 1.8 m.
    sheet.print(wall.arch(x + 0.7, 0.1, width - 1.1, 2.3),
                chance.oneIn(2) ? light.lamp : site.paper());
  }
}

/// With all that it sells on its shelves.
void paintShop(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  // The 2.6 m left over hold the margins and the door. At a width of 6.4 the shelves run from 0.6
  // to 4.4 and the door from 4.7 to 5.7.
  const double width = front.width, shelves = width - 2.6;
  const std::string inside = light.night ? light.lamp : site.far(mix(light.lamp, light.dark, 0.12));
  sheet.cut(wall.box(0.3, 0, width - 0.6, 3.2), front.wood, 1);
  sheet.print(wall.box(0.6, 0.7, shelves, 1.9), inside);
  for (const double up : {0.7, 1.6}) {
    for (double x = 0.8; x < shelves + 0.3; x += 0.5) {
      // At most 0.65, so goods on the lower shelf end at 1.35, below the board at 1.53.
      const double height = chance.between(0.3, 0.65);
      sheet.print(chance.oneIn(2) ? wall.arch(x, up, 0.36, height) : wall.box(x, up, 0.34, height),
                  site.paper());
    }
    // After the goods, because its upper edge is 0.01 m above their feet and hides them.
    sheet.print(wall.box(0.6, up - 0.07, shelves, 0.08), front.wood);
  }
  sheet.print(wall.box(width - 1.7, 0, 1, 2.5), mix(inside, light.dark, 0.35));
  sheet.print(wall.box(width - 1.55, 1, 0.7, 1.3), inside);
  // Last, as it hangs in front: from 3.5 m at the wall down to 2.5 m at its lower edge.
  paintAwning(site, 0.3, width - 0.6, 3.5);
}

void paintGate(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  const double middle = front.width / 2;
  sheet.cut(wall.arch(middle - 1.35, 0, 2.7, 3.5), front.trim, 1);
  sheet.print(wall.arch(middle - 1, 0, 2, 3.1), front.wood);
  std::string panels = wall.box(middle - 0.05, 0, 0.1, 3);
  for (const double x : {middle - 0.8, middle + 0.2}) {
    for (const double up : {0.4, 1.5}) panels += wall.box(x, up, 0.6, 0.9);
  }
  sheet.print(panels, light.dark, 0.25);
  for (const double x : {0.45, front.width - 1.6}) {
    // Windows appear only where the gate leaves room. With a width of 6.4 their centres are about
    // 2.15 and 2.2 m from the middle, so both are painted; with 5.8 it is 1.85 and 1.9, and
    // neither is.
    if (std::abs(x + 0.6 - middle) > 2) paintWindow(site, Front::Windows::plain, x, 1.1);
  }
}

/// A door with a point in a field of tiles, and windows with a lattice.
void paintOgives(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  const double middle = front.width / 2;
  sheet.cut(wall.box(middle - 1.6, 0, 3.2, 3.7), front.wood, 1);
  std::string tiles;
  for (double up = 0.3; up < 3.6; up += 0.55) {
    // The columns keep between the door's frame, 1.1 m from the middle, and the edge of the field
    // at 1.6.
    for (const double x : {middle - 1.35, middle + 1.35}) tiles += wall.diamond(x, up, 0.36, 0.5);
  }
  sheet.print(tiles, front.trim);
  sheet.cut(wall.ogive(middle - 1.1, 0, 2.2, 3.4), front.trim, 0.8);
  sheet.print(wall.ogive(middle - 0.85, 0, 1.7, 3), site.paper());
  sheet.print(wall.ogive(middle - 0.45, 0, 0.9, 2), light.dark, 0.5);
  for (const double x : {0.5, front.width - 1.6}) {
    // Half the field and half a window make 1.6 + 0.55 = 2.15 m, so this keeps at least 0.15 m
    // between them. A front of 6.4 m has no such windows, one of 7 m has two.
    if (std::abs(x + 0.55 - middle) < 2.3) continue;
    sheet.cut(wall.ogive(x, 1, 1.1, 2), front.trim, 0.8);
    sheet.print(wall.ogive(x + 0.14, 1.14, 0.82, 1.7), site.far(mix(light.dark, light.sky, 0.25)));
    std::string lattice;
    for (double up = 1.3; up < 2.3; up += 0.24) lattice += wall.box(x + 0.14, up, 0.82, 0.07);
    for (const double bar : {0.3, 0.52, 0.74}) lattice += wall.box(x + bar, 1.14, 0.07, 1.2);
    sheet.print(lattice, front.trim);
  }
}

}  // namespace

void paintGroundFloor(const Site& site) {
  using enum Front::Ground;
  if (site.front.ground == arcade) paintArcade(site);
  if (site.front.ground == shop) paintShop(site);
  if (site.front.ground == gate) paintGate(site);
  if (site.front.ground == ogives) paintOgives(site);
}

}  // namespace scenes
