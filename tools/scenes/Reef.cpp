/*
 * Paints a reef from the water at the back to the sand in front. paintReef lays bands of water,
 * light and bubbles, then distant shoals, then a loose grid of fish, jellies and cast figures, and
 * over them the hero or a turtle. Three ledges with weed and coral follow, and the floor closes
 * the picture. Most helpers draw round their own origin or root point and take their colours from
 * the light, so the order of the calls is what gives the picture its depth.
 */
#include <cmath>
#include <cstdlib>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

// Kind, colours, scale and direction come from the caller, so a shoal matches; just the tilt is
// drawn for each fish. Every kind looks towards positive x, and a widen of -1 mirrors it.
void paintFish(Sheet& sheet, Chance& chance, const Light& light, double x, double y, double scale,
               int kind, const std::string& body, const std::string& mark, double widen) {
  const auto frame = sheet.at(x, y, scale, chance.between(-12, 12), widen);
  switch (kind) {
    case 0:  // striped and high
      // Tail fins are cut before the body, which covers their roots; marks and side fins come
      // after it.
      sheet.cut("M-16 0L-30 -13Q-26 0 -30 13Z", mark, 1.5);
      sheet.cut("M-20 0Q-4 -26 12 -18Q26 -8 28 0Q26 8 12 18Q-4 26 -20 0Z", body, 2);
      sheet.print(
          "M0 -19L6 -20Q10 0 6 20L0 19Q4 0 0 -19ZM14 -17L18 -14Q21 0 18 14L14 17Q17 0 14 -17Z",
          mark);
      sheet.cut(leaf(-6, 3, 16, 4, -70), mark, 1);
      break;
    case 1:  // long and quick
      sheet.cut("M-30 0L-44 -10L-38 0L-44 10Z", mark, 1.5);
      sheet.cut("M-34 0Q-6 -15 24 -7Q36 -3 38 0Q34 4 24 7Q-6 13 -34 0Z", body, 2);
      sheet.print("M-30 0Q0 -6 30 -2Q0 3 -30 0Z", mark);
      sheet.cut(polygon({{-4, -11}, {12, -9}, {2, -18}}), mark, 1);
      break;
    case 2:  // round
      // Nine spines 40 degrees apart go once round the body, which then hides their inner ends.
      for (int i = 0; i < 9; ++i) sheet.cut(leaf(0, 0, 27, 3, 40 * i), mark, 1);
      sheet.cut(disc(0, 0, 19) + polygon({{-17, 0}, {-31, 9}, {-31, -9}}), body, 2);
      for (int i = 0; i < 5; ++i) sheet.print(disc(-9 + 5 * (i % 3), -8 + 9 * (i / 2), 2.6), mark);
      break;
    default:  // with long fins
      sheet.cut("M-4 -12Q-16 -40 -30 -42Q-14 -20 -14 -6ZM-4 12Q-16 40 -30 42Q-14 20 -14 6Z", mark,
                1.5);
      sheet.cut("M-18 0L-34 -12V12ZM-20 0Q0 -24 26 0Q0 24 -20 0Z", body, 2);
      sheet.print("M-4 -11L2 -12V12L-4 11ZM8 -9L12 -7V7L8 9Z", mark);
  }
  // The eye is shared by all kinds, so each body must have its head around (19, -3).
  sheet.print(disc(19, -3, 3.6), light.pale);
  sheet.print(disc(20, -3, 1.9), light.dark);
}

// Expects colours written as a sign and six hexadecimal digits, and adds up how far the three
// pairs are apart. #204060 and #305070 differ by 48 and look alike; #204060 and #345474 differ by
// 60 and do not.
bool looksLike(const std::string& one, const std::string& other) {
  constexpr int LEAST_DIFFERENCE = 60;  // of red, green and blue together
  int difference = 0;
  for (const int at : {1, 3, 5}) {
    difference += std::abs(std::stoi(one.substr(at, 2), nullptr, 16) -
                           std::stoi(other.substr(at, 2), nullptr, 16));
  }
  return difference < LEAST_DIFFERENCE;
}

