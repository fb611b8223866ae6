/*
 * Paints a harbour in layers, from the sky at the back to the quay in front. The loop in
 * paintHarbour sets the order: each band of sea covers the lower part of what was painted before
 * it, so that hills, rock and boats seem to stand in water. The painters share the sheet, the
 * light and one run of chance, so a draw added or moved can change all that is drawn later. Where
 * sheet.at is called, the shapes that follow use local coordinates for as long as the frame it
 * returns is alive.
 */
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

// Both ends slope in below the deck. With a length of 72 the top runs from -36 to 36, the bottom
// from -24 to 27 and the dark line from -28 to 24. Comes after sails or cabin, so that the hull
// covers their feet.
void paintHull(Sheet& sheet, Chance& chance, const Light& light, double length) {
  const double half = length / 2;
  const std::string hull = chance.of(light.papers);
  sheet.cut(polygon({{-half, -11}, {half, -13}, {half - 9, 6}, {-half + 12, 6}}), hull, 2);
  sheet.print(polygon({{-half, -11}, {half, -13}, {half - 1.5, -9}, {-half + 2, -7}}), light.pale);
  sheet.print(box(-half + 8, 1, length - 20, 1.6), light.dark, 0.4);
}

void paintSails(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string sail = chance.oneIn(2) ? light.pale : chance.of(light.papers);
  const std::string jib = chance.of(light.papers);
  // The mast ends at -8, below the deck line, and needs the hull painted later to hide its foot.
  sheet.cut(box(-1, -74, 2, 66), light.dark, 1);
  sheet.cut("M3 -70Q30 -40 32 -16H3Z", sail, 2);
  // The stripes widen with the sail: 11, 17 and 23 at heights -58, -44 and -30.
  for (int i = 0; i < 3; ++i) sheet.print(box(3, -58 + i * 14, 11 + i * 6, 3.5), jib, 0.8);
  sheet.cut("M-3 -62Q-18 -36 -24 -15H-3Z", jib, 2);
  sheet.cut(polygon({{1, -74}, {14, -70}, {1, -66}}), chance.of(light.papers), 1);
}

// Boxes stacked edge on edge: the cabin reaches from -11 to -26, the upper one to -36, the funnel
// to -52. A change of one height has to be carried on to those above.
void paintSteamer(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string cabin = chance.oneIn(2) ? light.pale : chance.of(light.papers);
  sheet.cut(box(-20, -26, 38, 15), cabin, 1.5);
  sheet.cut(box(-12, -36, 22, 10), cabin, 1.5);
  const std::string funnel = chance.of(light.papers);
  sheet.cut(box(-4, -52, 9, 16), funnel, 1.5);
  sheet.print(box(-4, -49, 9, 4), light.pale);
  for (int i = 0; i < 4; ++i)
    sheet.print(disc(-14 + i * 9, -19, 2.6), light.night ? light.lamp : light.dark);
  // Each puff is larger, 9 further right and 7 higher than the last, so the smoke seems to drift
  // and spread.
  for (int i = 0; i < 3; ++i)
    sheet.cut(oval(4 + i * 9, -58 - i * 7, 6 + i, 4.5 + i * 0.7), light.pale, 1);
}

void paintBoat(Sheet& sheet, Chance& chance, const Light& light, double x, double y, double scale) {
  const auto frame = sheet.at(x, y, scale, chance.between(-3, 3), chance.oneIn(2) ? -1 : 1);
  sheet.print(oval(0, 7, 38, 4), light.dark, 0.25);
  if (chance.oneIn(3)) {
    paintSteamer(sheet, chance, light);
    paintHull(sheet, chance, light, 72);
  } else {
    paintSails(sheet, chance, light);
    paintHull(sheet, chance, light, 66);
  }
  // Painted last, over the keel: the hull ends at 6 and this water starts at about 5.
  sheet.print(waves(-40, 5, 40, 9, 14, 2.5), light.pale, 0.55);
}

