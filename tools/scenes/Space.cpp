/*
 * Fills a sheet with outer space: a dark ground with dust and stars, then one thing on each spot
 * that scatter hands out. The painters of single things know nothing of the page; they draw about
 * (0, 0), and paintSpace sets place, scale and tilt through sheet.at before it calls them. Small
 * spots get a twinkle, larger ones take turns between a fixed list and the cast. The palette must
 * hold at least seven papers, since some are picked by number.
 */
#include <cmath>

#include "tools/scenes/Scatter.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Shapes.h"

namespace scenes {
namespace {

/// Everything is drawn about (0, 0), some 45 points in radius, and scaled by its place.
constexpr double PLANET_REACH = 45;

/// Half of an ellipse as a strip: the part behind a planet or the one before it.
std::string halfRing(double radius, double width, bool behind) {
  // Eight steps of 0.3927 make half a turn, so both halves end at the same two points and meet
  // there. As y grows downwards, the negative angles give the upper half: for radius 43 its middle
  // is at (0, -11.2), that of the front half at (0, 11.2).
  std::vector<Point> points;
  for (int i = 0; i <= 8; ++i) {
    const double angle = i * 0.3927 * (behind ? -1 : 1);
    points.push_back({radius * std::cos(angle), radius * 0.26 * std::sin(angle)});
  }
  return ribbon(points, width);
}

// Shapes here may run over the planet's rim, as the caller has set an edge with sheet.within. The
// same figures serve both sizes of planet, so on the smaller one more is cut away.
void paintSurface(Sheet& sheet, Chance& chance, const Light& light, const std::string& colour) {
  const std::string other = chance.of(light.papers), third = chance.of(light.papers);
  switch (chance.upTo(4)) {
    case 0:  // clouds in bands, and a storm
      // Tops go down from -26 to 28 in steps of 9 and each band is painted over the one before.
      // Odd bands have the planet's own colour; of the even ones, 0 and 4 take the third colour, 2
      // and 6 the other.
      for (int i = 0; i < 7; ++i) {
        sheet.print(waves(-chance.between(34, 60), -26 + i * 9, 40, 40, 34, 3),
                    i % 2 ? colour : mix(i % 4 ? other : third, colour, 0.25));
      }
      sheet.cut(oval(8, 10, 9, 5), third, 0.8);
      sheet.print(oval(8, 10, 5, 2.5), light.pale);
      break;
    case 1:  // craters
      for (int i = 0; i < 11; ++i) {
        const double x = chance.between(-30, 30), y = chance.between(-30, 30),
                     size = chance.between(2.5, 8);
        sheet.print(disc(x, y, size), mix(colour, light.dark, 0.35));
        // Smaller and moved down to the right, this disc leaves a dark edge at the upper left,
        // which makes a hollow of it.
        sheet.print(disc(x + 1, y + 1, size * 0.8), mix(colour, other, 0.35));
      }
      break;
    case 2:  // land and sea
      for (int i = 0; i < 5; ++i) {
        std::vector<Point> coast;
        const double x = chance.between(-28, 28), y = chance.between(-28, 28);
        for (int corner = 0; corner < 7; ++corner) {
          // Seven steps of 0.898 go once around. Only the distance from the middle is left to
          // chance, so the corners stay in order and the coast does not cross itself.
          const double size = chance.between(7, 15), angle = corner * 0.898;
          coast.push_back({x + size * std::cos(angle), y + size * std::sin(angle)});
        }
        sheet.cut(blob(coast), i % 2 ? other : chance.of(light.leaves), 1);
      }
      sheet.print(dome(0, -25, 24, 12), light.pale);
      break;
    case 3:  // a patchwork of fields
      for (int i = 0; i < 14; ++i) {
        sheet.cut(star(chance.between(-32, 32), chance.between(-32, 32), 12, 9, 3 + chance.upTo(2),
                       chance.between(0, 90)),
                  i % 3 ? other : third, 0.7);
      }
      break;
    default:  // a spiral of storms
      // The largest disc comes first, or it would hide the rest. Radii shrink from 37.2 to 6.2
      // while the centres wander from (0, 0) to (-10, 8), which gives the spiral.
      for (int i = 6; i > 0; --i)
        sheet.cut(disc(-2.0 * (6 - i), 1.6 * (6 - i), i * 6.2), i % 2 ? other : colour, 0.8);
  }
}

// The ring goes around the planet by order alone: back half, planet, front half. A ringed planet
// is smaller, 27 instead of 38, so that the ring at 43 stands clear of it.
void paintPlanet(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string colour = chance.of(light.papers), ring = chance.of(light.papers);
  const bool ringed = chance.oneIn(3);
  const double radius = ringed ? 27 : 38;
  if (ringed) sheet.cut(halfRing(43, 8, true), ring, 1);
  sheet.cut(disc(0, 0, radius), colour, 3);
  {
    // The edge holds until the end of this block. It must be gone before the front of the ring is
    // painted, for that reaches beyond the disc.
    const auto edge = sheet.within(disc(0, 0, radius));
    paintSurface(sheet, chance, light, colour);
    // Shade over the lower right. For radius 38 its border bends from (-38, 38) through about (18,
    // 14) to (38, -38); the square corner outside the planet falls away at the edge.
    std::string night = "M" + digits(radius) + " " + digits(-radius) + "V" + digits(radius) + "H" +
                        digits(-radius) + "Q" + digits(radius * 0.95) + " " +
                        digits(radius * 0.75) + " " + digits(radius) + " " + digits(-radius) + "Z";
    sheet.print(night, light.dark, 0.28);
  }
  if (!ringed) return;
  sheet.cut(halfRing(43, 8, false), ring, 2);
  sheet.print(halfRing(43, 2, false), light.pale, 0.7);
}

// From the tip at -44 to the end of the middle flame at 18 + 26 = 44 it fills its reach. Flames
// and fins come before the body, which covers their roots.
void paintRocket(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string body = chance.oneIn(2) ? light.pale : chance.of(light.papers);
  const std::string fin = chance.of(light.papers);
  for (int i = -1; i <= 1; ++i)
    sheet.cut(leaf(i * 5, 18, 26 - 7 * std::abs(i), 7, 180 + i * 12), light.papers[i == 0 ? 1 : 4],
              1);
  sheet.cut("M-9 2L-21 24L-7 19ZM9 2L21 24L7 19Z", fin, 2);
  sheet.cut("M0 -44Q17 -22 11 21H-11Q-17 -22 0 -44Z", body, 3);
  sheet.print("M0 -44Q8 -34 11 -22H-11Q-8 -34 0 -44Z", fin);
  sheet.print(box(-12.4, 4, 24.8, 4) + box(-12, 11, 24, 4), fin);
  sheet.cut(disc(0, -9, 7.5), light.dark, 0.5);
  sheet.print(disc(0, -9, 5.4), mix(light.sky, light.pale, 0.5));
}

void paintSatellite(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string panel = chance.of(light.papers), body = chance.of(light.papers);
  sheet.cut(box(-42, -2, 84, 4), light.pale, 1);
  // Panels reach from -43 to -15 and from 15 to 43. The beam painted before them shows in the gaps
  // beside the body.
  for (const double left : {-43.0, 15.0}) {
    sheet.cut(box(left, -14, 28, 28), panel, 2);
    for (int i = 1; i < 4; ++i) sheet.print(box(left + i * 7 - 0.6, -14, 1.2, 28), light.pale, 0.7);
    sheet.print(box(left, -0.6, 28, 1.2), light.pale, 0.7);
  }
  sheet.cut(box(-10, -13, 20, 28), body, 2.5);
  sheet.cut(dome(0, -13, 13, 11), light.pale, 1.5);
  sheet.cut(box(-0.8, -32, 1.6, 12) + disc(0, -33, 2.6), light.lamp, 0.8);
  sheet.print(disc(0, 4, 5), light.dark);
}

// Painted from the back forwards: the line, the pack, the limbs, then the trunk, which hides where
// arms and legs begin, and the helmet last.
void paintAstronaut(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string suit = light.pale, trim = chance.of(light.papers);
  sheet.print(ribbon({{6, 8}, {30, 16}, {22, 32}, {44, 40}}, 2), light.lamp);
  sheet.cut(box(-17, -9, 34, 28), trim, 2);
  sheet.cut(
      ribbon({{-10, 0}, {-25, 4}, {-32, -9}}, 10) + ribbon({{10, 0}, {25, -5}, {31, -20}}, 10),
      suit, 2);
  sheet.cut(ribbon({{-6, 18}, {-10, 30}, {-16, 41}}, 11) + ribbon({{6, 18}, {9, 31}, {5, 43}}, 11),
            suit, 2);
  sheet.cut(box(-13, -8, 26, 29), suit, 1.5);
  sheet.print(box(-7, 3, 14, 8), trim);
  sheet.print(disc(-3, 7, 1.8) + disc(3, 7, 1.8), light.lamp);
  sheet.cut(disc(0, -21, 17), suit, 2);
  sheet.print(oval(1, -20, 12, 10), light.dark);
  sheet.print(oval(-3, -23, 5, 3), light.pale, 0.55);
}

void paintSaucer(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string hull = chance.of(light.papers);
  sheet.print(polygon({{-14, 6}, {14, 6}, {30, 44}, {-30, 44}}), light.lamp, 0.35);
  sheet.cut(dome(0, -4, 19, 24), mix(light.sky, light.pale, 0.6), 1.5);
  sheet.cut(disc(0, -12, 7), chance.of(light.leaves), 1);
  sheet.print(disc(-2.6, -13, 1.6) + disc(2.6, -13, 1.6), light.dark);
  sheet.cut(oval(0, 2, 42, 12), hull, 3);
  // The lights rise by 0.8 a step towards both ends, to follow the curve of the hull. The
  // remainder of a negative odd number is -1, which counts as true, so the colours alternate on
  // the left as well.
  for (int i = -3; i <= 3; ++i)
    sheet.print(disc(i * 10.5, 3 + std::abs(i) * -0.8, 2.8), i % 2 ? light.lamp : light.pale);
}

void paintComet(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string tail = chance.of(light.papers);
  // Five streaks fan out from one point, 40, 49, 58, 49 and 40 long; the star painted afterwards
  // covers where they meet.
  for (int i = -2; i <= 2; ++i) {
    sheet.cut(leaf(14, 0, 58 - 9 * std::abs(i), 6, -90 + i * 9),
              i % 2 ? tail : mix(tail, light.pale, 0.45), 1);
  }
  sheet.cut(star(18, 0, 19, 11, 7, chance.between(0, 50)), light.lamp, 2);
  sheet.print(disc(18, 0, 6), light.pale);
}

/// Small ones need no more than an outline.
void paintTwinkle(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string colour = chance.oneIn(3) ? light.lamp : chance.of(light.papers);
  switch (chance.upTo(3)) {
    case 0:
      // With five points, a turn of 72 brings the star back onto itself, so this range holds each
      // position it can have.
      sheet.cut(star(0, 0, 40, 17, 5, chance.between(0, 72)), colour, 5);
      break;
    case 1:
      sheet.cut(star(0, 0, 42, 11, 4, chance.between(-15, 15)), colour, 5);
      break;
    case 2: {  // a stone
      sheet.cut(star(0, 0, 36, 29, 5, chance.between(0, 72)), mix(colour, light.dark, 0.4), 5);
      sheet.print(disc(-8, -6, 8) + disc(11, 9, 5), light.dark, 0.35);
      break;
    }
    default:  // a moon
      sheet.cut(disc(0, 0, 34), colour, 5);
      sheet.print(disc(-9, -8, 9) + disc(11, 6, 6), light.dark, 0.3);
  }
}

void paintDepths(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string deep = light.night ? light.dark : mix(light.dark, light.sea, 0.25);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), deep);
  const std::vector<std::string> dusts = {light.sea, light.sky, light.papers[2], light.papers[5],
                                          light.papers[6]};
  // The ribbons begin left of the sheet and end at 630, and their heights step from -70 to 602, so
  // that dust lies over the whole ground.
  for (int i = 0; i < 9; ++i) {  // clouds of dust, each of its own colour
    const double y = i * 84 - 70;
    sheet.cut(ribbon({{-40, y + chance.between(-20, 60)},
                      {150, y + chance.between(-70, 30)},
                      {330, y + chance.between(-30, 70)},
                      {630, y + chance.between(-90, 20)}},
                     chance.between(34, 70)),
              mix(deep, chance.of(dusts), chance.between(0.2, 0.5)), 3);
  }
  for (int i = 0; i < 230; ++i) {
    sheet.print(disc(chance.between(0, Sheet::SIDE), chance.between(0, Sheet::SIDE),
                     chance.between(0.6, 2.2)),
                i % 5 ? light.pale : light.lamp, 0.85);
  }
}

}  // namespace

