/*
 * Draws an old sea map: toned sectors and wave marks first, then islands, a hero on one of them,
 * things afloat in the gaps, a compass rose and a margin. paintIslands finds places by trial,
 * keeping a candidate only if it is far enough from those already taken. The island list it fills
 * serves twice, for painting the land and for keeping ships off it. The small painters draw either
 * at a point they are given or round (0, 0) inside a frame that the caller holds open.
 */
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

struct Island {
  double x, y, radius;
  // The edge is a share of the radius: 0.72 on a radius of 100 means less than 72 from the middle.
  // The default stays below 0.82, the least reach of the shore in paintIsland; values over 1 ask
  // for room outside the island.
  bool holds(double px, double py, double edge = 0.72) const {
    return std::hypot(px - x, py - y) < radius * edge;
  }
};

// The point (x, y) is the middle of the foot. A size of 20 gives a peak 26 high on a base 32 wide.
void paintMountain(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const double size = chance.between(15, 28);
  const std::string rock = mix(chance.of(light.papers), light.dark, 0.4);
  sheet.cut(polygon({{x - size * 0.8, y}, {x, y - size * 1.3}, {x + size * 0.8, y}}), rock, 2);
  sheet.print(polygon({{x, y - size * 1.3}, {x + size * 0.8, y}, {x + size * 0.15, y}}), light.dark,
              0.25);
  // The snow ends at 0.85 of the size, where the slope is about 0.277 wide to each side, so 0.27
  // keeps it just inside the rock. The raised middle point makes its lower edge ragged.
  sheet.print(polygon({{x, y - size * 1.3},
                       {x + size * 0.27, y - size * 0.85},
                       {x + 1, y - size * 0.95},
                       {x - size * 0.27, y - size * 0.85}}),
              light.pale);
}

void paintWood(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  for (int i = 0; i < 5; ++i) {
    // Each tree stands 3 lower than the last, so the later ones are painted in front.
    const double px = x + chance.between(-14, 14), py = y + i * 3 - 6;
    sheet.cut(box(px - 1, py - 6, 2, 7), light.dark, 0.8);
    sheet.cut(i % 2 ? leaf(px, py - 3, 17, 9, 0) : disc(px, py - 10, 5.5), chance.of(light.leaves),
              1.2);
  }
}

void paintVillage(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  for (int i = 0; i < 3; ++i) {
    const double left = x - 17 + i * 12, top = y - 9 + (i % 2) * 5;
    sheet.cut(box(left, top, 9, 9), light.pale, 1.2);
    sheet.cut(polygon({{left - 2, top + 0.5}, {left + 4.5, top - 7}, {left + 11, top + 0.5}}),
              chance.of(light.papers), 1.2);
    sheet.print(box(left + 3, top + 4, 3, 5), light.dark);
  }
}

void paintCastle(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const std::string wall = mix(chance.of(light.papers), light.pale, 0.5);
  // Wall, towers and gate all end at y + 2 and share one ground line; a new height needs a new top
  // to match.
  sheet.cut(box(x - 15, y - 14, 30, 16), wall, 2);
  for (int side : {-1, 1}) {
    sheet.cut(box(x + side * 15 - 5, y - 22, 10, 24), wall, 1.5);
    sheet.cut(
        polygon(
            {{x + side * 15 - 7, y - 22}, {x + side * 15, y - 34}, {x + side * 15 + 7, y - 22}}),
        chance.of(light.papers), 1.5);
  }
  sheet.cut(arch(x - 4, y - 8, 8, 10), light.dark, 0);
}

void paintField(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const auto frame = sheet.at(x, y, 1, chance.between(-20, 20));
  const std::string crop = chance.of(light.papers);
  sheet.cut(box(-15, -9, 30, 18), mix(crop, light.ground, 0.35), 0.8);
  for (int i = 0; i < 5; ++i) sheet.print(box(-14, -8 + i * 3.6, 28, 1.4), light.dark, 0.25);
}