void paintShoal(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const int kind = chance.upTo(3);
  const std::string body = chance.of(light.papers);
  std::string mark = chance.oneIn(2) ? light.pale : chance.of(light.papers);
  // Body and mark may be drawn from the same papers, even as the same one, which would leave the
  // stripes invisible.
  if (looksLike(body, mark)) mark = mix(body, light.dark, 0.35);  // so that it can be seen
  const double widen = chance.oneIn(2) ? 1 : -1, scale = chance.between(0.6, 1.35);
  // Large fish swim alone, and smaller ones come in groups.
  const int count = scale > 0.95 ? 1 : 3 + chance.upTo(2);
  for (int i = 0; i < count; ++i) {
    // Three columns and a stagger of 18 keep the fish apart. At scale 0.75 the columns are 50.4
    // apart, so the fifth fish is at x + 20.4 and y + 48.
    paintFish(sheet, chance, light, x + (i % 3) * 42 * scale * 1.6 - 30,
              y + (i / 2) * 24 + (i % 2) * 18, scale, kind, body, mark, widen);
  }
}

void paintWeed(Sheet& sheet, Chance& chance, const Light& light, double x, double base) {
  const std::string leaves = chance.of(light.leaves);
  const double height = chance.between(60, 150);
  std::vector<Point> stem;
  // Seven points rise from the root to the tip. As x is part of the phase, weeds in different
  // places sway differently.
  for (int i = 0; i <= 6; ++i)
    stem.push_back({x + 9 * std::sin(i * 1.4 + x), base - height * i / 6});
  sheet.cut(ribbon(stem, 4), leaves, 2);
  // Leaves grow in pairs at the inner points, leaving out the root and the tip.
  for (int i = 1; i < 6; ++i) {
    sheet.cut(leaf(stem[i].x, stem[i].y, 20, 5, 55) + leaf(stem[i].x, stem[i].y, 20, 5, -55),
              leaves, 1.5);
  }
}

void paintBranches(Sheet& sheet, Chance& chance, const std::string& colour, Point from,
                   double length, double turn, double width) {
  // Turns are in degrees, with 0 pointing up, hence the minus for y; 0.01745 makes them radians.
  const double angle = turn * 0.01745;
  const Point to{from.x + length * std::sin(angle), from.y - length * std::cos(angle)};
  // The disc at the end rounds the joint, so that the two branches starting there leave no notch.
  sheet.cut(ribbon({from, {(from.x + to.x) / 2 + 2, (from.y + to.y) / 2}, to}, width) +
                disc(to.x, to.y, width * 0.62),
            colour, 1.2);
  // The test comes after the cut, so the last twigs are drawn too. A length of 30 goes on to 21.6,
  // 15.6 and 11.2 and stops there, which makes 15 pieces; each level doubles the number of twigs.
  if (length < 13) return;
  paintBranches(sheet, chance, colour, to, length * 0.72, turn - chance.between(18, 40),
                width * 0.78);
  paintBranches(sheet, chance, colour, to, length * 0.72, turn + chance.between(18, 40),
                width * 0.78);
}

// One of five corals grows upwards from base. Every kind mixes its shades from a single paper, so
// that its parts read as one animal.
void paintCoral(Sheet& sheet, Chance& chance, const Light& light, double x, double base) {
  const std::string colour = chance.of(light.papers);
  switch (chance.upTo(4)) {
    case 0:
      paintBranches(sheet, chance, colour, {x, base}, chance.between(24, 34),
                    chance.between(-12, 12), 8);
      break;
    case 1: {  // a brain
      const double radius = chance.between(22, 38);
      sheet.cut(dome(x, base, radius, radius * 0.9), colour, 3);
      // The grooves run the full width at every height, and the upper ones may lie above a small
      // dome, so they are cut to its shape.
      const auto edge = sheet.within(dome(x, base, radius, radius * 0.9));
      for (int i = 1; i < 5; ++i) {
        sheet.print(ribbon({{x - radius, base - i * 9},
                            {x - radius / 2, base - i * 9 - 6},
                            {x, base - i * 9 + 2},
                            {x + radius / 2, base - i * 9 - 6},
                            {x + radius, base - i * 9}},
                           2.4),
                    mix(colour, light.dark, 0.35));
      }
      break;
    }
    case 2:  // tubes
      for (int i = 0; i < 5; ++i) {
        // Tubes are 13 wide but 12 apart, so each overlaps the one before it by 1.
        const double height = chance.between(26, 70), left = x - 30 + i * 12;
        sheet.cut(arch(left, base - height, 13, height),
                  i % 2 ? colour : mix(colour, light.pale, 0.22), 2);
        // The dark oval just under the top makes the tube look hollow.
        sheet.cut(oval(left + 6.5, base - height + 4, 6, 3.4), mix(colour, light.dark, 0.55), 0);
      }
      break;
    case 3:  // a fan
      // Nine blades spread from -68 to 68 degrees. For odd negative i the remainder is -1, which
      // still counts as true, so the shades alternate on both sides.
      for (int i = -4; i <= 4; ++i)
        sheet.cut(leaf(x, base, chance.between(52, 68), 7, i * 17),
                  i % 2 ? colour : mix(colour, light.pale, 0.3), 1.2);
      break;
    default:  // an anemone
      // Eleven arms stand 4 apart at the root and about 8 apart at the tip, so they spread
      // outwards. Each tip is drawn once and used for both arm and knob.
      for (int i = -5; i <= 5; ++i) {
        const double tip = x + i * 8 + chance.between(-4, 4), top = base - chance.between(30, 46);
        sheet.cut(ribbon({{x + i * 4, base}, {x + i * 5, base - 18}, {tip, top}}, 5) +
                      disc(tip, top, 3.6),
                  i % 2 ? colour : mix(colour, light.pale, 0.35), 1);
      }
  }
}

