#include <cmath>

#include "tools/scenes/Words.h"
#include "tools/scenes/sky/Sky.h"

namespace scenes {

void laySky(Picture& picture, const Layer& layer, Chance&) {
  paintSky(picture.sheet, picture.light, layer.number(0), int(layer.number(1)));
}

void layCloud(Picture& picture, const Layer& layer, Chance& chance) {
  for (const auto& [x, y, width] : layer.places())
    paintCloud(picture.sheet, chance, x - width / 2, y, width, picture.colour(layer, 0, "pale"));
}

/// A sea of clouds below a line.
void layMist(Picture& picture, const Layer& layer, Chance& chance) {
  const double size = layer.size(0);
  const Line edge = evenly(smooth(layer.points(1)), size);
  const std::string paper = picture.colour(layer, 0, "pale");
  std::string puffs = polygon(downTo(edge, Sheet::SIDE + 10)), curls;
  for (const auto& [x, y] : edge) {
    const double radius = size * chance.between(0.6, 1.05);
    puffs += disc(x, y + radius * 0.3, radius);
    for (const double row : {1.1, 2.4, 3.7}) {
      curls += dome(x + size * chance.between(-0.6, 0.6), y + size * (row + chance.between(0, 0.5)),
                    radius * 0.7, radius * 0.45);
    }
  }
  picture.sheet.cut(puffs, paper, 2.5);
  picture.sheet.print(curls, mix(paper, picture.light.sky, 0.22));
}

/// Around a lamp.
void layGlow(Picture& picture, const Layer& layer, Chance&) {
  for (const auto& [x, y, size] : layer.places()) {
    for (const double part : {1.0, 0.72, 0.45})
      picture.sheet.print(disc(x, y, size / 2 * part), picture.colour(layer, 0, "lamp"), 0.2);
  }
}

/// Falls on all that is laid already.
void layDusk(Picture& picture, const Layer& layer, Chance&) {
  constexpr int FOLDS = 5;
  const double clear = std::pow(1 - layer.number(0) / 100, 1.0 / FOLDS);
  for (int fold = 0; fold < FOLDS; ++fold) {
    picture.sheet.print(box(0, layer.number(1) - 12 * fold, Sheet::SIDE, Sheet::SIDE),
                        picture.colour(layer, 0, "dark"), 1 - clear);
  }
}

}  // namespace scenes