// Lays an island down from the widest shape to the smallest: two rings of shallow water, the
// beach, the ground, the road, then what stands on it. Each layer leaves a rim of the one below.
void paintIsland(Sheet& sheet, Chance& chance, const Light& light, const Island& island) {
  std::vector<Point> shore;
  for (int i = 0; i < 13; ++i) {
    // Thirteen steps of 0.4833 radians make one full turn, so the number of points and the angle
    // have to change together.
    const double angle = i * 0.4833, reach = island.radius * chance.between(0.82, 1.12);
    shore.push_back({island.x + reach * std::cos(angle), island.y + reach * std::sin(angle)});
  }
  const auto ring = [&](double scale) {
    std::vector<Point> wider;
    for (const Point& p : shore)
      wider.push_back({island.x + (p.x - island.x) * scale, island.y + (p.y - island.y) * scale});
    return blob(wider);
  };
  // As a share of the radius this is about 9 units on an island of any size. With a radius of 90
  // it is 0.1, and the rings are scaled by 1.2, 1.1, 1 and 0.93.
  const double step = 9 / island.radius;
  sheet.print(ring(1 + 2 * step), light.pale, 0.16);
  sheet.print(ring(1 + step), light.pale, 0.22);
  sheet.cut(ring(1), light.path, 3);
  sheet.print(ring(1 - step * 0.7), mix(light.ground, chance.of(light.leaves), 0.3));

  std::vector<Point> road;
  for (int i = 0; i < 5; ++i)
    road.push_back({island.x + island.radius * (i * 0.36 - 0.72),
                    island.y + chance.between(-0.3, 0.4) * island.radius});
  sheet.print(ribbon(road, 3), light.path);
  // Goes from top to bottom, so that things lower on the map overlap those behind them.
  for (double y = island.y - island.radius; y < island.y + island.radius; y += 25) {
    for (double x = island.x - island.radius; x < island.x + island.radius; x += 33) {
      const double px = x + chance.between(-6, 6), py = y + chance.between(-5, 5);
      // Tested after the shift, since that may carry a point of the grid over the edge.
      if (!island.holds(px, py)) continue;
      // Mountains and woods have two numbers each, so they come up twice as often as a village, a
      // field or a castle.
      switch (chance.upTo(6)) {
        case 0:
        case 1:
          // Mountains, woods and castles are drawn upwards from their foot, so they are moved down
          // to sit about the chosen point.
          paintMountain(sheet, chance, light, px, py + 8);
          break;
        case 2:
        case 3:
          paintWood(sheet, chance, light, px, py + 4);
          break;
        case 4:
          paintVillage(sheet, chance, light, px, py);
          break;
        case 5:
          paintField(sheet, chance, light, px, py);
          break;
        default:
          paintCastle(sheet, chance, light, px, py + 6);
      }
    }
  }
}

void paintShip(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.cut("M-27 -6H-18V-1H16V-9H27L20 10H-20Z", mix(chance.of(light.papers), light.dark, 0.35),
            2);
  const std::string sail = chance.of(light.papers);
  for (int mast : {-11, 8}) {
    sheet.cut(box(mast - 0.8, -38, 1.6, 38), light.dark, 0.8);
    for (int i = 0; i < 2; ++i) {
      // The lower sail is wider: half is 7 at the top and 9.5 below it.
      const double top = -34.0 + i * 15, half = 7.0 + i * 2.5;
      // Both side edges bow 4 to the right by the same curve, so the sail looks filled by wind.
      // The first one on the left mast begins M-18 -34h14.
      sheet.cut("M" + digits(mast - half) + " " + digits(top) + "h" + digits(2 * half) +
                    "q4 6 0 12h" + digits(-2 * half) + "q4 -6 0 -12Z",
                i ? light.pale : sail, 1.2);
    }
    // Adding 0.0 turns the int into a double, as the braces do not allow a narrowing from an int
    // variable.
    sheet.cut(polygon({{mast + 0.0, -42}, {mast - 9.0, -39}, {mast + 0.0, -36}}), sail, 0.8);
  }
  sheet.print(waves(-28, 9, 28, 12, 11, 2), light.pale, 0.7);
}

