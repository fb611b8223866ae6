#include <cmath>
#include <numbers>

#include "tools/scenes/Words.h"
#include "tools/scenes/sky/Weather.h"

namespace scenes {
namespace {

constexpr const char* GOLD = "#E2B04A";
constexpr int MONTHS = 12;
constexpr double RING = 46;  // the width of their fields

/// `turn` is a part of a whole one, clockwise from up.
Point onRing(Point pole, double radius, double turn) {
  const double angle = 2 * std::numbers::pi * turn;
  return {pole.x + radius * std::sin(angle), pole.y - radius * std::cos(angle)};
}

std::string sector(Point pole, double inner, double outer, double from, double to) {
  Line edge;
  for (int i = 0; i <= 10; ++i) edge.push_back(onRing(pole, outer, from + (to - from) * i / 10));
  for (int i = 10; i >= 0; --i) edge.push_back(onRing(pole, inner, from + (to - from) * i / 10));
  return polygon(edge);
}

/// Clear and deep, with a little of the hour.
std::string blueOf(const Light& light) { return mix("#0F4394", light.sea, 0.3); }

void paintStars(Sheet& sheet, Chance& chance, const Light& light, int count) {
  for (int i = 0; i < count; ++i) {
    const Point at{chance.between(0, Sheet::SIDE), chance.between(0, Sheet::SIDE)};
    const double size = chance.between(1, 1.6);
    sheet.print(i % 9 ? disc(at.x, at.y, size) : star(at.x, at.y, 4 * size, 1.2 * size, 4),
                i % 4 ? light.pale : light.lamp, 0.85);
  }
}

/// Circles and hours, by which astronomers find their way.
void paintGrid(Sheet& sheet, Point pole, double radius) {
  for (const double part : {0.25, 0.5, 0.75})
    sheet.trace(disc(pole.x, pole.y, radius * part), GOLD, part == 0.5 ? 1.6 : 0.8, 0.55);
  std::string hours;
  for (int i = 0; i < 24; ++i) {
    hours += ribbon(
        {onRing(pole, radius * (i % 2 ? 0.5 : 0.08), i / 24.0), onRing(pole, radius, i / 24.0)},
        0.7);
  }
  sheet.print(hours, GOLD, 0.45);
  sheet.trace(disc(pole.x + radius * 0.2, pole.y - radius * 0.12, radius * 0.72), GOLD, 1.2, 0.6);
}

/// How much of the moon is seen after this part of a month.
void paintMoon(Sheet& sheet, const Light& light, Point at, double radius, double age) {
  sheet.cut(disc(at.x, at.y, radius + 1.6), GOLD, 1.2);
  const auto inside = sheet.within(disc(at.x, at.y, radius));
  const double shift = radius * 4 * (age < 0.5 ? -age : 1 - age);  // of the earth's shadow
  sheet.print(disc(at.x, at.y, radius), light.pale);
  sheet.print(disc(at.x + shift, at.y, radius), mix(blueOf(light), light.dark, 0.5));
}

/// What lies around a round sky.
void paintCorners(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string night = mix(blueOf(light), light.dark, 0.5);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), night);
  paintStars(sheet, chance, light, 320);
  for (const Point& corner : {Point{46, 46}, Point{530, 46}, Point{46, 530}, Point{530, 530}}) {
    for (int puff = 0; puff < 11; ++puff) {  // clouds
      const Point at = onRing(corner, puff < 8 ? 40 : 16, puff / 8.0);
      sheet.cut(disc(at.x, at.y, chance.between(17, 25)),
                mix(night, light.pale, 0.22 + 0.06 * (puff % 5)), 2.5);
    }
  }
}

