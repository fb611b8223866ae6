/*
 * Lays a table seen from above: a cloth of strips, then one thing on each spot from scatter. The
 * size of the spot decides what it is: a plate with a dish on it, a crumb, or something in
 * between, where crockery and food may take turns with the cast. Painters draw about (0, 0) and
 * paintTable sets place, scale and tilt before each call. They pick some colours by number, so the
 * palette needs at least seven papers and three leaves.
 */
#include <cmath>

#include "tools/scenes/Scatter.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

/// Everything is seen from above and drawn about (0, 0), some 48 points in radius.
constexpr double PLATE_REACH = 48;

// Angles are in degrees, with 0 at the top and growing clockwise. The rim is drawn as eight
// straight pieces: for radius 33 from 0 to 60 it runs from (0, -33) to about (28.6, -16.5).
std::string wedge(double radius, double from, double to) {
  std::vector<Point> corners{{0, 0}};
  for (int i = 0; i <= 8; ++i) {
    const double angle = (from + (to - from) * i / 8) * 0.0174533;
    corners.push_back({radius * std::sin(angle), -radius * std::cos(angle)});
  }
  return polygon(corners);
}

// The point at a distance and a turn from the middle, counted as in wedge: around(25, 90) is (25,
// 0), to the right.
Point around(double radius, double turn) {
  return {radius * std::sin(turn * 0.0174533), -radius * std::cos(turn * 0.0174533)};
}

void paintPie(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string crust = light.path, filling = chance.of(light.papers);
  sheet.cut(star(0, 0, 32, 29, 16), mix(crust, light.papers[4], 0.35), 2);
  sheet.print(disc(0, 0, 26), filling);
  // The bars of the lattice are 60 long and would stick out of the pie; this edge trims them to a
  // circle just wider than the filling.
  const auto edge = sheet.within(disc(0, 0, 27));
  for (int i = -2; i <= 2; ++i) sheet.cut(box(i * 11 - 2.5, -30, 5, 60), crust, 1);
  for (int i = -2; i <= 2; ++i) sheet.cut(box(-30, i * 11 - 2.5, 60, 5), crust, 1);
}

void paintPizza(Sheet& sheet, Chance& chance, const Light& light) {
  const int slices = 6 + chance.upTo(1);
  for (int i = 0; i < slices; ++i) {
    // Now and then the first slice has been eaten. As i is tested first, chance is asked once and
    // not for each slice.
    if (i == 0 && chance.oneIn(2)) continue;
    // The 3 degrees taken off leave a cut between slices: with six of them the first goes from 0
    // to 57, and its topping lies at 28.5.
    const double from = 360.0 * i / slices, to = 360.0 * (i + 1) / slices - 3;
    sheet.cut(wedge(33, from, to), light.path, 1.5);
    sheet.print(wedge(28, from, to), light.papers[0]);
    sheet.print(wedge(24, from + 4, to - 4), light.papers[1]);
    const Point topping = around(18, (from + to) / 2);
    if (i % 2) {
      sheet.cut(disc(topping.x, topping.y, 4), light.papers[6], 0.8);
    } else {
      sheet.cut(leaf(topping.x, topping.y, 9, 3, from), light.leaves[1], 0.8);
    }
  }
}

void paintFishOnPlate(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string skin = chance.of(light.papers);
  for (int i = 0; i < 7; ++i)
    sheet.cut(leaf(-22 + i * 7, 16, 15, 4, chance.between(-60, 60)), chance.of(light.leaves), 0.8);
  sheet.cut("M-18 0L-35 -12Q-30 0 -35 12Z", mix(skin, light.dark, 0.25), 1.5);
  sheet.cut("M-24 0Q-2 -19 21 -9Q31 -3 32 0Q31 3 21 9Q-2 19 -24 0Z", skin, 2);
  for (int i = 0; i < 4; ++i)
    sheet.print("M" + digits(-10 + i * 7) + " -7q5 7 0 14h2.4q5 -7 0 -14Z", light.pale, 0.7);
  sheet.print(disc(24, -2, 2.6), light.pale);
  sheet.print(disc(24.6, -2, 1.4), light.dark);
  for (const double x : {-4.0, 10.0}) {  // lemon
    sheet.cut(disc(x, -20, 8), light.papers[1], 1);
    for (int i = 0; i < 6; ++i) sheet.print(leaf(x, -20, 6.4, 1.7, 60 * i), light.pale);
  }
}