void paintJelly(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const std::string colour = chance.of(light.papers);
  const auto frame = sheet.at(x, y, chance.between(0.7, 1.1), chance.between(-15, 15));
  // The arms are cut first, so that the bell hides their upper ends. As i % 2 is -1, 0 or 1 here,
  // they end at 38, 46 or 54.
  for (int i = -3; i <= 3; ++i) {
    sheet.cut(
        ribbon({{i * 6.0, 0}, {i * 6.0 + 5, 15}, {i * 6.0 - 4, 30}, {i * 7.0, 46.0 + (i % 2) * 8}},
               2.4),
        mix(colour, light.pale, 0.5), 0.8);
  }
  sheet.cut(dome(0, 4, 26, 28), colour, 2);
  sheet.print(dome(0, 1, 17, 18), light.pale, 0.35);
  for (int i = -2; i <= 2; ++i) sheet.print(disc(i * 9, 0, 2.4), light.pale);
}

void paintTurtle(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const auto frame = sheet.at(x, y, 1.15, chance.between(-25, 25), chance.oneIn(2) ? -1 : 1);
  const std::string skin = chance.of(light.leaves);
  // Flippers and head go on before the shell, which covers where they join.
  sheet.cut(leaf(14, -10, 46, 9, 25) + leaf(12, 10, 42, 9, 160) + leaf(-26, -9, 24, 7, -60) +
                leaf(-26, 9, 24, 7, -120),
            skin, 2);
  sheet.cut(oval(42, 0, 13, 9), skin, 2);
  sheet.print(disc(47, -3, 1.8), light.dark);
  // Papers 1 and 6 are taken by index, so the light needs at least seven of them.
  sheet.cut(oval(0, 0, 34, 25), light.papers[1], 3);
  // Steps of 1.05 radians, about 60 degrees, set six plates round the middle one, on an oval that
  // follows the shell.
  for (int i = 0; i < 6; ++i)
    sheet.cut(star(20 * std::cos(i * 1.05), 14 * std::sin(i * 1.05), 8, 7, 3, i * 30),
              light.papers[6], 0.6);
  sheet.cut(star(0, 0, 9, 8, 3), light.papers[6], 0.6);
}

/// What passes further off, in shoals of one colour.
void paintDistance(Sheet& sheet, Chance& chance, const Light& light) {
  for (int shoal = 0; shoal < 26; ++shoal) {
    const double x = chance.between(0, Sheet::SIDE), y = chance.between(20, 440),
                 length = chance.between(11, 24), widen = chance.oneIn(2) ? 1 : -1;
    // Mixing in the sea colour makes these shoals look further away than the fish painted later.
    const std::string colour = mix(chance.of(light.papers), light.sea, chance.between(0.35, 0.6));
    const auto frame = sheet.at(x, y, 1, chance.between(-20, 20), widen);
    std::string fish;
    for (int i = 0; i < 7; ++i) {
      // Seven fish fall into rows of three, three and one, each row 7 further along. With length
      // 20, fish 4 has left 1 and top 0, close to the middle of the shoal.
      const double left = i % 3 * length * 1.7 - length * 2 + i / 3 * 7,
                   top = i / 3 * length - length;
      fish += leaf(left, top, length, length * 0.34, 90) +
              polygon({{left - 5, top - 4}, {left + 2, top}, {left - 5, top + 4}});
    }
    sheet.print(fish, colour);
  }
}