/// Traffic between the planets.
void paintSpace(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  constexpr double LARGEST = 64, SMALLEST = 7, OUTLINE = 15;
  // An initializer_list of function pointers: all painters in it need the same parameters, and
  // std::data is there because the list has no index operator. Planets stand at every second
  // place. Keep the length from being a multiple of 3: the cast takes each third turn, and would
  // then hide the same things for good.
  static constexpr auto THINGS = {paintRocket,    paintPlanet, paintSatellite, paintPlanet,
                                  paintAstronaut, paintPlanet, paintSaucer,    paintPlanet,
                                  paintComet,     paintPlanet};
  paintDepths(sheet, chance, light);
  int next = chance.upTo(int(THINGS.size()) - 1);
  for (const Spot& spot : scatter(chance, LARGEST, SMALLEST)) {
    const auto frame =
        sheet.at(spot.x, spot.y, spot.radius / PLANET_REACH, chance.between(-30, 30));
    if (spot.radius < OUTLINE) {
      paintTwinkle(sheet, chance, light);
    } else if (cast.isNamed() && next % 3 == 0) {
      // The turn must move on here too, or next would stay a multiple of 3 and the cast would take
      // all the larger spots that follow.
      ++next;
      cast.paintOther({0, 0}, PLANET_REACH);
    } else {
      std::data(THINGS)[next++ % THINGS.size()](sheet, chance, light);
    }
  }
}

}  // namespace scenes
