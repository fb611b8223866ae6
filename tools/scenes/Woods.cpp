/*
 * Paints a wood in seven strips of ground, from the hazy far edge to the near one, with trees,
 * animals and undergrowth on each. paintWoods first lays the sky and distant trunks, then for
 * every spot sets a frame that places, scales, tilts and perhaps mirrors what the chosen painter
 * draws around its own origin. Depth comes from painting order alone, both between strips and
 * within a single figure, where tails and legs precede bodies. Two running counters choose the
 * next tree and animal, so neighbours differ.
 */
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

/// Fur has its own colours, which the hour only tints.
std::string red(const Light& light) { return mix("#DB763A", light.sea, light.night ? 0.4 : 0.08); }
std::string brown(const Light& light) { return mix(red(light), light.dark, 0.45); }

// Animals and plants stand on (0, 0); animals look to the right.

void paintFox(Sheet& sheet, Chance&, const Light& light) {
  const std::string fur = red(light);
  // The tail goes first so that the body covers its root. Its pale tip has the same turn of -58
  // and starts further out along the same line.
  sheet.cut(leaf(-16, -8, 36, 11, -58), fur, 2);
  sheet.cut(leaf(-36, -20, 12, 6, -58), light.pale, 0.6);
  sheet.cut("M-20 0Q-26 -24 -4 -23H12L14 0H8L5 -9H-9L-12 0Z", fur, 2);
  // Head, mask, eyes and nose are all symmetrical about x = 17; move them together.
  sheet.cut(polygon({{3, -32}, {5, -47}, {13, -39}, {21, -39}, {29, -47}, {31, -32}, {17, -16}}),
            fur, 2);
  sheet.print(polygon({{3, -32}, {17, -16}, {31, -32}, {21, -29}, {17, -22}, {13, -29}}),
              light.pale);
  sheet.print(disc(11, -33, 1.8) + disc(23, -33, 1.8) + disc(17, -18, 2.4), light.dark);
}

void paintDeer(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string fur = mix(red(light), light.dark, chance.between(0.15, 0.4));
  // The legs reach up to y = -22 and the body down to -17.5, so the body, cut afterwards, hides
  // their tops.
  for (const double x : {-15.0, -8.0, 8.0, 14.0})
    sheet.cut(box(x, -22, 3.6, 22), mix(fur, light.dark, 0.2), 1);
  sheet.cut(oval(0, -28, 20, 10.5), fur, 2);
  sheet.cut(ribbon({{12, -30}, {18, -40}, {21, -50}}, 9), fur, 1.5);
  for (const double side : {-1.0, 1.0}) {
    const double x = 20 + side * 2;
    // Side mirrors each antler about x = 20. The two short tines start on the main stem, and all
    // three ribbons are one cut. The stems begin at y = -56, inside the head that is laid over
    // them below.
    sheet.cut(ribbon({{x, -56}, {x + side * 10, -66}, {x + side * 9, -82}}, 2.6) +
                  ribbon({{x + side * 9, -67}, {x + side * 17, -76}}, 2.2) +
                  ribbon({{x + side * 5, -62}, {x + side * 1, -74}}, 2.2),
              light.pale, 1);
  }
  sheet.cut(leaf(19, -54, 13, 4, -70), fur, 1);
  sheet.cut(oval(25, -54, 10, 6), fur, 1.5);
  sheet.print(disc(26, -55, 1.6) + disc(34, -53, 2), light.dark);
  for (int i = 0; i < 6; ++i) sheet.print(disc(-12 + i * 5, -30 - i % 2 * 4, 1.6), light.pale);
  sheet.cut(leaf(-18, -30, 9, 3.4, -40), light.pale, 0.8);
}