void paintCake(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string icing = chance.of(light.papers), cream = light.pale;
  const std::string berry = chance.of(light.papers);
  sheet.cut(disc(0, 0, 31), icing, 3);
  sheet.print(disc(0, 0, 22), mix(icing, light.pale, 0.5));
  for (int i = 0; i < 10; ++i) {
    const Point at = around(26, 36 * i);
    sheet.cut(star(at.x, at.y, 6, 4.6, 7), cream, 1);
    sheet.cut(disc(at.x, at.y, 2.8), berry, 0.7);
  }
  for (int i = 0; i < 5; ++i) sheet.cut(leaf(0, 0, 15, 5.5, 72 * i), berry, 1);
  sheet.cut(disc(0, 0, 4), light.lamp, 0.8);
}

void paintNoodles(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.cut(disc(0, 0, 32), chance.of(light.papers), 2);
  sheet.print(disc(0, 0, 27), mix(light.papers[4], light.path, 0.5));
  for (int i = 0; i < 9; ++i) {
    // Nine strands start about 40 degrees apart. Each winds inwards, losing 3 of its distance and
    // turning by 38 at every point: from 20 it goes to 17, 14, 11 and 8. The least start of 14
    // still ends at 2, so a strand does not cross the middle.
    const double turn = i * 40 + chance.between(-9, 9), reach = chance.between(14, 24);
    std::vector<Point> noodle;
    for (int j = 0; j < 5; ++j) noodle.push_back(around(reach - j * 3, turn + j * 38));
    sheet.cut(ribbon(noodle, 2.8), i % 2 ? light.pale : light.lamp, 0.8);
  }
  sheet.cut(oval(10, -7, 9, 7), light.pale, 1);  // half an egg
  sheet.print(disc(10, -7, 4), light.papers[1]);
  for (int i = 0; i < 6; ++i) {
    sheet.cut(disc(chance.between(-18, 4), chance.between(-6, 18), 2.4), light.leaves[i % 3], 0.5);
  }
}

void paintSalad(Sheet& sheet, Chance& chance, const Light& light) {
  for (int i = 0; i < 34; ++i) {
    // A leaf is 14 long and begins at most 22 from the middle, so it ends no further out than 36,
    // the edge of the plate's flat part.
    const Point at = around(chance.between(0, 22), chance.between(0, 360));
    sheet.cut(leaf(at.x, at.y, 14, 6, chance.between(0, 360)), chance.of(light.leaves), 1);
  }
  for (int i = 0; i < 8; ++i) {
    // One slice to each eighth of the circle, moved by 20 degrees at most, keeps them from lying
    // in a heap.
    const Point at = around(chance.between(4, 24), 45 * i + chance.between(0, 20));
    const std::string colour = i % 2 ? light.papers[0] : light.pale;
    sheet.cut(disc(at.x, at.y, 5), colour, 1);
    sheet.print(disc(at.x, at.y, 2.6), mix(colour, light.papers[1], 0.5));
  }
}

void paintRolls(Sheet& sheet, Chance& chance, const Light& light) {
  for (int i = 0; i < 8; ++i) {
    // One roll in the middle and seven around it, since 7 times 51.4 is nearly 360.
    const Point at = i == 0 ? Point{0, 0} : around(20, 51.4 * i);
    sheet.cut(disc(at.x, at.y, 9), light.dark, 1.5);
    sheet.print(disc(at.x, at.y, 7.4), light.pale);
    sheet.print(disc(at.x, at.y, 3.4), chance.of(light.papers));
  }
}

void paintMelon(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string flesh = light.papers[chance.upTo(1) ? 0 : 6];
  // Each slice lies 13 lower than the last and covers part of it, so the order gives the pile its
  // depth.
  for (int i = 0; i < 3; ++i) {
    const double x = -5.0 + i * 5, y = -3.0 + i * 13;
    sheet.cut(dome(x, y, 25, 23), light.leaves[1], 2);
    sheet.print(dome(x, y, 22, 20), light.pale);
    sheet.print(dome(x, y, 19.5, 17.5), flesh);
    // The square of the number lowers the outer seeds, by 5.2 at the ends, so that the row bends
    // with the rind.
    for (int seed = -2; seed <= 2; ++seed)
      sheet.print(oval(x + seed * 7, y - 9 + seed * seed * 1.3, 1.2, 2.2), light.dark);
  }
}

void paintWaffles(Sheet& sheet, Chance& chance, const Light& light) {
  const auto frame = sheet.at(0, 0, 1, chance.between(0, 45));
  const std::string batter = mix(light.papers[1], light.path, 0.4);
  sheet.cut(box(-23, -23, 46, 46), batter, 3);
  // Four columns and four rows out of one count. The division i / 4 is done in whole numbers
  // before the multiplication: i = 6 is column 2, row 1, at (1.4, -9.3).
  for (int i = 0; i < 16; ++i)
    sheet.print(box(-20 + i % 4 * 10.7, -20 + i / 4 * 10.7, 7.4, 7.4),
                mix(batter, light.dark, 0.2));
  sheet.cut(blob({{-12, -8}, {0, -14}, {14, -9}, {11, 4}, {15, 15}, {2, 10}, {-10, 16}, {-9, 3}}),
            chance.of(light.papers), 1);
  sheet.cut(disc(1, 0, 7), light.pale, 1);
}