/// One of the twelve fields, with ornaments between the things and the moons.
void paintMonth(Sheet& sheet, const Light& light, Point pole, double inner, int month) {
  constexpr double PART = 1.0 / MONTHS;
  const std::string paper =
      month % 2 ? mix(light.pale, light.lamp, 0.3) : mix(light.pale, blueOf(light), 0.25);
  sheet.cut(sector(pole, inner + 1.5, inner + RING, (month - 0.48) * PART, (month + 0.48) * PART),
            paper, 1);
  std::string ornament;
  for (const double side : {-0.29, 0.29}) {
    const Point at = onRing(pole, inner + RING / 2, (month + side) * PART);
    ornament += star(at.x, at.y, 7, 2.4, 4 + month % 5);
    for (const double off : {-15.0, 15.0}) {
      const Point dot = onRing(pole, inner + RING / 2 + off, (month + side) * PART);
      ornament += disc(dot.x, dot.y, 1.6);
    }
  }
  sheet.print(ornament, GOLD);
}

}  // namespace

/// Dust in ribbons, each of its own colour, and stars.
void laySpace(Picture& picture, const Layer&, Chance& chance) {
  constexpr int RIBBONS = 9;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  const std::string deep = light.night ? light.dark : mix(light.dark, light.sea, 0.25);
  const std::vector<std::string> dusts = {light.sea, light.sky, light.papers[2], light.papers[6]};
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), deep);
  for (int i = 0; i < RIBBONS; ++i) {
    const double y = i * 84 - 70;
    const Line ribbon = {{-40, y + chance.between(-20, 60)},
                         {150, y + chance.between(-70, 30)},
                         {330, y + chance.between(-30, 70)},
                         {630, y + chance.between(-90, 20)}};
    sheet.cut(scenes::ribbon(ribbon, chance.between(34, 70)),
              mix(deep, chance.of(dusts), chance.between(0.2, 0.5)), 3);
  }
  paintStars(sheet, chance, light, 320);
}

void layStars(Picture& picture, const Layer& layer, Chance& chance) {
  const Light& light = picture.light;
  const Point pole{layer.number(0), layer.number(1)};
  const double radius = layer.number(2) / 2;
  const std::string blue = blueOf(light);
  const auto inside = picture.sheet.within(disc(pole.x, pole.y, radius));
  for (int i = 3; i >= 0; --i) {
    picture.sheet.print(disc(pole.x, pole.y, i == 3 ? radius : radius * 0.27 * (i + 1)),
                        mix(blue, light.sky, 0.06 * (3 - i)));
  }
  const double slope = chance.between(0.35, 0.8) * (chance.oneIn(2) ? -1 : 1);
  paintMilkyWay(picture.sheet, chance, light, 130, [&](double x) {
    return Sheet::SIDE / 2 + slope * (x - Sheet::SIDE / 2) + 26 * std::sin(x / 70);
  });
  paintGrid(picture.sheet, pole, radius);
  paintStars(picture.sheet, chance, light, 260);
}

/// Twelve fields around a round sky, each with a thing.
void layMonths(Picture& picture, const Layer& layer, Chance& chance) {
  constexpr double SCALE = 9;
  Sheet& sheet = picture.sheet;
  const Light& light = picture.light;
  const Point pole{layer.number(0), layer.number(1)};
  const double radius = layer.number(2) / 2, inner = radius + SCALE;
  paintCorners(sheet, chance, light);
  sheet.cut(disc(pole.x, pole.y, inner + RING + 6), GOLD, 4);
  std::string days;
  for (int i = 0; i < 120; i += 2)
    days += sector(pole, radius, inner - 2, i / 120.0, (i + 1) / 120.0);
  sheet.print(days, blueOf(light));
  for (int i = 0; i < MONTHS; ++i) paintMonth(sheet, light, pole, inner, i);
  for (int i = 0; i < MONTHS; ++i) {
    constexpr double SIZE = 43;
    const Point at = onRing(pole, inner + RING / 2, double(i) / MONTHS);
    picture.stand(layer.word(std::size_t(i)), {at.x, at.y + SIZE / 2, SIZE}, chance);
    paintMoon(sheet, light, onRing(pole, inner + RING / 2, (i + 0.5) / MONTHS), 9.5,
              (i + 0.5) / MONTHS);
  }
}

}  // namespace scenes
