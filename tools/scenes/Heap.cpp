/*
 * Spreads a collection over a checked blanket round one large hero. paintHeap scatters spots,
 * drops those too close to the hero, fills small ones with trifles drawn here and larger ones with
 * things from the cast, and paints the hero last, on top.
 */
#include <cmath>

#include "tools/scenes/Cast.h"
#include "tools/scenes/Scatter.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

/// Woven of bands that cross.
void paintBlanket(Sheet& sheet, Chance& chance, const Light& light) {
  const auto frame = sheet.at(Sheet::SIDE / 2, Sheet::SIDE / 2, 1, chance.between(-32, 32));
  // Half the blanket's side. It must exceed the 407 from the middle of a sheet of 576 to its
  // corner, so that no turn leaves a corner bare.
  constexpr double REACH = 430;
  const std::string wool =
      mix(chance.of(light.papers), chance.oneIn(2) ? light.pale : light.dark, 0.5);
  sheet.print(box(-REACH, -REACH, 2 * REACH, 2 * REACH), wool);
  for (const bool across : {true, false}) {
    for (double at = -REACH; at < REACH; at += chance.between(26, 58)) {
      // At most 25, while the next band starts at least 26 on, so bands of one direction never
      // overlap; only crossing ones do.
      const double width = chance.between(7, 25);
      sheet.print(across ? box(-REACH, at, 2 * REACH, width) : box(at, -REACH, width, 2 * REACH),
                  chance.of(light.papers), 0.3);
      sheet.print(across ? box(-REACH, at + width + 4, 2 * REACH, 2)
                         : box(at + width + 4, -REACH, 2, 2 * REACH),
                  light.pale, 0.7);
    }
  }
}

void paintTrifle(Sheet& sheet, Chance& chance, const Light& light, const Spot& spot) {
  // Trifles are drawn about 10 in radius, so a spot of radius 15 scales them by 1.5.
  const auto frame = sheet.at(spot.x, spot.y, spot.radius / 10, chance.between(0, 90));
  const std::string colour = chance.of(light.papers), other = chance.of(light.papers);
  switch (chance.upTo(5)) {
    case 0:  // a button
      sheet.cut(disc(0, 0, 9), colour, 2);
      sheet.print(disc(0, 0, 6.5), mix(colour, light.pale, 0.35));
      sheet.print(disc(-2, -2, 1.2) + disc(2, -2, 1.2) + disc(-2, 2, 1.2) + disc(2, 2, 1.2),
                  light.dark);
      break;
    case 1:  // a sweet
      sheet.cut(polygon({{-10, -5}, {-4, 0}, {-10, 5}}) + polygon({{10, -5}, {10, 5}, {4, 0}}),
                other, 1.2);
      sheet.cut(disc(0, 0, 6), colour, 1.5);
      sheet.print(box(-1.2, -5.6, 2.4, 11.2), light.pale);
      break;
    case 2:
      sheet.cut(star(0, 0, 10, 4.6, 5), colour, 1.5);
      break;
    case 3:  // a shell
      sheet.cut(dome(0, 4, 9, 12) + box(-3, 3, 6, 4), colour, 1.5);
      for (int i = -2; i <= 2; ++i) sheet.print(leaf(0, 5, 12, 0.9, i * 17), light.pale);
      break;
    case 4:
      sheet.cut(leaf(0, 10, 20, 9, 0), chance.of(light.leaves), 1.5);
      sheet.print(leaf(0, 9, 17, 1, 0), light.pale);
      break;
    default:  // a marble
      sheet.cut(disc(0, 0, 8.5), colour, 2);
      sheet.print(leaf(-5, 5, 14, 5, 45), other);
      sheet.print(disc(-3, -3.5, 2), light.pale, 0.8);
  }
}

}  // namespace

/// All that somebody collected, spread out on a blanket.
void paintHeap(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("woodhorse",
              {"drum", "racecar", "biplane", "teapot", "guitar", "mittens", "baseball"});
  constexpr double HERO = 92, LARGEST = 52, THING = 17;
  paintBlanket(sheet, chance, light);
  const Point middle{chance.between(210, 366), chance.between(210, 366)};
  for (const Spot& spot : scatter(chance, LARGEST, 7, 26)) {
    const double gap = std::hypot(spot.x - middle.x, spot.y - middle.y) - HERO;
    // A spot may reach under the hero by a tenth of its radius. With radius 40 it needs a gap of
    // 36: at a distance of 130 the gap is 38 and it stays, at 125 it is 33 and it goes.
    if (gap < spot.radius * 0.9) continue;
    if (spot.radius < THING) {
      paintTrifle(sheet, chance, light, spot);
      continue;
    }
    const auto frame = sheet.at(spot.x, spot.y, 1, chance.between(-38, 38));
    // Undoes the shift but not the turn, so that the thing turns about its own middle while
    // paintOther still gets sheet coordinates. Both frames must live until that call is done.
    const auto back = sheet.at(-spot.x, -spot.y);
    cast.paintOther({spot.x, spot.y}, spot.radius * 1.1);
  }
  cast.paintHero(middle, HERO);
}

}  // namespace scenes