void paintSerpent(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string skin = chance.of(light.leaves), belly = chance.of(light.papers);
  for (int i = 0; i < 3; ++i) {
    // Sizes are 13, 10.5 and 8. Each hump is an arch 7 thick, so the inner arc has a radius of
    // size - 7: a size of 7 or less would leave no opening, which rules out a fourth hump by this
    // rule.
    const double size = 13 - 2.5 * i, x = -8 + i * 24;
    sheet.cut("M" + digits(x - size) + " 8a" + digits(size) + " " + digits(size * 1.3) + " 0 0 1 " +
                  digits(2 * size) + " 0h-7a" + digits(size - 7) + " " + digits(size - 5) +
                  " 0 0 0 " + digits(14 - 2 * size) + " 0Z",
              skin, 1.5);
    sheet.cut(star(x, 8 - size * 1.35, 4.5, 2, 3), belly, 0.6);
  }
  sheet.cut("M-34 8Q-36 -24 -26 -28Q-44 -30 -46 -20Q-40 -18 -35 -20Q-42 -4 -41 8Z", skin, 1.5);
  sheet.print(disc(-36, -24, 1.7), light.pale);
}

void paintRose(Sheet& sheet, Chance& chance, const Light& light) {  // of the compass
  sheet.cut(disc(0, 0, 33), light.pale, 2);
  sheet.print(disc(0, 0, 29), mix(light.sea, light.pale, 0.45));
  sheet.cut(star(0, 0, 27, 8, 4, 45), chance.of(light.papers), 1);
  sheet.cut(star(0, 0, 40, 8, 4), chance.of(light.papers), 1.5);
  // Darkens the clockwise half of each of the four points, which makes them look folded. The 5.6
  // is where the star's inner radius of 8 falls on the diagonal, 8 times 0.707.
  sheet.print(polygon({{0, -40}, {5.6, -5.6}, {0, 0}}) + polygon({{40, 0}, {5.6, 5.6}, {0, 0}}) +
                  polygon({{0, 40}, {-5.6, 5.6}, {0, 0}}) +
                  polygon({{-40, 0}, {-5.6, -5.6}, {0, 0}}),
              light.dark, 0.4);
  sheet.cut(disc(0, 0, 5), light.lamp, 1);
}

void paintBarrel(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string wood = chance.of(light.papers);
  for (int i = 0; i < 2; ++i) {
    sheet.cut(oval(i * 20 - 10, i * 4.0, 9, 6.5), wood, 1.5);
    sheet.print(box(i * 20 - 13.5, i * 4.0 - 6, 2, 12) + box(i * 20 - 8.0, i * 4.0 - 6, 2, 12),
                light.dark, 0.5);
  }
  sheet.print(waves(-24, 7, 24, 10, 10, 2), light.pale, 0.7);
}

void paintWhale(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string skin = mix(chance.of(light.papers), light.dark, 0.45);
  sheet.cut("M-28 8Q-26 -14 0 -12Q18 -10 24 -2L31 -14L37 -18L37 -8Q34 6 22 8Z", skin, 2);
  sheet.print("M-27 6Q-22 1 -6 2Q-5 6 -9 8H-28Z" + disc(-17, -3, 1.6), light.pale);
  sheet.cut(leaf(-6, -13, 15, 3.4, -32) + leaf(-6, -13, 15, 3.4, 32), light.pale, 0.8);
  sheet.print(waves(-32, 7, 34, 11, 11, 2), light.pale, 0.7);
}