// The sand goes down first; then 46 starfish and stones are strewn on it, later ones over earlier
// ones.
void paintFloor(Sheet& sheet, Chance& chance, const Light& light, double top) {
  sheet.cut(waves(-30, top, Sheet::SIDE + 20, Sheet::SIDE + 10, 190, 12), light.path, 3);
  for (int i = 0; i < 46; ++i) {
    const double x = chance.between(0, Sheet::SIDE), y = chance.between(top + 16, Sheet::SIDE);
    if (chance.oneIn(4)) {
      sheet.cut(star(x, y, 10, 4.5, 5, chance.between(0, 72)), chance.of(light.papers), 1.2);
    } else {
      sheet.cut(dome(x, y, chance.between(4, 9), chance.between(4, 8)),
                mix(chance.of(light.papers), light.path, 0.4), 1);
    }
  }
}

}  // namespace

/// Life on a coral reef.
void paintReef(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr int DEPTHS = 12;
  // Each band reaches from its upper edge to the bottom, and the next covers its lower part. The
  // colour goes from sky to sea over the first six steps, while the dark share grows to almost
  // half at the last.
  for (int i = 0; i < DEPTHS; ++i) {
    sheet.print(waves(-chance.between(0, 90), i * 46.0 - 12, Sheet::SIDE + 20, Sheet::SIDE + 10,
                      chance.between(120, 260), 9),
                mix(mix(light.sky, light.sea, std::min(1.0, i / 6.0)), light.dark, 0.045 * i));
  }
  for (int i = 0; i < 7; ++i) {  // light falls through the waves
    const double x = i * 95 - 40 + chance.between(0, 50), width = chance.between(14, 40);
    // A beam leans 150 to the right on its way down and ends three times as wide as it began.
    sheet.print(polygon({{x, -5}, {x + width, -5}, {x + 3 * width + 150, 590}, {x + 150, 590}}),
                light.pale, 0.09);
  }
  for (int i = 0; i < 130; ++i) {
    const double size = chance.between(1.2, 5);
    sheet.print(disc(chance.between(0, Sheet::SIDE), chance.between(0, 460), size), light.pale,
                0.35);
  }
  paintDistance(sheet, chance, light);
  for (int row = 0; row < 5; ++row) {
    for (int column = 0; column < 6; ++column) {
      const double x = Sheet::SIDE * (column + 0.5) / 6 + chance.between(-22, 22),
                   y = 44 + row * 82 + chance.between(-20, 20);
      // With a named cast two cells in each row show a figure, ten in all, shifted from row to row
      // so that they form slanting lines.
      if (cast.isNamed() && (row + column) % 3 == 0) {
        cast.paintAfloat({x, y}, 34);
      } else if (chance.oneIn(8)) {
        paintJelly(sheet, chance, light, x, y);
      } else {
        paintShoal(sheet, chance, light, x, y);
      }
    }
  }
  // The turtle takes the place of a missing hero. Either is painted after the grid, so no fish
  // covers it.
  if (cast.hero.empty()) {
    paintTurtle(sheet, chance, light, chance.between(120, 460), chance.between(110, 300));
  } else {
    cast.paintHero({chance.between(160, 416), chance.between(170, 290)}, 96);
  }
  // Ledges go from back to front at 470, 510 and 550. Each gets its growth before the next is cut,
  // so nearer ground hides the feet of what stands behind. The share of dark water falls from 0.75
  // to 0.45, which makes near ledges lighter.
  for (int layer = 0; layer < 3; ++layer) {
    const double base = 470 + layer * 40;
    sheet.cut(waves(-chance.between(0, 120), base, Sheet::SIDE + 20, Sheet::SIDE + 10,
                    chance.between(130, 220), 15),
              mix(light.path, mix(light.sea, light.dark, 0.35), 0.75 - 0.15 * layer), 3);
    for (double x = chance.between(0, 30); x < Sheet::SIDE; x += chance.between(38, 66)) {
      if (chance.oneIn(3)) {
        // Roots lie 12 below the ledge's base line, so that plants do not float where the edge
        // dips.
        paintWeed(sheet, chance, light, x, base + 12);
      } else {
        paintCoral(sheet, chance, light, x, base + 12);
      }
    }
  }
  paintFloor(sheet, chance, light, 552);
}

}  // namespace scenes