/// Buoys, swimmers and a whale.
void paintAfloat(Sheet& sheet, Chance& chance, const Light& light, double x, double y,
                 double scale) {
  const auto frame = sheet.at(x, y, scale, chance.between(-8, 8), chance.oneIn(2) ? -1 : 1);
  // Drawn ahead of the switch for all cases, also for the whale, which has a colour of its own.
  const std::string colour = chance.of(light.papers);
  switch (chance.upTo(3)) {
    case 0:
      sheet.cut(polygon({{-4, -22}, {4, -22}, {8, 2}, {-8, 2}}), colour, 1.5);
      sheet.print(polygon({{-5, -14}, {5, -14}, {6.5, -7}, {-6.5, -7}}), light.pale);
      sheet.cut(disc(0, -25, 3), light.lamp, 1);
      break;
    case 1:
      sheet.cut("M-30 3Q-28 -20 -2 -18Q18 -16 24 -4L32 -16L38 -22L39 -12Q34 0 24 3Z",
                mix(light.dark, light.sea, 0.35), 2);
      // Shapes are strings of SVG path data, so + joins the belly and the eye into one path.
      sheet.print("M-30 3Q-26 -4 -8 -4Q-6 2 -10 3Z" + disc(-20, -8, 1.6), light.pale);
      sheet.cut(leaf(-8, -18, 14, 3, -30) + leaf(-8, -18, 14, 3, 30), light.pale, 0.8);
      break;
    case 2:
      sheet.cut(disc(0, -3, 8), colour, 1.5);
      // Leaves at 45, 135, 225 and 315 degrees make the bands of a ring; the disc that follows
      // hides where they meet.
      for (int i = 0; i < 4; ++i) sheet.print(leaf(0, -3, 8, 2.4, 45 + 90 * i), light.pale);
      sheet.cut(disc(0, -6, 4), light.papers[4], 1);
      break;
    default:
      for (int i = 0; i < 3; ++i)
        sheet.cut("M" + digits(i * 16 - 20) + " 2q5 -16 16 -12l-3 3q-6 2 -6 9Z", colour, 1);
  }
  sheet.print(waves(-24, 0, 24, 4, 12, 2), light.pale, 0.5);
}

/// Land on the horizon.
void paintShore(Sheet& sheet, Chance& chance, const Light& light, double y) {
  for (double x = -30; x < Sheet::SIDE; x += chance.between(40, 90)) {
    const double width = chance.between(50, 90);
    // The foot of the hill lies 8 below the horizon, where the first wave, painted after the
    // shore, covers it. The third number is half the hill's width: a width of 60 gives a hill 84
    // across.
    sheet.cut(dome(x + width / 2, y + 8, width * 0.7, chance.between(16, 34)),
              mix(chance.of(light.leaves), light.haze, 0.45), 2);
    if (chance.oneIn(3)) continue;
    // The house is 13 wide, so starting 7 left of the hill's middle roughly centres it. The roof
    // hangs over by 2 on both sides.
    const double left = x + width / 2 - 7, top = y - chance.between(14, 22);
    sheet.cut(box(left, top, 13, 16), mix(chance.of(light.papers), light.haze, 0.25), 1);
    sheet.cut(polygon({{left - 2, top}, {left + 6.5, top - 8}, {left + 15, top}}),
              mix(chance.of(light.papers), light.dark, 0.25), 1);
    sheet.print(box(left + 3, top + 5, 3, 4) + box(left + 8, top + 5, 3, 4),
                light.night ? light.lamp : light.dark);
  }
}

/// Around (0, 0), for what stands in the sea.
void paintRock(Sheet& sheet, Chance& chance, const Light& light) {
  // Stars with an inner radius of 24 pass for boulders: with an outer radius of 26 the points
  // hardly show, with 42 they stand out. Turns up to 72 degrees are enough, since a star of five
  // points repeats after a fifth of a circle.
  for (int i = 0; i < 9; ++i) {
    sheet.cut(star(chance.between(-80, 80), chance.between(-10, 20), chance.between(26, 42), 24, 5,
                   chance.between(0, 72)),
              mix(light.dark, light.ground, chance.between(0.15, 0.6)), 2);
  }
}

