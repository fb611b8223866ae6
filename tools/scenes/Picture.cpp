/*
 * Resolves the colour names of a recipe and stands things on the sheet. The constructor fills a
 * table of names from the light; colour looks words up there, mixes them and adds haze, while
 * stand scales a thing and tracks the largest hero.
 */
#include "tools/scenes/Picture.h"

#include <algorithm>
#include <cmath>

#include "tools/scenes/LookUp.h"
#include "tools/scenes/Numbers.h"

namespace scenes {

Picture::Picture(Sheet& sheet, const Light& light, const Things& things, const Recipe& recipe)
    : sheet(sheet),
      light(light),
      things(things),
      room(recipe.layers, things),
      hero_(recipe.hero),
      papers_{{"sky", light.sky},   {"haze", light.haze},    {"lamp", light.lamp},
              {"dark", light.dark}, {"pale", light.pale},    {"sea", light.sea},
              {"path", light.path}, {"ground", light.ground}} {
  // Names count from 1, so leaf1 is leaves[0].
  for (std::size_t i = 0; i < light.leaves.size(); ++i)
    papers_["leaf" + std::to_string(i + 1)] = light.leaves[i];
  for (std::size_t i = 0; i < light.papers.size(); ++i)
    papers_["paper" + std::to_string(i + 1)] = light.papers[i];
}

std::string Picture::colour(const std::string& name) const {
  const std::size_t slash = name.find('/'), last = name.rfind('/');
  // Splits at the first and last slash, so the middle may be a mixture itself: sea/leaf3/sky/30/50
  // is half sea and half leaf3/sky/30.
  if (slash != last) {
    return mix(colour(name.substr(0, slash)), colour(name.substr(slash + 1, last - slash - 1)),
               readNumber(name.substr(last + 1)) / 100);
  }
  if (name[0] == '#') return name;
  return lookUp(papers_, name, "no colour is called ");
}

std::string Picture::colour(const Layer& layer, std::size_t i, const std::string& usual) const {
  return mix(colour(i < layer.words().size() ? layer.words()[i] : usual), light.haze, haze);
}

void Picture::stand(const std::string& thing, const Place& place, Chance& chance) {
  const double size = std::abs(place.size);
  // place.y is the foot, so the middle lies half the size above it.
  const Point middle{place.x, place.y - size / 2};
  const auto frame =
      sheet.at(middle.x, middle.y, size / 2 / things.size(thing), 0, place.size < 0 ? -1 : 1);
  things.draw(sheet, chance, thing, light, haze);
  // Of equally large heroes the later one gets the focus.
  if (thing != hero_ || size < heroSize_) return;
  heroSize_ = size;
  sheet.focusOn({0, 0});
}

// 0.45 at the top, 0.85 at 310, and 1.3 from 589 on.
double nearness(double y) { return std::clamp(0.35 + y / 620, 0.45, 1.3); }

}  // namespace scenes