void paintTawnyOwl(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string feathers = chance.of(light.papers);
  sheet.cut(box(-17, -20, 34, 20), mix(light.path, light.dark, 0.35), 2);  // its stump
  sheet.cut(oval(0, -20, 17, 5), light.path, 0.8);
  sheet.print(oval(0, -20, 10, 2.8), mix(light.path, light.dark, 0.3));
  // The body ends at y = -19, just below the middle of the stump's top at -20, so the owl seems to
  // sit on it.
  sheet.cut(arch(-14, -60, 28, 41), feathers, 2);
  sheet.cut(
      polygon({{-14, -50}, {-14, -66}, {-4, -58}}) + polygon({{14, -50}, {14, -66}, {4, -58}}),
      feathers, 0.8);
  // Three columns by three rows: x is -7, 0 or 7 and y is -27, -32 or -37.
  for (int i = 0; i < 9; ++i)
    sheet.print(dome(-7 + i % 3 * 7, -27 - i / 3 * 5, 3, 4), mix(feathers, light.pale, 0.5));
  sheet.cut(leaf(-13, -46, 25, 6, 185) + leaf(13, -46, 25, 6, 175), mix(feathers, light.dark, 0.3),
            1);
  sheet.print(disc(-6, -50, 6) + disc(6, -50, 6), light.pale);
  // The pupils sit 1 nearer to the beak than the centres of the pale discs, which makes the owl
  // look straight ahead at something close.
  sheet.print(disc(-5, -50, 2.8) + disc(5, -50, 2.8), light.dark);
  sheet.cut(polygon({{-2.5, -46}, {2.5, -46}, {0, -40}}), light.lamp, 0.5);
}

void paintRabbit(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string fur = chance.oneIn(2) ? light.pale : mix(light.path, light.dark, 0.25);
  sheet.cut(disc(-15, -7, 5), light.pale, 1);
  sheet.cut(dome(0, 0, 16, 21), fur, 2);
  // Both ears start within the disc of the head, which is cut next and covers their roots.
  sheet.cut(leaf(7, -28, 24, 4.6, -14) + leaf(11, -28, 24, 4.6, 12), fur, 1.2);
  sheet.cut(disc(10, -23, 9.5), fur, 1.2);
  sheet.print(disc(13, -25, 1.7) + disc(19, -22, 1.5), light.dark);
  sheet.cut(oval(9, -1, 9, 3.4), mix(fur, light.dark, 0.12), 0.6);
}

void paintHedgehog(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string spikes = mix(brown(light), light.dark, 0.3);
  sheet.cut("M8 0Q10 -17 32 -5L31 0Z", light.path, 1.5);
  // The spikes fan from -90 to 45 degrees and leave the front open for the face, which was cut
  // before them. The paler strokes below run from -65 to 43 in steps of 18, so they mostly fall
  // between the spikes.
  for (int i = -6; i <= 3; ++i) sheet.cut(leaf(0, -2, 27, 5, i * 15), spikes, 0.8);
  for (int i = -4; i <= 2; ++i)
    sheet.print(leaf(0, -2, 19, 2, i * 18 + 7), mix(spikes, light.pale, 0.4));
  sheet.print(disc(19, -7, 1.8) + disc(32, -4, 2.4), light.dark);
  sheet.cut(disc(-6, -25, 5.5), chance.of(light.papers), 1);  // an apple on its back
}

void paintSquirrel(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string fur = mix(red(light), light.dark, chance.between(0, 0.25));
  // The curled tail lies behind everything else, so it has to be cut before the body.
  sheet.cut(ribbon({{-8, -4}, {-24, -14}, {-23, -34}, {-10, -40}, {-12, -30}}, 13), fur, 2);
  sheet.cut(dome(0, 0, 12, 26), fur, 1.5);
  sheet.cut(leaf(5, -34, 11, 3, -10) + leaf(10, -34, 11, 3, 15), fur, 0.8);
  sheet.cut(oval(9, -29, 9.5, 8), fur, 1.5);
  sheet.print(leaf(5, -3, 18, 5, 8), light.pale);
  sheet.print(disc(12, -31, 1.7) + disc(18, -28, 1.5), light.dark);
  sheet.cut(disc(14, -15, 5) + box(10, -20, 8, 3), mix(light.path, light.dark, 0.4), 0.8);
}