void paintLighthouse(Sheet& sheet, Chance& chance, const Light& light, double x, double base) {
  // Index 6 means that light.papers must hold at least seven colours.
  const std::string stripe = light.papers[chance.upTo(1) ? 0 : 6];
  const auto frame = sheet.at(x, base);
  // The beams start at the lantern and run a whole sheet's width to each side, so they reach the
  // edges wherever the tower stands. They come first to stay behind it.
  sheet.print(polygon({{0, -232}, {-Sheet::SIDE, -330}, {-Sheet::SIDE, -210}}) +
                  polygon({{0, -232}, {Sheet::SIDE, -330}, {Sheet::SIDE, -210}}),
              light.lamp, light.night ? 0.4 : 0.22);
  paintRock(sheet, chance, light);
  const auto tower = [](double top, double bottom) {
    // Half the tower's width at height y: 19 at the top (-210), 33 at the foot (0). Stripes made
    // with the same rule fit the taper; the first, from -186 to -160, goes from 20.6 to 22.3.
    const auto half = [](double y) { return 19 + 14 * (y + 210) / 210; };
    return polygon(
        {{-half(top), top}, {half(top), top}, {half(bottom), bottom}, {-half(bottom), bottom}});
  };
  sheet.cut(tower(-210, 0), light.pale, 4);
  // Stripes are 26 high and 52 apart, which leaves pale gaps of 26 where the windows go.
  for (int i = 0; i < 4; ++i) sheet.print(tower(-186 + i * 52, -160 + i * 52), stripe);
  for (int i = 0; i < 3; ++i) {
    sheet.cut(arch(i % 2 ? 3 : -11, -152 + i * 52, 9, 15), light.dark, 0.5);
    sheet.print(arch(i % 2 ? 5 : -9, -149 + i * 52, 5, 11), light.lamp);
  }
  sheet.cut(arch(-12, -34, 24, 34), light.pale, 1);
  sheet.print(arch(-9, -31, 18, 31), light.dark);
  sheet.print(disc(5, -14, 1.6), light.lamp);
  sheet.cut(box(-28, -216, 56, 8), light.dark, 2);
  for (int i = 0; i < 8; ++i) sheet.print(box(-27 + i * 7.6, -227, 1.6, 12), light.dark);
  sheet.cut(box(-15, -244, 30, 28), light.lamp, 2);
  sheet.print(box(-6, -244, 2, 28) + box(5, -244, 2, 28), light.dark);
  sheet.cut(dome(0, -243, 20, 17), stripe, 2);
  sheet.cut(box(-1.2, -272, 2.4, 13) + disc(0, -272, 3), light.dark, 1);
}

void paintCrate(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const std::string wood = chance.of(light.papers);
  const double size = chance.between(24, 38);
  const auto frame = sheet.at(x, y);
  sheet.cut(box(0, -size, size, size), wood, 3);
  if (chance.oneIn(2)) {  // fruit or fish
    // The pieces are centred on the rim. The slats painted next cover their lower parts, so that
    // they seem to lie inside.
    for (int i = 0; i < 5; ++i)
      sheet.cut(disc(4 + i * (size - 8) / 4, -size, 4), chance.of(light.papers), 1);
  }
  // A crate of 30 gets slats 6 high at -28, -18 and -8, each sticking out 1.5 on both sides.
  for (int i = 0; i < 3; ++i)
    sheet.cut(box(-1.5, -size + 2 + i * size / 3, size + 3, size / 3 - 4),
              mix(wood, light.pale, 0.3), 0.8);
}

/// Foam on the crest of a wave, and what swims before it.
void paintFoam(Sheet& sheet, Chance& chance, const Light& light, double y, double near) {
  // Drawn once, so that a whole crest has one kind of foam.
  const int pattern = chance.upTo(3);
  // Grows from 5 at the horizon to 14 at the quay. At 14 a swimmer is centred at most 30.8 below
  // the crest, while waves are 31.5 apart with the default horizon.
  const double depth = 5 + 9 * near;
  for (int i = 0; i < 7; ++i) {
    const double x = chance.between(0, Sheet::SIDE), top = y + depth * chance.between(1.1, 2.2),
                 length = 9 + 9 * near;
    if (chance.oneIn(2)) {  // a fish
      // The fish is drawn 27 long, so a length of 18 gives a scale of 1.5 and about 40 on the
      // sheet. The frame ends with this branch, as the foam needs sheet coordinates again.
      const auto frame =
          sheet.at(x, top, length / 12, chance.between(-25, 25), chance.oneIn(2) ? -1 : 1);
      sheet.cut("M-12 0Q0 -8 9 0L15 -5V5L9 0Q0 8 -12 0Z", chance.of(light.papers), 1);
      sheet.print(disc(-7, -1, 1.2), light.dark);
    } else {  // a float
      sheet.cut(disc(x, top, length * 0.34), chance.of(light.papers), 1);
      sheet.print(box(x - length * 0.34, top - 1, length * 0.68, 2), light.pale);
    }
  }
  const std::string colour = mix(light.sea, chance.oneIn(2) ? light.pale : light.lamp, 0.62);
  for (double x = chance.between(0, 16); x < Sheet::SIDE; x += chance.between(14, 30)) {
    const double top = y + depth * chance.between(0.7, 2), size = depth * chance.between(0.25, 0.5);
    if (pattern == 0) sheet.print(leaf(x - size * 2, top, size * 4.4, size * 0.7, 90), colour);
    if (pattern == 1) sheet.print(star(x, top, size, size * 0.35, 4), colour);
    if (pattern == 2) sheet.print(dome(x, top, size * 1.3, size), colour);
    if (pattern == 3) sheet.print(disc(x, top, size * 0.5), colour);
  }
}