// Rim first, then its marks, then the flat part of radius 36, which trims marks that reach
// inwards, and the dish on top. A new dish should keep within these 36 to leave the rim free.
void paintPlate(Sheet& sheet, Chance& chance, const Light& light) {
  static constexpr auto DISHES = {paintPie,   paintPizza,   paintFishOnPlate,
                                  paintCake,  paintNoodles, paintSalad,
                                  paintRolls, paintMelon,   paintWaffles};
  const std::string rim = chance.of(light.papers), mark = chance.of(light.papers);
  sheet.cut(disc(0, 0, 46), rim, 3);
  const int pattern = chance.upTo(2);
  for (int i = 0; i < 24; ++i) {
    // The marks stand 15 degrees apart at 41, midway between the flat part at 36 and the rim at
    // 46. The third pattern uses every second one, which makes twelve stars.
    const Point at = around(41, 15 * i);
    if (pattern == 0) sheet.print(disc(at.x, at.y, 2.3), light.pale);
    if (pattern == 1) sheet.print(leaf(at.x, at.y, 8, 2.6, 15 * i + 90), mark);
    if (pattern == 2 && i % 2) sheet.print(star(at.x, at.y, 4, 1.8, 4, 15 * i), light.pale);
  }
  sheet.cut(disc(0, 0, 36), light.pale, 1);
  // Turns the dish on its plate. This adds to the frame that paintTable has set, and the rim below
  // is not touched by it.
  const auto frame = sheet.at(0, 0, 1, chance.between(0, 360));
  std::data(DISHES)[chance.upTo(int(DISHES.size()) - 1)](sheet, chance, light);
}

void paintCup(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string cup = chance.of(light.papers);
  sheet.cut(disc(0, 0, 44), mix(cup, light.pale, 0.55), 4);
  sheet.print(disc(0, 0, 33), cup, 0.4);
  // The handle starts at 20, inside the cup's radius of 27, and is painted first so that the cup
  // hides its ends.
  sheet.cut(ribbon({{20, -6}, {38, -10}, {38, 8}, {20, 6}}, 6), cup, 2);
  sheet.cut(disc(0, 0, 27), cup, 4);
  sheet.print(disc(0, 0, 22), mix(light.papers[4], light.dark, chance.between(0.2, 0.7)));
  sheet.print(chance.oneIn(2) ? star(0, 0, 13, 7, 5, chance.between(0, 72)) : leaf(0, 10, 22, 9, 0),
              light.pale, 0.85);
}

// Takes a Chance it does not use, because the painters in a list like THINGS must share one
// signature.
void paintBread(Sheet& sheet, Chance&, const Light& light) {
  const std::string crust = mix(light.papers[4], light.path, 0.35);
  sheet.cut(oval(0, 0, 44, 21), crust, 4);
  for (int i = -2; i <= 2; ++i)
    sheet.cut(leaf(i * 14 - 5, 12, 26, 5, 20), mix(crust, light.pale, 0.55), 0.8);
}

void paintFruit(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string skin = chance.of(light.papers);
  if (chance.oneIn(2)) {  // a bunch of grapes
    // Three rows of four. Each row starts 6 further right and 15 lower; with a radius of 10 and
    // steps of 14 the grapes overlap.
    for (int i = 0; i < 12; ++i)
      sheet.cut(disc(-22 + i % 4 * 14 + i / 4 * 6, -16 + i / 4 * 15, 10),
                mix(skin, light.pale, i % 3 * 0.15), 3);
    sheet.cut(leaf(-8, -20, 30, 12, -50), light.leaves[2], 2);
    return;
  }
  sheet.cut(disc(0, 2, 36), skin, 5);
  sheet.print(oval(-12, -10, 8, 11), light.pale, 0.4);
  sheet.cut(box(-2, -14, 4, 14), light.dark, 1);
  sheet.cut(leaf(2, -10, 28, 9, 55), light.leaves[1], 2);
}

void paintCutlery(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string napkin = chance.of(light.papers);
  sheet.cut(box(-24, -34, 48, 68), napkin, 3);
  for (int i = 0; i < 5; ++i) sheet.print(box(-24, -28 + i * 13, 48, 4), light.pale, 0.45);
  const std::string metal = mix(light.pale, light.dark, 0.12);
  sheet.cut(box(-13, -8, 5, 46) + "M-19 -40h3v16h3.5v-16h3v16h3.5v-16h3v22q-8 8 -16 0Z", metal, 2);
  sheet.cut(box(8, 0, 5, 38) + "M8 2V-40Q19 -26 16 2Z", metal, 2);
}

