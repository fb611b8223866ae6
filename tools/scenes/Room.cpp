/*
 * Sorts a recipe's layers once into places, ways and waters, then answers whether somebody or a
 * plant fits at a point. As all layers are read first, a later line blocks a place as well as an
 * earlier one. Both questions share isFree and differ in how much ground behind a thing counts as
 * taken.
 */
#include "tools/scenes/Room.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/things/Things.h"

namespace scenes {

Room::Room(const std::vector<Layer>& layers, const Things& things) {
  for (const Layer& layer : layers) onLine(layer.line(), [&] { take(layer, things); });
}

void Room::take(const Layer& layer, const Things& things) {
  if (things.has(layer.kind())) {
    for (const Place& place : layer.places()) {
      // The sign of a size doesn't matter for the room it takes; isFree needs it positive.
      taken_.push_back({place.x, place.y, std::abs(place.size)});
      if (!things.swims(layer.kind())) ashore_.push_back(taken_.back());
    }
  } else if (layer.kind() == "way") {
    ways_.emplace_back(layer.word(0), layer.bends());
  } else if (layer.kind() == "patch" && layer.word(0) == "water") {
    waters_.push_back(layer.points(0, 3));
  }
}

// A thing of size 100 keeps somebody of 50 away by 36 + 12.5 = 48.5 to each side, and from 50 *
// behind above its foot to 40 below it.
bool Room::isFree(Point foot, double size, double behind) const {
  const auto meets = [&](const Place& place) {
    return std::abs(foot.x - place.x) < 0.36 * place.size + 0.25 * size &&
           foot.y > place.y - behind * std::max(0.0, place.size - size) &&
           foot.y < place.y + 0.8 * size;
  };
  const auto isIn = [&](const Line& water) { return isWithin(water, foot); };
  return std::none_of(taken_.begin(), taken_.end(), meets) &&
         std::none_of(waters_.begin(), waters_.end(), isIn);
}

bool Room::isForPeople(Point foot, double size) const {
  constexpr double SEEN = 0.1;  // above what they stand behind
  return isFree(foot, size, SEEN);
}

bool Room::isForPlants(Point foot, double size) const {
  const auto isOn = [&](const Way& way) {
    constexpr double BANK = 13;
    // The crown must miss a board too, even where the foot is clear of it.
    const Point crown{foot.x, foot.y - 0.8 * size};
    return way.reaches(foot, (way.isRiver() ? BANK : 0) + 0.2 * size) ||
           (way.isBoard() && way.reaches(crown, 0.3 * size));
  };
  return isFree(foot, size, 1) && std::none_of(ways_.begin(), ways_.end(), isOn);
}

}  // namespace scenes