/// What hangs on the wall of the quay, 44 points wide and 60 high.
void paintOnWall(Sheet& sheet, Chance& chance, const Light& light, double x, double top) {
  const auto frame = sheet.at(x, top);
  const std::string colour = chance.of(light.papers), other = chance.of(light.papers);
  switch (chance.upTo(5)) {
    case 0:  // a boathouse
      sheet.cut(arch(2, 4, 40, 66), light.pale, 1.5);
      sheet.print(arch(6, 8, 32, 62), colour);
      for (int i = 1; i < 4; ++i) sheet.print(box(6 + i * 8, 10, 1.2, 60), light.dark, 0.5);
      sheet.cut(disc(22, 34, 7), other, 1);
      break;
    case 1:  // a life belt
      sheet.cut(disc(22, 30, 20), colour, 2);
      for (int i = 0; i < 4; ++i) sheet.print(leaf(22, 30, 20, 7, 45 + 90 * i), light.pale);
      // The hole is only a disc in nearly the colour of the wall.
      sheet.print(disc(22, 30, 9), mix(light.path, light.dark, 0.35));
      break;
    case 2:  // a poster
      sheet.cut(box(3, 6, 38, 50), other, 2);
      sheet.print(disc(22, 24, 11), light.lamp);
      sheet.print(waves(3, 34, 40, 56, 9.5, 4), colour);
      break;
    case 3:  // a net with floats
      for (int i = 0; i < 5; ++i) {
        // The 10.0 makes these doubles: an int variable in the braces would be a narrowing that
        // C++ rejects. These cords meet at (22, 60), the others sag by 9 in the middle.
        sheet.print(ribbon({{i * 10.0, 0}, {i * 10.0 + 5, 26}, {22, 60}}, 1.4), light.dark);
        sheet.print(ribbon({{0, i * 11.0}, {22, i * 11.0 + 9}, {44, i * 11.0}}, 1.4), light.dark);
        sheet.cut(disc(2 + i * 10, 2, 5), i % 2 ? colour : other, 1);
      }
      break;
    case 4:  // a ladder
      sheet.cut(box(9, -4, 4, 74) + box(31, -4, 4, 74), colour, 2);
      for (int i = 0; i < 6; ++i) sheet.cut(box(9, 4 + i * 12, 26, 4), colour, 1);
      break;
    default:  // a box of flowers
      for (int i = 0; i < 7; ++i) {
        sheet.cut(leaf(6 + i * 5.4, 30, 22, 5, -30 + i * 10), chance.of(light.leaves), 0.8);
        sheet.cut(star(4 + i * 6, 12 + i % 2 * 9, 6, 3, 5), i % 3 ? colour : light.pale, 0.8);
      }
      // Painted last to hide the feet of the leaves at 30; the box covers 28 to 42.
      sheet.cut(box(2, 28, 40, 14), other, 2);
  }
}