/// Small fish that swim in company.
void paintSprats(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string skin = chance.of(light.papers);
  for (int i = 0; i < 9; ++i) {
    // Whole-number division gives the row and the remainder the column, and each row is shifted 5
    // to the right. Fish 4 lies at x = 19 - 20 + 5 = 4 and y = 0.
    const double x = i % 3 * 19 - 20 + i / 3 * 5, y = i / 3 * 13 - 13;
    sheet.cut(leaf(x - 6, y, 14, 4.5, 90) + polygon({{x - 10, y - 4}, {x - 4, y}, {x - 10, y + 4}}),
              i % 2 ? skin : light.pale, 1);
  }
}

void paintReefOfRocks(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.print(oval(0, 4, 30, 14), light.pale, 0.3);
  for (int i = 0; i < 4; ++i)
    sheet.cut(star(i * 13 - 20, i % 2 * 8, 11 - i, 8, 5, chance.between(0, 72)),
              mix(chance.of(light.papers), light.dark, 0.4), 2);
}

/// Each part of the sea has its own waves.
void paintCurrents(Sheet& sheet, Chance& chance, const Light& light) {
  constexpr int REGIONS = 6;
  constexpr double SIZE = Sheet::SIDE / REGIONS;
  for (int i = 0; i < REGIONS * REGIONS; ++i) {
    // The division by REGIONS has to be done in whole numbers before the cast, or the rows would
    // slide down from column to column.
    const double left = i % REGIONS * SIZE, top = double(i / REGIONS) * SIZE;
    const int pattern = chance.upTo(3);
    for (double y = top + 9; y < top + SIZE; y += 17) {
      // Every row gets a new start, so that the marks do not line up in columns.
      for (double x = left + chance.between(0, 14); x < left + SIZE - 8;
           x += chance.between(22, 34)) {
        if (pattern == 0)
          sheet.print(
              ribbon({{x, y}, {x + 4, y - 3}, {x + 8, y}, {x + 12, y - 3}, {x + 16, y}}, 1.3),
              light.pale, 0.5);
        if (pattern == 1)
          sheet.print(box(x, y, 12, 1.4) + box(x + 5, y + 4, 9, 1.4), light.pale, 0.4);
        if (pattern == 2) sheet.print(dome(x + 7, y, 7, 5), light.pale, 0.22);
        if (pattern == 3) sheet.print(disc(x, y, 1.6) + disc(x + 6, y - 3, 1.2), light.pale, 0.55);
      }
    }
  }
}

/// The sea lies in sectors round the compass, each of its own tone.
void paintWinds(Sheet& sheet, Chance& chance, const Light& light, Point centre) {
  constexpr int WINDS = 24;
  // 24 turns of 0.2618 radians close the circle. The reach must exceed the way from the compass to
  // the farthest corner, which is about 602 with a centre between 150 and 420.
  constexpr double TURN = 0.2618, REACH = 800;
  const auto towards = [&](int wind) {
    return Point{centre.x + REACH * std::cos(wind * TURN),
                 centre.y + REACH * std::sin(wind * TURN)};
  };
  for (int i = 0; i < WINDS; ++i) {
    const std::string tone = mix(light.sea, i % 2 ? light.dark : chance.of(light.papers), 0.1);
    sheet.print(polygon({centre, towards(i), towards(i + 1)}), tone);
  }
  // A second loop, because a line drawn along with its sector would be half covered by the next
  // one.
  for (int i = 0; i < WINDS; ++i) sheet.print(ribbon({centre, towards(i)}, 0.7), light.dark, 0.3);
}