void paintBear(Sheet& sheet, Chance&, const Light& light) {
  const std::string fur = brown(light);
  sheet.cut(dome(0, 0, 26, 44), fur, 2.5);
  sheet.cut(disc(-11, -58, 6) + disc(11, -58, 6), fur, 1);
  sheet.cut(disc(0, -48, 16), fur, 1.5);
  sheet.print(oval(0, -43, 8.5, 6.5), mix(fur, light.path, 0.6));
  sheet.print(oval(0, -17, 14, 15), mix(fur, light.path, 0.35));
  sheet.print(disc(-6, -51, 1.9) + disc(6, -51, 1.9) + oval(0, -46, 3.4, 2.4), light.dark);
  sheet.cut(oval(-14, -2, 9, 5) + oval(14, -2, 9, 5), mix(fur, light.dark, 0.2), 1);
  // The one arm is all that is not symmetrical here, so it alone shows whether the frame is
  // mirrored. It comes last to lie over the belly.
  sheet.cut(ribbon({{20, -34}, {30, -24}, {22, -14}}, 9), fur, 1.5);
}

void paintFir(Sheet& sheet, Chance& chance, const Light& light, const std::string& green) {
  sheet.cut(box(-5, -24, 10, 26), mix(light.path, light.dark, 0.5), 1.5);
  const bool trimmed = chance.oneIn(2);
  // Tiers go from the ground up, each 54 tall but only 29 above the last, so each covers the tip
  // of the one below. Their half widths are 42, 34, 26 and 18, and the top one ends at y = -159.
  for (int i = 0; i < 4; ++i) {
    const double half = 42 - i * 8, base = -18 - i * 29;
    sheet.cut(polygon({{-half, base}, {0, base - 54}, {half, base}}),
              mix(green, light.pale, 0.05 * i), 2.5);
    // The outermost marks lie at 0.72 or 0.68 of the half width, which keeps them on the tier
    // however narrow it gets.
    for (int x = -2; x <= 2; ++x) {
      if (trimmed)
        sheet.print(dome(x * half * 0.36, base, half * 0.15, 5), light.pale, 0.75);
      else
        sheet.print(leaf(x * half * 0.34, base - 3, 10, 2, x * -14), light.dark, 0.25);
    }
  }
}

void paintOak(Sheet& sheet, Chance& chance, const Light& light, const std::string& green) {
  const std::string fruit = chance.of(light.papers), bark = mix(light.path, light.dark, 0.55);
  sheet.cut("M-9 2Q-4 -30 -7 -60H7Q4 -30 11 2Z", bark, 2);
  sheet.cut(
      ribbon({{0, -45}, {-16, -66}, {-24, -84}}, 5) + ribbon({{0, -45}, {16, -64}, {24, -84}}, 5),
      bark, 1);
  std::vector<Point> crown;
  // The step of 0.4488 is a full turn divided by 14, so the outline closes evenly. Radii alternate
  // between 42 and 50 to make seven lobes; an odd number of points would put two equal radii side
  // by side.
  for (int i = 0; i < 14; ++i) {
    const double size = i % 2 ? 50 : 42, angle = i * 0.4488;
    crown.push_back({size * std::cos(angle), -100 + 0.92 * size * std::sin(angle)});
  }
  sheet.cut(blob(crown), green, 3);
  // A sunflower spiral: 2.4 radians is about the golden angle, and the square root keeps the
  // density even from the middle outwards. The last piece is 39.4 from the centre, near the
  // crown's edge. Every third piece, from i = 0 on, is a fruit: 8 of the 22.
  for (int i = 0; i < 22; ++i) {
    const double angle = i * 2.4, reach = 8.6 * std::sqrt(i);
    const double x = reach * std::cos(angle), y = -100 + reach * std::sin(angle);
    if (i % 3) {
      sheet.cut(leaf(x, y, 13, 4.5, chance.between(0, 360)), chance.of(light.leaves), 0.8);
    } else {
      sheet.cut(disc(x, y, 4), fruit, 0.8);
    }
  }
}