void paintQuay(Sheet& sheet, Chance& chance, const Light& light, double top) {
  sheet.cut(box(-5, top, Sheet::SIDE + 10, 90), mix(light.path, light.dark, 0.25), 3);
  for (int row = 0; row < 4; ++row) {
    // Odd rows start at -20, so that the joints do not line up. The step is never less than the 34
    // of a stone, so stones in a row do not overlap.
    for (double x = row % 2 ? -20 : 0; x < Sheet::SIDE; x += chance.between(34, 54)) {
      sheet.cut(box(x, top + 3 + row * 18, 34, 16), mix(light.path, chance.of(light.papers), 0.25),
                0.8);
    }
  }
  // Steps of at least 56 keep things that are 44 wide apart.
  for (double x = chance.between(-20, 20); x < Sheet::SIDE; x += chance.between(56, 84))
    paintOnWall(sheet, chance, light, x, top + 6);
  for (double x = chance.between(0, 20); x < Sheet::SIDE; x += chance.between(38, 62)) {
    switch (chance.upTo(3)) {
      case 0:  // a coil of rope
        for (int i = 0; i < 4; ++i)
          sheet.cut(oval(x + 14, top - 2 - 4 * i, 15 - i, 5), i % 2 ? light.pale : light.path, 0.8);
        break;
      case 1: {  // a lobster pot
        sheet.cut(dome(x + 16, top + 2, 18, 22), light.dark, 2);
        // Each dome is smaller than the one before and the colours take turns, so that only hoops
        // of the larger ones stay visible.
        for (int i = 0; i < 4; ++i)
          sheet.print(dome(x + 16, top + 1, 16 - 4 * i, 19 - 2 * i),
                      i % 2 ? light.dark : light.path);
        break;
      }
      case 2:  // a bollard, and a gull on it
        sheet.cut(box(x + 6, top - 20, 13, 22) + box(x + 3, top - 22, 19, 6),
                  chance.of(light.papers), 2);
        sheet.cut(
            "M" + digits(x + 3) + " " + digits(top - 30) + "q4 -9 11 -7l7 4l-4 7q-9 5 -14 -4Z",
            light.pale, 1);
        sheet.print(disc(x + 19, top - 34, 3.4), light.pale);
        sheet.print(polygon({{x + 22, top - 35}, {x + 27, top - 33}, {x + 22, top - 32}}),
                    light.papers[1]);
        break;
      default:
        paintCrate(sheet, chance, light, x, top + 3);
    }
  }
}

}  // namespace

/// Boats off a lighthouse, or off what the recipe puts on the rock.
void paintHarbour(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr double QUAY = 505;
  constexpr int WAVES = 11, ROCK = 4;
  const double horizon = cast.horizon > 0 ? cast.horizon : 190;
  paintSky(sheet, chance, light, horizon);
  // Drawn for a hero too, who takes the tower's place and has the same space kept free.
  const double tower = chance.between(150, 430);
  for (int i = 0; i < WAVES; ++i) {
    // With the horizon at 190, wave 4 has near 0.4 and y 316; the last wave has near 1 and lies at
    // the quay.
    const double near = double(i) / (WAVES - 1), y = horizon + near * (QUAY - horizon);
    // Comes before wave 4 is cut, so that this wave washes over the foot.
    if (i == ROCK && cast.hero.empty()) paintLighthouse(sheet, chance, light, tower, y + 2);
    if (i == ROCK && !cast.hero.empty()) {
      {
        // The inner block ends the frame here, because paintHero is given a place on the whole
        // sheet.
        const auto frame = sheet.at(tower, y + 2);
        paintRock(sheet, chance, light);
      }
      cast.paintHero({tower, y - 82}, 98);
    }
    if (i == 0) paintShore(sheet, chance, light, y);
    // Each wave fills the sea down to 20 below the quay's edge and so covers what lies behind it.
    // The random start shifts the crests, the weight of the haze falls from 0.55 to 0 towards the
    // front, and the tone changes from wave to wave so that the edges show.
    sheet.cut(
        waves(-chance.between(0, 80), y, Sheet::SIDE + 20, QUAY + 20, 30 + 50 * near, 3 + 6 * near),
        mix(mix(light.sea, light.haze, 0.55 * (1 - near)), i % 2 ? light.pale : light.dark, 0.12),
        2);
    paintFoam(sheet, chance, light, y, near);
    for (int place = 0; place < 6; ++place) {
      const double x = Sheet::SIDE * (place + chance.between(0.1, 0.9)) / 6;
      // Up to wave 6 nothing is placed close to the tower or hero; from wave 7 on, boats may pass
      // in front.
      if (i < 7 && std::abs(x - tower) < 95) continue;
      // With a named cast, wave 0 gives it places 0 and 3, boats get 1 and 5, and 2 and 4 go to
      // the rest. Without one, boats and the rest take turns.
      if (cast.isNamed() && (i + place) % 3 == 0) {
        cast.paintAfloat({x, y - 6}, 20 + 18 * near);
      } else if ((i + place) % 2) {
        paintBoat(sheet, chance, light, x, y + 14, 0.45 + 0.6 * near);
      } else {
        paintAfloat(sheet, chance, light, x, y + 12, 0.6 + 0.6 * near);
      }
    }
  }
  paintQuay(sheet, chance, light, QUAY);
}

}  // namespace scenes