void paintMargin(Sheet& sheet, Chance& chance, const Light& light) {
  constexpr double WIDTH = 13, STEP = Sheet::SIDE / 24;
  const std::string first = chance.of(light.papers);
  // The inner square runs the other way round from the outer one, which leaves a hole under SVG's
  // nonzero fill rule. The numbers are written out, so they have to be kept in step with
  // Sheet::SIDE and WIDTH.
  sheet.cut("M0 0H576V576H0ZM13 13V563H563V13Z", light.pale, 2);
  for (int i = 0; i < 24; ++i) {
    if (i % 2) continue;
    const double at = i * STEP;
    // The far side is shifted by one step, so dark and light fields face each other across the
    // map. A field is 6 wide with 3.5 on both sides, 13 in all.
    sheet.print(box(at, 3.5, STEP, 6) + box(at + STEP, Sheet::SIDE - 9.5, STEP, 6), first);
    sheet.print(box(3.5, at, 6, STEP) + box(Sheet::SIDE - 9.5, at + STEP, 6, STEP), light.dark);
  }
  // Corner squares come last and cover the ends of the rows where two sides meet.
  for (double x : {0.0, Sheet::SIDE - WIDTH}) {
    for (double y : {0.0, Sheet::SIDE - WIDTH}) sheet.cut(box(x, y, WIDTH, WIDTH), first, 1);
  }
}

}  // namespace

/// An old map of a sea full of islands.
void paintIslands(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), light.sea);
  const Point centre{chance.between(150, 420), chance.between(150, 420)};
  paintWinds(sheet, chance, light, centre);
  paintCurrents(sheet, chance, light);

  std::vector<Island> islands;
  // The limit on tries ends the search when the sea is too full for 13 islands.
  for (int tries = 0; tries < 500 && islands.size() < 13; ++tries) {
    // The first 60 tries are for large islands, which would find no room later; small ones then
    // fill the gaps. The braces make sure that x, y and radius are drawn in this order.
    const Island next{chance.between(20, 556), chance.between(20, 556),
                      tries < 60 ? chance.between(80, 112) : chance.between(26, 62)};
    // Keeps 52 free round the compass, whose points reach 44 after scaling.
    bool free = std::hypot(next.x - centre.x, next.y - centre.y) > next.radius + 52;
    for (const Island& other : islands)
      free =
          free && std::hypot(next.x - other.x, next.y - other.y) > next.radius + other.radius + 22;
    if (free) islands.push_back(next);
  }
  for (const Island& island : islands) paintIsland(sheet, chance, light, island);

  // The first island taken is most likely a large one, since those are tried first. The hero
  // follows all the land, so that no mountain covers it.
  if (!cast.hero.empty()) cast.paintHero({islands.front().x, islands.front().y - 14}, 66);

  // Starts with the compass, so that nothing afloat comes within 58 of its centre either.
  std::vector<Point> taken = {centre};
  for (int tries = 0, next = 0; tries < 900; ++tries) {
    const Point place{chance.between(45, 530), chance.between(45, 535)};
    bool free = true;
    for (const Island& island : islands)
      free = free && !island.holds(place.x, place.y, 1.12 + 36 / island.radius);
    for (const Point& other : taken)
      free = free && std::hypot(place.x - other.x, place.y - other.y) > 58;
    if (!free) continue;
    taken.push_back(place);
    const auto frame =
        sheet.at(place.x, place.y, 0.95, chance.between(-6, 6), chance.oneIn(2) ? -1 : 1);
    // Counts only places that were taken, so a refused try does not upset the turns between the
    // cast and the painters below.
    if (cast.isNamed() && next % 2) {
      ++next;
      cast.paintAfloat({0, -4}, 30);
      continue;
    }
    // All entries need the same parameters to fit one list. With a named cast only even counts get
    // here; as nine is odd, they still reach each entry in time, which a list of even length would
    // not allow.
    static constexpr auto AFLOAT = {paintShip,   paintSerpent, paintWhale,
                                    paintSprats, paintShip,    paintBarrel,
                                    paintWhale,  paintSprats,  paintReefOfRocks};
    // An initializer list has no index operator, hence std::data.
    std::data(AFLOAT)[next++ % AFLOAT.size()](sheet, chance, light);
  }
  {
    const auto frame = sheet.at(centre.x, centre.y, 1.1);
    paintRose(sheet, chance, light);
  }
  // Comes last to cover whatever islands and waves stick out into the border.
  paintMargin(sheet, chance, light);
}

}  // namespace scenes