void paintBouquet(Sheet& sheet, Chance& chance, const Light& light) {
  for (int i = 0; i < 8; ++i) sheet.cut(leaf(0, 0, 44, 9, 45 * i + 20), chance.of(light.leaves), 2);
  for (int i = 0; i < 6; ++i) {
    const Point at = i == 0 ? Point{0, 0} : around(25, 72 * i);
    std::string petals;
    // The petals are gathered into one path so that a flower is cut once, in one colour. The 9 * i
    // turns each flower a little further than the one before.
    for (int petal = 0; petal < 6; ++petal) petals += leaf(at.x, at.y, 15, 6, 60 * petal + 9 * i);
    sheet.cut(petals, chance.of(light.papers), 2);
    sheet.print(disc(at.x, at.y, 4), light.lamp);
  }
}

// For the smallest spots, whose scale stays under 17 / 48, about a third. Shapes are therefore few
// and plain.
void paintCrumb(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string colour = chance.of(light.papers);
  switch (chance.upTo(3)) {
    case 0:
      sheet.cut(disc(0, 0, 34), colour, 6);
      sheet.print(disc(-9, -9, 9), light.pale, 0.5);
      break;
    case 1:
      sheet.cut(leaf(0, 36, 74, 26, 0), chance.of(light.leaves), 6);
      break;
    case 2:
      sheet.cut(star(0, 0, 40, 26, 6), mix(light.papers[1], light.path, 0.4), 6);
      sheet.print(disc(0, 0, 11), colour);
      break;
    default:
      for (int i = 0; i < 5; ++i) sheet.cut(leaf(0, 0, 38, 17, 72 * i), colour, 3);
      sheet.print(disc(0, 0, 10), light.lamp);
  }
}

/// Sewn of strips, each with its own stitches.
void paintCloth(Sheet& sheet, Chance& chance, const Light& light) {
  for (double x = 0; x < Sheet::SIDE;) {
    const double width = chance.between(34, 62);
    const std::string strip = mix(chance.of(light.papers), light.pale, chance.between(0.25, 0.65));
    const std::string thread = chance.of(light.papers);
    // One wider than the step, so that the next strip overlaps it and no line of ground shows in
    // the seam.
    sheet.print(box(x, 0, width + 1, Sheet::SIDE), strip);
    // Drawn once for each strip, outside the loop, so that the stitches do not change on the way
    // down.
    const int stitch = chance.upTo(3);
    for (double y = 8; y < Sheet::SIDE; y += 17) {
      const double middle = x + width / 2;
      if (stitch == 0) sheet.print(star(middle, y, 6, 2.4, 4), thread);
      if (stitch == 1)
        sheet.print(polygon({{x, y}, {middle, y + 8}, {x + width, y}, {middle, y + 4}}), thread);
      if (stitch == 2) sheet.print(box(x, y, width, 6), thread, 0.45);
      if (stitch == 3) sheet.print(disc(x + 9, y, 3) + disc(x + width - 9, y + 8, 3), thread);
    }
    x += width;
  }
}

}  // namespace

/// A table that is laid for many guests.
void paintTable(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr double LARGEST = 70, SMALLEST = 7, PLATE = 42, CRUMB = 17;
  // Keep this count odd. With a named cast only even turns come here, and five things then follow
  // as 0, 2, 4, 1, 3; with six, half of them would never be laid.
  static constexpr auto THINGS = {paintCup, paintBread, paintFruit, paintCutlery, paintBouquet};
  paintCloth(sheet, chance, light);
  int next = 0;
  for (const Spot& spot : scatter(chance, LARGEST, SMALLEST)) {
    const auto frame = sheet.at(spot.x, spot.y, spot.radius / PLATE_REACH, chance.between(-40, 40));
    // Plates and crumbs do not move the turn on, so the things in between keep their order however
    // the sizes fall. A spot of 42 is not yet a plate, and one of 17 no longer a crumb.
    if (spot.radius > PLATE) {
      paintPlate(sheet, chance, light);
    } else if (spot.radius < CRUMB) {
      paintCrumb(sheet, chance, light);
    } else if (cast.isNamed() && next % 2) {
      // Needed to pass the turn back: without it next would stay odd and the cast would take all
      // the middle spots from here on.
      ++next;
      cast.paintOther({0, 0}, PLATE_REACH);
    } else {
      std::data(THINGS)[next++ % THINGS.size()](sheet, chance, light);
    }
  }
}

}  // namespace scenes
