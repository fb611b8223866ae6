/*
 * Paints balloons in the sky and four lines of hills with crops, farms, sheep and trees below
 * them. The work goes from back to front: sky, balloons, then the hills from the farthest to the
 * nearest, because later shapes cover earlier ones. Every helper draws its variety from the same
 * Chance, so one draw more or less changes what follows it.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

// The outline in a balloon's own units, from -52 at the top to 40 at the neck. It serves twice, to
// cut the silk and to bound the pattern on it.
const std::string ENVELOPE =
    "M0 -52C34 -52 44 -22 34 4C28 20 16 30 12 40H-12C-16 30 -28 20 -34 4C-44 -22 -34 -52 0 -52Z";

void paintPattern(Sheet& sheet, Chance& chance, const Light& light, const std::string& silk) {
  const auto choose = [&] {
    const std::string& colour = chance.of(light.papers);
    return colour == silk ? mix(silk, light.dark, 0.35) : colour;  // so that it can be seen
  };
  // These are drawn apart and may turn out the same colour; choose only keeps them from matching
  // the silk.
  const std::string first = choose(), second = choose();
  // Bands such as the star's boxes, 100 units wide, reach past the outline, so this has to be held
  // until the last print below.
  const auto edge = sheet.within(ENVELOPE);
  switch (chance.upTo(4)) {
    case 0:  // gores
      sheet.print("M0 -54C26 -40 26 10 7 42H-7C-26 10 -26 -40 0 -54Z", first);
      sheet.print("M0 -54C10 -40 10 10 3 42H-3C-10 10 -10 -40 0 -54Z", second);
      break;
    case 1:  // waves
      for (int i = 0; i < 4; ++i)
        sheet.print(waves(-50, -34 + i * 20, 50, -24 + i * 20, 16, 6), i % 2 ? first : second);
      break;
    case 2:  // chequers
      for (int row = 0; row < 7; ++row) {
        for (int column = 0; column < 6; ++column) {
          // Only squares with an odd sum are printed, the silk being the other colour. Rows 0, 3
          // and 6 take the second colour and the rest the first.
          if ((row + column) % 2)
            sheet.print(box(-42 + column * 14, -54 + row * 14, 14, 14), row % 3 ? first : second);
        }
      }
      break;
    case 3:  // a star
      sheet.print(box(-50, -16, 100, 14) + box(-50, 14, 100, 10), second);
      sheet.cut(star(0, -12, 22, 9, 5), first, 1);
      break;
    default:  // spots
      for (int row = 0; row < 6; ++row) {
        for (int column = 0; column < 5; ++column) {
          // Odd rows move by 9, half of the 18 between spots, so that the spots are staggered.
          sheet.print(disc(-38 + column * 18 + (row % 2) * 9, -46 + row * 16, 5),
                      row % 2 ? first : second);
        }
      }
  }
  // A faint shade on the right side, printed last so that it lies over whichever pattern was
  // chosen.
  sheet.print("M4 -54C44 -50 44 10 12 42H40V-54Z", light.dark, 0.12);
}

void paintBalloon(Sheet& sheet, Chance& chance, const Light& light, double x, double y,
                  double scale) {
  const auto frame = sheet.at(x, y, scale, chance.between(-5, 5));
  sheet.print(ribbon({{-10, 38}, {-7, 58}}, 1) + ribbon({{10, 38}, {7, 58}}, 1), light.dark);
  // The glow reaches from 37 to 55 and comes before the silk, which then covers its upper end.
  if (light.night) sheet.print(disc(0, 46, 9), light.lamp, 0.5);
  const std::string silk = chance.of(light.papers);
  sheet.cut(ENVELOPE, silk, 4);
  paintPattern(sheet, chance, light, silk);
  sheet.cut(box(-12, 38, 24, 3.5), light.pale, 0.8);
  // The two heads are cut before the basket, whose rim at 57 lies over the lowest part.
  sheet.cut(disc(-3.5, 55, 2.8) + disc(3.5, 54, 2.8), light.papers[4], 0.8);
  sheet.cut(polygon({{-9, 57}, {9, 57}, {7, 70}, {-7, 70}}), mix(light.path, light.dark, 0.3), 1.5);
  sheet.print(box(-9, 57, 18, 2.5) + box(-8, 62, 16, 1.2) + box(-7.5, 66, 15, 1.2), light.dark,
              0.6);
}

void paintSheep(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const auto frame = sheet.at(x, y, chance.between(0.7, 1), 0, chance.oneIn(2) ? -1 : 1);
  sheet.print(box(-5, 0, 1.6, 5) + box(3, 0, 1.6, 5), light.dark);
  sheet.cut(disc(-4, -2, 4.5) + disc(3, -2, 4.5) + disc(0, -5, 4.5), light.pale, 1.2);
  sheet.cut(oval(8, -4, 3, 2.4), light.dark, 0.6);
}

void paintFarm(Sheet& sheet, Chance& chance, const Light& light, double x, double y) {
  const std::string wall = chance.of(light.papers);
  const auto frame = sheet.at(x, y, chance.between(0.8, 1.2));
  // Wall, door and silo end at 1, so that they stand on one line: -18 + 19, -12 + 13 and -30 + 31.
  sheet.cut(box(0, -18, 30, 19), wall, 2);
  sheet.cut(polygon({{-3, -17}, {6, -31}, {24, -31}, {33, -17}}),
            mix(chance.of(light.papers), light.dark, 0.3), 1.5);
  sheet.cut(box(11, -12, 9, 13), light.pale, 0.8);
  sheet.print(polygon({{11, -12}, {12.5, -12}, {20, 1}, {18.5, 1}}), wall);
  sheet.print(box(3, -13, 5, 5) + box(23, -13, 5, 5), light.night ? light.lamp : light.dark);
  if (chance.oneIn(2)) {
    sheet.cut(arch(35, -30, 11, 31), light.pale, 1.5);
    sheet.print(box(35, -18, 11, 1.4) + box(35, -9, 11, 1.4), light.dark, 0.4);
  }
}

/// What grows between two lines of hills.
void paintStrip(Sheet& sheet, Chance& chance, const Light& light, double top, double bottom,
                double near) {
  // Grows from 0.7 at the farthest hill to 1.2 at the nearest. Only the trees use it; farms and
  // sheep draw a size of their own.
  const double scale = 0.7 + 0.5 * near;
  for (double x = chance.between(-10, 14); x < Sheet::SIDE; x += chance.between(26, 44)) {
    // The max keeps the upper limit above the lower one in a narrow strip: when bottom is top +
    // 10, bottom - 4 would be top + 6, below top + 14, so top + 16 is taken.
    const double y = chance.between(top + 14, std::max(top + 16, bottom - 4));
    if (chance.oneIn(5)) {
      paintFarm(sheet, chance, light, x, y);
    } else if (chance.oneIn(3)) {
      for (int i = 0; i < 3; ++i)
        paintSheep(sheet, chance, light, x + i * 13, y + chance.between(-6, 6));
    } else {
      const double height = chance.between(20, 34) * scale;
      // The trunk reaches up to half the height, and a round crown comes down to 0.39 of it (0.75
      // - 0.36), so the two overlap and no gap shows.
      sheet.cut(box(x - 1.3, y - height * 0.5, 2.6, height * 0.5), light.dark, 0.8);
      sheet.cut(chance.oneIn(2) ? leaf(x, y - height * 0.25, height, height * 0.5, 0)
                                : disc(x, y - height * 0.75, height * 0.36),
                chance.of(light.leaves), 1.5);
    }
  }
}

void paintFields(Sheet& sheet, Chance& chance, const Light& light, double y, double haze) {
  const std::string hill = waves(-chance.between(0, 200), y, Sheet::SIDE + 30, Sheet::SIDE + 10,
                                 chance.between(260, 420), chance.between(14, 30));
  sheet.cut(hill, mix(chance.of(light.leaves), light.haze, haze), 3);
  const auto edge = sheet.within(hill);
  double x = -chance.between(0, 60);
  for (bool left = chance.oneIn(2); x < Sheet::SIDE + 60; left = !left) {
    // Neighbours lean in opposite ways. At the foot, 150 below the top edge, a strip leaning by 34
    // is overlapped by the next one by 60, while after a strip leaning by -26 a gap of 60 opens,
    // in which the hill shows.
    const double width = chance.between(46, 110), lean = left ? 34 : -26;
    // The haze is mixed in last and by the same share as for the hill, so that crops and hill fade
    // together with distance.
    const std::string crop =
        mix(mix(chance.of(light.papers), chance.of(light.leaves), 0.55), light.haze, haze);
    sheet.print(
        polygon(
            {{x, y - 40}, {x + width, y - 40}, {x + width + lean, y + 110}, {x + lean, y + 110}}),
        crop);
    if (chance.oneIn(2)) {
      // A width of 46 gets rows at 5, 14, 23, 32 and 41. They have the lean of their strip and so
      // run along its sides.
      for (double row = 5; row < width; row += 9) {
        sheet.print(ribbon({{x + row, y - 40}, {x + row + lean, y + 110}}, 1.8),
                    mix(crop, light.dark, 0.28));
      }
    }
    x += width;
  }
}

}  // namespace

/// A fair of balloons over farmland.
void paintBalloons(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  const double horizon = cast.horizon > 0 ? cast.horizon : 345;
  constexpr int HILLS = 4;
  // With the 18 added to y below, the last strip ends at SIDE + 11, just past the lower edge,
  // whatever the horizon is.
  const double step = (Sheet::SIDE - horizon - 7) / HILLS;
  paintSky(sheet, chance, light, horizon);
  std::vector<Point> places;
  // Places are tried at random and kept if they are free, so the number of balloons isn't fixed,
  // but the number of tries is.
  for (int tries = 0; tries < 700; ++tries) {
    const Point next{chance.between(10, 566), chance.between(20, horizon - 15)};
    const bool free = std::all_of(places.begin(), places.end(), [&](Point other) {
      // Width counts 1.25 times: side by side, balloons need more than 73.6 between them (92 /
      // 1.25), one above the other more than 92.
      return std::hypot((next.x - other.x) * 1.25, next.y - other.y) > 92;
    });
    if (free) places.push_back(next);
  }
  // The lowest come first, so the basket of a higher balloon lies over the silk of a lower one.
  std::sort(places.begin(), places.end(), [](Point a, Point b) { return a.y > b.y; });
  for (const Point& place : places)
    paintBalloon(sheet, chance, light, place.x, place.y, chance.between(0.55, 1.1));
  for (int i = 0; i < HILLS; ++i) {
    // near runs over 0, 1/3, 2/3 and 1, which takes the haze from 0.4 down to 0.
    const double near = double(i) / (HILLS - 1), y = horizon + 18 + i * step;
    paintFields(sheet, chance, light, y, 0.4 * (1 - near));
    paintStrip(sheet, chance, light, y, y + step, near);
    // The first x is drawn even if the cast isn't named, and then the loop ends at once.
    for (double x = chance.between(10, 90); cast.isNamed() && x < Sheet::SIDE;
         x += chance.between(90, 150))
      cast.paintAshore({x, y + step * 0.5}, 20 + 12 * near, 0.3 * (1 - near));
    // The hero comes after the second hill, so the two nearer ones are painted later and can stand
    // in front.
    if (i == 1 && !cast.hero.empty()) cast.paintHero({chance.between(130, 446), y - 8}, 84);
  }
}

}  // namespace scenes
