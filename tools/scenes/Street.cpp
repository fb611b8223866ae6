/*
 * Builds a street from the far side to the near one: sky, a row of shops, a pavement with lamps,
 * two or three lanes, and a pavement in front. Each step covers the lower edge of the one before,
 * so the order matters. One lane carries the hero among other vehicles, and the nearest may be a
 * canal instead. Shops and lamps are drawn in a frame of their own, standing on y = 0, while lanes
 * and pavements use the coordinates of the sheet.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

/// A shop shows on its sign what it sells. Stands on (0, 0).
void paintShop(Sheet& sheet, Chance& chance, const Light& light, Cast& cast, double width,
               double height, double haze) {
  // Far things fade towards the haze. Lamplight does not go through this, so lit windows stay
  // bright.
  const auto tone = [&](const std::string& colour) { return mix(colour, light.haze, haze); };
  const std::string wall = tone(chance.of(light.papers)), trim = tone(light.pale),
                    cloth = tone(chance.of(light.papers)),
                    glass = light.night ? light.lamp : tone(mix(light.sky, light.pale, 0.35));
  const double roof = chance.between(14, 34);
  // The roof is painted before the wall and reaches 1 below its top, so no gap shows between them.
  switch (chance.upTo(2)) {
    case 0:
      sheet.cut(polygon({{-3, -height + 1}, {width / 2, -height - roof}, {width + 3, -height + 1}}),
                tone(mix(cloth, light.dark, 0.3)), 2);
      break;
    case 1:
      sheet.cut(dome(width / 2, -height + 1, width / 2, roof), tone(mix(cloth, light.dark, 0.3)),
                2);
      break;
    default:
      // Three steps, each narrower by a third: for a width of 90 they are 90, 60 and 30 wide and
      // begin at 0, 15 and 30.
      for (int i = 0; i < 3; ++i)
        sheet.cut(
            box(i * width / 6, -height - roof * (i + 1) / 3, width - i * width / 3, roof / 3 + 1),
            wall, 1.5);
  }
  sheet.cut(box(0, -height, width, height), wall, 2.5);
  const int columns = std::max(1, int(width / 24));
  // Windows are 16 high and must end above the awning at -46, hence the limit of -62. A height of
  // 88 has room for one row, 146 for four, the last from -63 to -47.
  for (double y = -height + 8; y < -62; y += 25) {
    for (int i = 0; i < columns; ++i) {
      const double x = width * (i + 0.5) / columns - 6;
      sheet.cut(box(x, y, 12, 16), trim, 0.8);
      sheet.print(box(x + 1.5, y + 1.5, 9, 13),
                  chance.oneIn(3) ? light.lamp : tone(mix(light.dark, light.sky, 0.35)));
      sheet.print(box(x + 5.4, y + 1.5, 1.2, 13), trim);
    }
  }
  sheet.cut(box(4, -34, width - 8, 28), trim, 1);
  sheet.print(box(6, -32, width - 12, 24), glass);
  cast.paint(chance.of(cast.others), {width * 0.32, -19}, 10.5, haze);
  cast.paint(chance.of(cast.others), {width * 0.68, -19}, 10.5, haze);
  // Eight strips, each with a rounded lower end, hang from -46 down to about -32 and so cover the
  // top of the shop window. They have to come after the glass and the goods.
  const double stripe = width / 8;
  for (int i = 0; i < 8; ++i)
    sheet.cut("M" + digits(i * stripe) + " -46h" + digits(stripe) + "v9a" + digits(stripe / 2) +
                  " 5 0 0 1 " + digits(-stripe) + " 0Z",
              i % 2 ? trim : cloth, 1);
  sheet.cut(disc(width / 2, -56, 13), trim, 2);
  cast.paint(chance.of(cast.others), {width / 2, -56}, 9.5, haze);
}

// Stands with its foot at (x, base). The glow is painted first so that it lies behind the post and
// the lantern.
void paintLamp(Sheet& sheet, const Light& light, double x, double base, double size) {
  const auto frame = sheet.at(x, base, size);
  if (light.night) sheet.print(disc(0, -48, 17), light.lamp, 0.3);
  sheet.cut(box(-1.4, -42, 2.8, 42) + box(-5, -3, 10, 3), light.dark, 1);
  sheet.cut(polygon({{-6, -54}, {6, -54}, {4, -42}, {-4, -42}}), light.lamp, 1);
  sheet.cut(dome(0, -54, 8, 5), light.dark, 0.8);
}

void paintPavement(Sheet& sheet, Chance& chance, const Light& light, double top, double height) {
  sheet.cut(box(-5, top, Sheet::SIDE + 10, height), light.path, 2);
  for (double x = -chance.between(0, 20); x < Sheet::SIDE; x += 21) {
    for (int row = 0; row < 2; ++row)
      sheet.print(box(x + row * 9, top + 2 + row * height / 2, 19, height / 2 - 3),
                  mix(light.path, chance.of(light.papers), 0.18));
  }
}

/// Stripes to walk on, and what the wind blew there.
void paintCrossing(Sheet& sheet, Chance& chance, const Light& light, double top, double height) {
  const double left = chance.between(20, Sheet::SIDE - 90);
  for (double y = top + 6; y < top + height - 6; y += 15)
    sheet.print(box(left, y, 56, 8), light.pale, 0.8);
  for (int i = 0; i < 26; ++i) {
    sheet.print(leaf(chance.between(0, Sheet::SIDE), chance.between(top + 12, top + height), 9, 3,
                     chance.between(0, 360)),
                chance.oneIn(2) ? chance.of(light.leaves) : chance.of(light.papers));
  }
}

void paintCanal(Sheet& sheet, Chance& chance, const Light& light, Cast& cast, double top,
                double height) {
  static const std::vector<std::string> BOATS = {"rowboat", "swan", "canoe", "duck", "yacht"};
  sheet.cut(box(-5, top, Sheet::SIDE + 10, height + 4), mix(light.path, light.dark, 0.3), 0);
  // The water begins 7 lower than the box under it, which leaves a strip of the quay wall to be
  // seen.
  sheet.print(box(-5, top + 7, Sheet::SIDE + 10, height), light.sea);
  for (double y = top + 16; y < top + height; y += 11) {
    for (double x = -chance.between(0, 30); x < Sheet::SIDE; x += chance.between(26, 48))
      sheet.print(ribbon({{x, y}, {x + 6, y - 3}, {x + 12, y}, {x + 18, y - 3}}, 1.6),
                  mix(light.sea, light.pale, 0.5));
  }
  std::size_t next = std::size_t(chance.upTo(4));
  // Boats have a radius of 0.42 of the height and stand at least 0.9 of it apart, so they do not
  // touch: for 100, they are 84 wide and 90 or more from centre to centre.
  for (double x = chance.between(0, 30); x < Sheet::SIDE + 30;
       x += height * chance.between(0.9, 1.1))
    cast.paint(BOATS[next++ % BOATS.size()], {x, top + height * 0.45}, height * 0.42);
}

}  // namespace

/// Shops on both sides, and everything that rolls between them.
void paintStreet(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("tram", {"bicycle", "taxi", "truck", "car", "racecar", "horse"});
  const double far = cast.horizon > 0 ? cast.horizon : 196;
  paintSky(sheet, chance, light, far - 60);
  // Starts up to 30 left of the sheet and goes on until its right edge is passed. The step is
  // inside the body because it depends on the width drawn there.
  for (double x = -chance.between(0, 30); x < Sheet::SIDE;) {
    const double width = chance.between(58, 96);
    const auto frame = sheet.at(x, far);
    paintShop(sheet, chance, light, cast, width, chance.between(88, 146), 0.16);
    x += width + 2;
  }
  paintPavement(sheet, chance, light, far, 20);
  for (double x = chance.between(8, 50); x < Sheet::SIDE; x += chance.between(64, 100))
    paintLamp(sheet, light, x, far + 14, 0.9);

  const double near = 470;
  const int lanes = 2 + chance.upTo(1), heroLane = chance.upTo(lanes - 1);
  // The canal takes the last lane and skips all its traffic, so it is allowed only when the hero
  // drives further back. Otherwise the hero would not be painted at all.
  const bool hasCanal = heroLane < lanes - 1 && chance.oneIn(2);
  const double height = (near - far - 20) / lanes;
  for (int lane = 0; lane < lanes; ++lane) {
    // Lanes share what lies between the pavements: from 196 to 470 with two lanes, each is 127
    // high. Things grow as they come nearer, here from 57 in the first lane to 63.5 in the second.
    const double top = far + 20 + lane * height, size = height * (0.45 + 0.05 * lane);
    if (hasCanal && lane == lanes - 1) {
      paintCanal(sheet, chance, light, cast, top, height);
      continue;
    }
    const std::string tar =
        mix(mix(light.dark, light.path, 0.22 + 0.1 * lane), chance.of(light.papers), 0.12);
    sheet.cut(box(-5, top, Sheet::SIDE + 10, height + 4), tar, 0);
    for (double x = -chance.between(0, 30); x < Sheet::SIDE; x += 44) {
      sheet.print(box(x, top - 1.5, 26, 3), light.pale, 0.85);
      sheet.print(disc(x + 30, top + height * 0.7, 2) + box(x + 8, top + height * 0.86, 12, 1.4),
                  light.pale, 0.16);
    }
    paintCrossing(sheet, chance, light, top, height);
    // In lanes without the hero this lies so far to the left that the test of distance below
    // leaves nothing out.
    const double hero = lane == heroLane ? chance.between(160, 416) : -Sheet::SIDE;
    const double heroSize = std::min(size * 1.35, 82.0);
    for (double x = chance.between(0, 40); x < Sheet::SIDE + size;
         x += size * chance.between(2, 2.5)) {
      // Keeps a gap in the traffic for the hero. With a size of 57 and a hero of 77, whatever is
      // within about 126 of him is left out. He is painted after the others and so stands before
      // them.
      if (std::abs(x - hero) > size + heroSize * 0.9)
        cast.paintOther({x, top + height * 0.45}, size);
    }
    if (lane == heroLane) cast.paintHero({hero, top + height * 0.62 - heroSize * 0.5}, heroSize);
  }
  // Covers the surplus of the last lane and runs 5 past the lower edge of the sheet.
  paintPavement(sheet, chance, light, near, Sheet::SIDE - near + 5);
  static const std::vector<std::string> PAVEMENT = {"tree",   "market", "flowers",
                                                    "poplar", "apples", "tulips"};
  int next = chance.upTo(5);
  for (double x = chance.between(0, 30); x < Sheet::SIDE + 20; x += chance.between(50, 68)) {
    // Centre 34 below the kerb with a radius of 33, so these things stay on the pavement and do
    // not hide the last lane.
    cast.paint(PAVEMENT[std::size_t(next++) % PAVEMENT.size()], {x, near + 34}, 33);
    paintSprig(sheet, chance, light, {x + 28, near + 66}, 15);
    paintSprig(sheet, chance, light, {x, near + 84}, 16);
  }
  for (double x = chance.between(20, 80); x < Sheet::SIDE; x += chance.between(110, 160))
    paintLamp(sheet, light, x, near + 16, 1.5);
}

}  // namespace scenes
