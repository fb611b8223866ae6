/*
 * Paints rings of tinted sectors around a pole, strews dots over them, and draws a graduated
 * circle on each border between rings. The hero goes into a hub at the pole, and the others stand
 * evenly spaced along four larger rings, each with a loose chain of stars around it. Nearly all
 * places come from onRing, which turns a share of a full turn into a point.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

// Part 0 lies straight above the pole and 0.25 to its right, so parts run clockwise, as y grows
// downwards.
Point onRing(Point pole, double radius, double part) {
  const double angle = 2 * std::numbers::pi * part;
  return {pole.x + radius * std::sin(angle), pole.y - radius * std::cos(angle)};
}

std::string sector(Point pole, double inner, double outer, double from, double to) {
  std::vector<Point> edge;
  for (int i = 0; i <= 10; ++i) edge.push_back(onRing(pole, outer, from + (to - from) * i / 10));
  // The inner arc runs backwards, so that the outline closes without crossing itself.
  for (int i = 10; i >= 0; --i) edge.push_back(onRing(pole, inner, from + (to - from) * i / 10));
  return polygon(edge);
}

/// Stars along a thing, and the lines that astronomers see between them.
void paintStarsAround(Sheet& sheet, Chance& chance, const Light& light, const Spot& spot) {
  std::vector<Point> stars;
  const int count = 5 + chance.upTo(3);
  for (int i = 0; i < count; ++i) {
    // Even with eight stars a step is 0.785, and two shifts take at most 0.5 from it, so the stars
    // keep their order around the thing.
    const double angle = i * 6.283 / count + chance.between(-0.25, 0.25),
                 reach = spot.radius * chance.between(0.72, 1.02);
    stars.push_back({spot.x + reach * std::cos(angle), spot.y + reach * std::sin(angle)});
  }
  // Stops before the last star, which leaves the figure open.
  for (std::size_t i = 0; i + 1 < stars.size(); ++i)
    sheet.print(ribbon({stars[i], stars[i + 1]}, 1.1), light.lamp, 0.75);
  for (const Point& star_ : stars)
    sheet.cut(star(star_.x, star_.y, chance.between(3.5, 6.5), 1.8, 4 + chance.upTo(1)), light.lamp,
              0.8);
}

}  // namespace

/// A chart of the sky, with figures that only dreamers see.
void paintChart(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("lion", {"swan", "harp", "dragon", "whale", "horse", "eagle", "bottle", "brownbear"});
  constexpr double RINGS[] = {0, 104, 205, 300, 420, 560};
  const int sectors = 9 + chance.upTo(5);
  const Point pole{chance.between(170, 406), chance.between(170, 406)};
  const std::string night = mix(light.dark, light.sky, light.night ? 0.5 : 0.22);
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), night);
  for (int ring = 1; ring < 5; ++ring) {
    for (int i = 0; i < sectors; ++i) {
      // Each ring is turned half a sector further than the one inside it, so their borders don't
      // line up.
      const double from = (i + ring * 0.5) / sectors;
      // The share of paper is 0.16 to 0.28 for an even sum and 0.36 to 0.48 for an odd one, so the
      // two tones stay distinct.
      sheet.print(sector(pole, RINGS[ring], RINGS[ring + 1], from, from + 1.0 / sectors),
                  mix(night, chance.of(light.papers),
                      0.16 + 0.2 * ((i + ring) % 2) + chance.between(0, 0.12)));
    }
  }
  for (int i = 0; i < 520; ++i) {  // the Milky Way and what surrounds it
    // Odd dots fall anywhere, even ones within 48 points of a slanting line.
    const double x = chance.between(0, Sheet::SIDE),
                 y = i % 2 ? chance.between(0, Sheet::SIDE)
                           : x * 0.7 + 90 + chance.between(-48, 48);
    const double size = chance.between(0.8, 3.4);
    sheet.print(i % 3 ? disc(x, y, size * 0.5) : star(x, y, size, size * 0.4, 4),
                chance.oneIn(4) ? light.lamp : light.pale, 0.8);
  }
  for (const double ring : {104.0, 205.0, 300.0, 420.0}) {
    sheet.trace(disc(pole.x, pole.y, ring), light.pale, 1.4, 0.7);
    sheet.trace(disc(pole.x, pole.y, ring + 5), light.pale, 0.7, 0.6);
    for (int i = 0; i < 72; ++i) {
      const Point from = onRing(pole, ring, i / 72.0),
                  to = onRing(pole, ring + (i % 6 ? 5 : 11), i / 72.0);
      sheet.print(ribbon({from, to}, 1), light.pale, 0.8);
    }
  }
  sheet.cut(disc(pole.x, pole.y, 92), mix(light.lamp, light.papers[1], 0.3), 3);
  // The disc of 76 painted next hides the star's body and leaves its points as a rim.
  sheet.print(star(pole.x, pole.y, 92, 78, 24), mix(light.lamp, light.pale, 0.4));
  sheet.print(disc(pole.x, pole.y, 76),
              mix(mix(light.sky, light.pale, 0.3), chance.of(light.papers), 0.2));
  cast.paintHero(pole, 60);

  std::vector<Spot> spots;
  const auto add = [&](double ring, int count, double radius) {
    const double start = chance.between(0, 1);
    for (int i = 0; i < count; ++i) {
      const Point at = onRing(pole, ring, start + double(i) / count);
      // A place may lie up to half its radius outside the sheet; farther out, too little of the
      // thing would show.
      if (at.x > -radius / 2 && at.y > -radius / 2 && at.x < Sheet::SIDE + radius / 2 &&
          at.y < Sheet::SIDE + radius / 2)
        spots.push_back({at.x, at.y, radius});
    }
  };
  // These rings run between the drawn circles: 157 - 41 = 116 and 157 + 41 = 198 stay clear of
  // those at 104 and 205.
  add(157, 8, 41);
  add(256, 13, 42);
  add(358, 18, 42);
  add(474, 24, 42);
  for (const Spot& spot : spots) {
    cast.paintOther({spot.x, spot.y}, spot.radius * 0.8);
    paintStarsAround(sheet, chance, light, spot);
  }
}

}  // namespace scenes
