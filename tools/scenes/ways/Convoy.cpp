#include <cmath>

#include "tools/scenes/Words.h"

namespace scenes {
namespace {

/// Things one behind the other on a line, which turns them: each `gap` times as far as it is large,
/// and up to `loose` times as far off.
void follow(Picture& picture, const Layer& layer, Chance& chance, double gap, double loose) {
  const double size = layer.number(0), reach = std::abs(size);
  const std::vector<std::string> things = layer.wordsFrom(0);
  const Line places = evenly(smooth(layer.points(1)), reach * gap);
  for (std::size_t i = 0; i + 1 < places.size(); ++i) {
    const Point a = places[i], b = places[i + 1];
    const double turn = std::atan((b.y - a.y) / (b.x - a.x)) / DEGREE;
    const Point off{reach * loose * chance.between(-0.5, 0.5),
                    reach * loose * chance.between(-1, 1)};
    const auto frame = picture.sheet.at((a.x + b.x) / 2 + off.x, (a.y + b.y) / 2 + off.y, 1, turn);
    picture.stand(things[i % things.size()], {0, 0, size}, chance);
  }
}

}  // namespace

void layConvoy(Picture& picture, const Layer& layer, Chance& chance) {
  follow(picture, layer, chance, 0.97, 0);
}

void laySchool(Picture& picture, const Layer& layer, Chance& chance) {
  follow(picture, layer, chance, 0.85, 0.85);
}

}  // namespace scenes
