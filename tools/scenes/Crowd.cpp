/*
 * Packs discs into the free room by trying random places, first at full size and then smaller and
 * smaller, and paints what they hold from back to front. Taken discs, which include reserved ones,
 * only block places; a second list holds those to be painted, with their kinds. So all adding and
 * reserving comes before paint, and whatever is added first gets the best room.
 */
#include "tools/scenes/Crowd.h"

#include <algorithm>
#include <cmath>

namespace scenes {

// The hero's place isn't compared with those already taken, so it should be added before the
// others, which then keep clear of it.
void Crowd::addHero(Point middle, double radius) {
  places_.push_back({{middle.x, middle.y, radius}, Kind::hero});
  reserve(middle, radius);
}

void Crowd::addOthers(const Room& room, double least) { fill(room, Kind::other, least); }
void Crowd::addSwimmers(const Room& room) { fill(room, Kind::swimmer, 0.24); }

void Crowd::fill(const Room& room, Kind kind, double least) {
  constexpr double SHRINK = 0.86, TRIES = 60;
  constexpr double SMALLEST = 5.5, SPRIG = 11.5;  // no thing can be told below this radius
  for (double part = 1; part > least; part *= SHRINK) {
    // Smaller discs need more tries to fill the gaps: 60 at full size, 224 at half. `least` has to
    // be above 0, because `part` only shrinks towards it.
    for (int i = 0; i < TRIES / std::pow(part, 1.9); ++i) {
      const Point middle{chance_.between(-6, Sheet::SIDE + 6),
                         chance_.between(-6, Sheet::SIDE + 6)};
      const double radius = room(middle) * part;
      // A place without room gives radius 0 and ends here too. Swimmers too small to be told are
      // dropped, while small ones ashore turn into sprigs, which need ground.
      if (radius < SMALLEST || (kind == Kind::swimmer && radius < SPRIG)) continue;
      const bool isFree = std::none_of(taken_.begin(), taken_.end(), [&](const Spot& other) {
        // Discs may overlap a little: radii of 20 and 30 need 48 points between their middles, not
        // 50.
        return std::hypot(middle.x - other.x, middle.y - other.y) < 0.96 * (radius + other.radius);
      });
      if (!isFree) continue;
      // Has to come first, since the next line copies the spot that this one appends.
      reserve(middle, radius);
      places_.push_back({taken_.back(), radius < SPRIG ? Kind::sprig : kind});
    }
  }
}

void Crowd::paint(const Haze& haze) {
  // The lower edge counts, as that is where a thing stands: one that reaches farther down is
  // nearer and covers the rest. Ties keep the order in which they were added, so the picture stays
  // the same at every run.
  std::stable_sort(places_.begin(), places_.end(), [](const Place& a, const Place& b) {
    return a.spot.y + a.spot.radius < b.spot.y + b.spot.radius;
  });
  for (const auto& [spot, kind] : places_) {
    const Point middle{spot.x, spot.y};
    // An empty function would throw if it were called.
    const double far = haze ? haze(middle) : 0;
    if (kind == Kind::hero) cast_.paintHero(middle, spot.radius, far);
    if (kind == Kind::other) cast_.paintAshore(middle, spot.radius, far);
    if (kind == Kind::swimmer) cast_.paintAfloat(middle, spot.radius, far);
    if (kind == Kind::sprig) paintSprig(sheet_, chance_, light_, middle, spot.radius, far);
  }
}

void paintSprig(Sheet& sheet, Chance& chance, const Light& light, Point middle, double radius,
                double haze) {
  constexpr double REACH = 10;
  // The origin is on the ground, near the bottom of the disc, and plants grow towards negative y.
  // A radius of 10 gives scale 1.
  const auto frame = sheet.at(middle.x, middle.y + radius * 0.8, radius / REACH);
  // Both colours are drawn even for stones, which use neither, so a sprig takes three draws of
  // chance whatever its kind.
  const std::string green = mix(chance.of(light.leaves), light.haze, haze),
                    colour = mix(chance.of(light.papers), light.haze, haze);
  switch (chance.upTo(5)) {
    case 0:  // grass
      for (int i = -2; i <= 2; ++i)
        sheet.cut(leaf(i * 2.0, 0, 15 - 2 * std::abs(i), 3, i * 17), green, 0.8);
      break;
    case 1: {  // a flower
      sheet.cut(box(-0.8, -12, 1.6, 12) + leaf(0, 0, 9, 3, 55) + leaf(0, 0, 9, 3, -55), green, 0.6);
      std::string petals;
      for (int i = 0; i < 6; ++i) petals += leaf(0, -12, 7, 3, 60 * i);
      sheet.cut(petals, colour, 0.8);
      sheet.print(disc(0, -12, 2), light.lamp);
      break;
    }
    case 2:  // stones
      sheet.cut(dome(-3.5, 0, 6.5, 8), mix(light.ground, light.dark, 0.35), 1);
      sheet.cut(dome(5, 0, 4.5, 5), mix(light.ground, light.pale, 0.45), 0.8);
      break;
    case 3:  // toadstools
      for (const double x : {-4.0, 4.5}) {
        const double height = x < 0 ? 9 : 6;
        sheet.cut(box(x - 1.2, -height, 2.4, height), light.pale, 0.6);
        sheet.cut(dome(x, -height + 1, 4.6, 5), colour, 0.8);
        sheet.print(disc(x - 1.4, -height - 1.4, 0.9) + disc(x + 1.5, -height - 0.6, 0.9),
                    light.pale);
      }
      break;
    case 4:  // a bush with berries
      sheet.cut(dome(0, 0, 9, 12), green, 1);
      // The remainder staggers the berries at heights 3, 5.6, 8.2, 3 and 5.6.
      for (int i = 0; i < 5; ++i) sheet.print(disc(-5 + i * 2.5, -3 - i % 3 * 2.6, 1.2), colour);
      break;
    default:  // two leaves of a kind
      sheet.cut(leaf(-1, 0, 14, 5, -28) + leaf(1, 0, 14, 5, 28), green, 0.8);
      sheet.print(disc(0, -5, 2.2), colour);
  }
}

}  // namespace scenes