void paintBirch(Sheet& sheet, Chance&, const Light& light, const std::string& green) {
  sheet.cut("M-6 2L-4 -130H4L7 2Z", light.pale, 2);
  // The bars alternate between the left and right edge of the trunk and rise from y = -14 to -118.
  for (int i = 0; i < 9; ++i) sheet.print(box(i % 2 ? -5 : 0, -14 - i * 13, 5.4, 2.6), light.dark);
  for (int i = 0; i < 7; ++i) {
    // Branches alternate sides and shorten from 32 to 20 as they climb. The highest starts at y =
    // -130, exactly the top of the trunk.
    const double y = -62 - i * 13, side = i % 2 ? -1 : 1, reach = 32 - i * 2;
    sheet.cut(ribbon({{0, y + 10}, {side * reach * 0.6, y}, {side * reach, y - 4}}, 2), light.pale,
              0.6);
    for (int j = 0; j < 4; ++j) {
      sheet.cut(leaf(side * (6 + j * reach / 4), y + 3 - j, 15, 6, side * (50 + 45 * (j % 3))),
                j % 2 ? green : mix(green, light.lamp, 0.3), 0.9);
    }
  }
  // Three leaves at the tip cover the blunt end of the trunk.
  sheet.cut(leaf(0, -126, 22, 8, 0) + leaf(0, -126, 18, 7, 45) + leaf(0, -126, 18, 7, -45), green,
            1);
}

void paintPoplar(Sheet& sheet, Chance& chance, const Light& light, const std::string& green) {
  const std::string vein = chance.oneIn(2) ? light.pale : light.dark;
  sheet.cut(box(-4, -30, 8, 32), mix(light.path, light.dark, 0.5), 1.5);
  // A quadratic curve reaches half the offset of its control point, so 44 makes the crown 22 wide
  // to each side.
  sheet.cut("M0 -160Q44 -62 0 -18Q-44 -62 0 -160Z", green, 3);
  sheet.print(box(-0.9, -142, 1.8, 118), vein, 0.6);
  for (int i = 0; i < 6; ++i) {
    // The veins shorten from 18 to 6 upwards, as the crown narrows.
    const double y = -36 - i * 17, reach = 18 - i * 2.4;
    sheet.print(ribbon({{0, y}, {reach, y - 11}}, 1.8) + ribbon({{0, y}, {-reach, y - 11}}, 1.8),
                vein, 0.6);
  }
}

void paintUndergrowth(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string colour = chance.of(light.papers);
  switch (chance.upTo(4)) {
    case 0:  // toadstools
      for (const double x : {-9.0, 8.0}) {
        // Taller stems get wider caps: 10 gives a radius of 9, 20 gives 15. The cap starts 2 below
        // the stem's end so that no gap shows.
        const double height = chance.between(10, 20), cap = height * 0.6 + 3;
        sheet.cut(box(x - 2.5, -height, 5, height), light.pale, 1);
        sheet.cut(dome(x, -height + 2, cap, cap), colour, 1.5);
        sheet.print(disc(x - 3, -height - 3, 1.7) + disc(x + 4, -height - 1, 1.5), light.pale);
      }
      break;
    case 1:  // a fern
      for (int i = -3; i <= 3; ++i)
        sheet.cut(leaf(0, 0, 30 - 3 * std::abs(i), 4.5, i * 23), chance.of(light.leaves), 1);
      break;
    case 2:  // flowers
      for (int i = -1; i <= 1; ++i) {
        // The middle flower stands 22 high and the outer two 17. Since y is negative, -y is the
        // length of the stem.
        const double x = i * 9, y = -17 - 5 * (i == 0);
        sheet.cut(box(x - 0.7, y, 1.4, -y), light.leaves[0], 0.5);
        std::string petals;
        for (int petal = 0; petal < 5; ++petal) petals += leaf(x, y, 8, 3.4, 72 * petal);
        // Joined into one path, the five petals are cut as a single piece of paper.
        sheet.cut(petals, colour, 1);
        sheet.print(disc(x, y, 2.2), light.lamp);
      }
      break;
    case 3:  // stones
      sheet.cut(dome(-6, 1, 13, 13), mix(colour, light.dark, 0.5), 1.5);
      sheet.cut(dome(9, 1, 9, 8), mix(colour, light.pale, 0.4), 1.5);
      break;
    default:  // a bush with berries
      sheet.cut(dome(0, 1, 20, 19), chance.of(light.leaves), 2);
      for (int i = 0; i < 8; ++i) sheet.cut(disc(-13 + i * 3.7, -4 - i % 3 * 5, 2.3), colour, 0.6);
  }
}

