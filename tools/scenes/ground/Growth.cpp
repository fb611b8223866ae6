/*
 * Fills areas with plants or walkers by trying random points and keeping those that have room, and
 * lays flower beds in perspective. layGrove and layCrowd read a layer in the same way and differ
 * only in whether its things walk. Both hand a test for their area to paintGrowth, which settles
 * all places first, then sorts them and only then lets things stand there.
 */
#include "tools/scenes/ground/Growth.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/Words.h"

namespace scenes {
namespace {

void growWithin(Picture& picture, const Layer& layer, Chance& chance, bool walks) {
  const Line area = layer.points(3, 3);
  const Bounds around = boundsOf(area);
  paintGrowth(picture, chance,
              {layer.wordsFrom(0), around.top, around.bottom, layer.number(0), layer.number(1),
               layer.number(2) / 100, walks},
              [&](Point foot, double) { return isWithin(area, foot); });
}

}  // namespace

void paintGrowth(Picture& picture, Chance& chance, const Growth& growth,
                 const std::function<bool(Point foot, double size)>& isHome) {
  // Bounds the work: a full or tiny area ends with fewer plants instead of an endless search.
  constexpr int TRIES = 4000;
  std::vector<Place> plants;
  for (int i = 0; i < TRIES; ++i) {
    const Point foot{chance.between(-10, Sheet::SIDE + 10),
                     chance.between(growth.top, growth.bottom)};
    const double size =
        std::lerp(growth.far, growth.near, (foot.y - growth.top) / (growth.bottom - growth.top));
    // The two sines make thickets and clearings. Their factor runs from 0.7 to 1.8, so a size of
    // 20 with a gap of 0.7 keeps between 9.8 and 25.2 free.
    const double gap = size * growth.gap *
                       (1.25 + 0.55 * std::sin(foot.x / 31 + growth.top) * std::sin(foot.y / 23));
    const auto isClose = [&](const Place& other) {
      // Depth is foreshortened: a gap of 16 asks for 16 to the side, but only for 10 behind.
      return std::hypot(foot.x - other.x, 1.6 * (foot.y - other.y)) < gap;
    };
    const bool hasRoom =
        growth.walks ? picture.room.isForPeople(foot, size) : picture.room.isForPlants(foot, size);
    if (hasRoom && isHome(foot, size) && std::none_of(plants.begin(), plants.end(), isClose))
      plants.push_back({foot.x, foot.y, size * chance.between(0.85, 1.2)});
  }
  // Nearer things must stand later to cover those behind them.
  std::sort(plants.begin(), plants.end(), [](const Place& a, const Place& b) { return a.y < b.y; });
  for (Place& plant : plants) {
    const std::string& thing = chance.of(growth.things);
    if (growth.walks) {
      // If the first thing measures 50 and this one 25, it becomes half as large. The minus turns
      // it to the other side.
      plant.size *= picture.things.size(thing) / picture.things.size(growth.things[0]) *
                    (chance.oneIn(2) ? 1 : -1);
    }
    picture.stand(thing, plant, chance);
  }
}

void layGrove(Picture& picture, const Layer& layer, Chance& chance) {
  growWithin(picture, layer, chance, false);
}

void layCrowd(Picture& picture, const Layer& layer, Chance& chance) {
  growWithin(picture, layer, chance, true);
}

/// Flowers in rows that run to one point of the horizon: three beside each other, then a path.
void layBeds(Picture& picture, const Layer& layer, Chance& chance) {
  constexpr double WIDTH = 46, FARTHEST = 0.15;
  const std::vector<std::string> flowers = layer.wordsFrom(0);
  const Point vanishing{layer.number(0), layer.number(1)};
  // As a multiple of 5 and of the number of flowers, it starts the first flower at the vanishing
  // point. It is also large enough to keep the columns left of there above zero, where % gives no
  // negative rests.
  const int middle = 500 * int(flowers.size());  // of all columns
  for (double near = FARTHEST; near < 1.3; near *= 1.18) {
    // Both grow by the same factor, which keeps a column on one straight line. At 1 a row reaches
    // the lower edge of the sheet; rows beyond may still show their blossoms.
    const double width = WIDTH * near, depth = near * (Sheet::SIDE - vanishing.y);
    const int first = middle - int(vanishing.x / width) - 1,
              last = middle + int((Sheet::SIDE - vanishing.x) / width);
    for (int column = first; column <= last; ++column) {
      const Place place{vanishing.x + (column - middle + 0.5) * width,
                        vanishing.y + depth * (column % 2 ? 1.03 : 1), 1.7 * width};
      if (column % 5 < 3 && picture.room.isForPlants({place.x, place.y}, 0))
        picture.stand(flowers[std::size_t(column) / 5 % flowers.size()], place, chance);
    }
  }
}

}  // namespace scenes
