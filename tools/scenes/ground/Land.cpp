/*
 * Lays the ground of a scene: hazy hills, land below a rim, closed patches and regions cut out of
 * an atlas. Apart from the hills, each kind gets its paper and a paler edge. layLand and layPatch
 * then pass their outline and its points to paintCover, so that the cover fits the paper below it.
 */
#include "tools/scenes/Words.h"
#include "tools/scenes/ground/Cover.h"

namespace scenes {

/// In the haze, with trees as small as grass.
void layHills(Picture& picture, const Layer& layer, Chance& chance) {
  const Light& light = picture.light;
  const double foot = layer.number(0) + 20;
  // From the back to the front: the base height falls from 36 to 18 and the haze from 0.68 to
  // 0.36, so each ridge leaves the one behind it in sight.
  for (int ridge = 0; ridge < 3; ++ridge) {
    const double height = 36 - 9 * ridge;
    std::string hills;
    for (double x = -60; x < Sheet::SIDE + 40; x += chance.between(50, 120))
      hills += dome(x, foot, chance.between(60, 130), height + chance.between(0, 14 - 4 * ridge));
    for (double x = chance.between(0, 20); x < Sheet::SIDE; x += chance.between(5, 38))
      hills += leaf(x, foot + 8 - height, chance.between(7, 14), 5, 0);
    picture.sheet.cut(
        hills, mix(mix(light.ground, light.leaves[ridge], 0.55), light.haze, 0.68 - 0.16 * ridge),
        1.5);
  }
}

void layLand(Picture& picture, const Layer& layer, Chance& chance) {
  const std::string paper = picture.colour(layer, 1, "ground");
  const Line rim = smooth(layer.points(1)), land = downTo(rim, layer.number(0));
  picture.sheet.cut(polygon(land), paper, 2.5);
  picture.sheet.print(ribbon(rim, 2), mix(paper, picture.light.pale, 0.5));
  paintCover(picture, chance, layer.word(0), polygon(land), land, paper);
}

void layPatch(Picture& picture, const Layer& layer, Chance& chance) {
  const bool isWet = layer.word(0) == "water";
  const std::string paper = picture.colour(layer, 1, isWet ? "sea/sky/40" : "ground");
  const Line area = layer.points(0, 3);
  picture.sheet.cut(blob(area), mix(paper, picture.light.pale, 0.5), isWet ? 0 : 2);
  // Water and its cover move down by 2.5 for as long as this lives, which bares a pale strip along
  // the upper shore.
  const auto below = picture.sheet.at(0, isWet ? 2.5 : 0);  // the shore
  picture.sheet.print(blob(area), paper);
  paintCover(picture, chance, layer.word(0), blob(area), area, paper);
}

void layRegion(Picture& picture, const Layer& layer, Chance&) {
  constexpr double RIM = 5;
  const std::string paper = picture.colour(layer, 1, "ground");
  const double left = layer.number(0), top = layer.number(1);
  const std::string land = picture.things.atlas().cutOut(
      layer.word(0), {left, top, left + layer.number(2), top + layer.number(3)});
  picture.sheet.cut(land, paper, RIM);
  picture.sheet.trace(land, mix(paper, picture.light.pale, 0.5), RIM);
  // Goes on last to hide what the traced line covers of the land, so that the rim shows only
  // outside.
  picture.sheet.print(land, paper);
}

}  // namespace scenes