/// Between the trunks one sees where the day comes from.
void paintClearing(Sheet& sheet, Chance& chance, const Light& light) {
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), mix(light.sky, light.haze, 0.4));
  const double x = chance.between(150, 420);
  // Largest first, since each disc would hide any smaller one under it. Radii fall from 200 to 64
  // while the share of sky falls from 0.8 to 0.16, so the glow brightens towards the lamp disc.
  for (int i = 5; i > 0; --i)
    sheet.cut(disc(x, 70, 30 + i * 34), mix(light.lamp, light.sky, 0.16 * i), 1);
  sheet.cut(disc(x, 70, 34), light.lamp, 2);
  for (int i = 0; i < 15; ++i) {
    const double left = i * 40 + chance.between(-12, 12);
    // The trunks run past the top of the sheet, and their feet at y = 230 vanish behind the first
    // strip of ground, which starts near 144.
    sheet.cut(ribbon({{left, 230}, {left + chance.between(-7, 7), 90}, {left, -20}},
                     chance.between(7, 17)),
              mix(mix(light.leaves[0], light.sky, 0.45), chance.of(light.papers), 0.2), 2);
  }
}

}  // namespace

/// Animals among the trees.
void paintWoods(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr int ROWS = 7;
  // The entries of a table must share one signature. Trees also take a green, because paintWoods
  // has to haze it for their row. Counters are reduced by the table's size, so they may grow
  // freely.
  static constexpr auto TREES = {paintFir, paintOak, paintBirch, paintPoplar};
  static constexpr auto ANIMALS = {paintFox,      paintDeer,     paintTawnyOwl, paintRabbit,
                                   paintHedgehog, paintSquirrel, paintBear};
  paintClearing(sheet, chance, light);
  int nextTree = chance.upTo(3), nextAnimal = chance.upTo(6);
  for (int row = 0; row < ROWS; ++row) {
    // From the first row to the last, base goes from 150 to 545, scale from 0.62 to 1.02 and haze
    // from 0.5 to 0.
    const double near = double(row) / (ROWS - 1), base = 150 + near * 395;
    const double scale = 0.62 + 0.4 * near, haze = 0.5 * (1 - near);
    const std::string ground = mix(light.ground, light.leaves[row % 4], 0.65);
    sheet.cut(waves(-chance.between(0, 160), base - 6, Sheet::SIDE + 20, Sheet::SIDE + 10,
                    chance.between(150, 260), 13),
              mix(ground, light.haze, haze), 3);
    // Trees and animals take turns along a row, and rows begin with one or the other alternately.
    // The nearest row gets no trees, so no trunk there blocks the view.
    bool isTree = row % 2 == 0;
    for (double x = chance.between(0, 36); x < Sheet::SIDE + 20;
         x += scale * chance.between(46, 64)) {
      const double turn = chance.between(-3, 3), widen = chance.oneIn(2) ? -1 : 1;
      if (isTree && row < ROWS - 1) {
        const auto frame = sheet.at(x, base + 4, scale * chance.between(0.7, 0.95), turn, widen);
        const std::string green = mix(chance.of(light.leaves), light.haze, haze);
        std::data(TREES)[nextTree++ % TREES.size()](sheet, chance, light, green);
      } else {
        const auto frame = sheet.at(x, base + 16, scale * chance.between(0.8, 1), turn, widen);
        // Without a named cast the counter moves once per animal and all kinds follow in turn.
        // With one it also moves in this test: 0 lets ANIMALS[1] appear, 2 gives a cast member, 3
        // gives ANIMALS[4], 5 a cast member again. So the two alternate, and the steps of 3 still
        // visit all seven kinds.
        if (cast.isNamed() && nextAnimal++ % 3) {
          cast.paintAshore({0, -28}, 32);
        } else {
          std::data(ANIMALS)[nextAnimal++ % ANIMALS.size()](sheet, chance, light);
        }
      }
      isTree = !isTree;
      // The undergrowth stands 28 below base, lower than the tree at 4 or the animal at 16, and so
      // appears in front of its neighbour.
      const auto frame = sheet.at(x + 24 * scale, base + 28, scale * 0.8);
      paintUndergrowth(sheet, chance, light);
    }
    // Painted between rows, the hero covers rows 0 to 4 and can be partly hidden by rows 5 and 6.
    if (row == 4 && !cast.hero.empty()) cast.paintHero({chance.between(160, 416), base - 50}, 86);
  }
}

}  // namespace scenes
