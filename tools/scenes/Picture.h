#pragma once

#include <map>
#include <string>

#include "tools/scenes/Light.h"
#include "tools/scenes/Recipe.h"
#include "tools/scenes/Room.h"
#include "tools/scenes/Sheet.h"
#include "tools/scenes/things/Things.h"

namespace scenes {

/// A sheet that a recipe lays line by line, from the back to the front.
class Picture {
 public:
  Picture(Sheet& sheet, const Light& light, const Things& things, const Recipe& recipe);

  Sheet& sheet;
  const Light& light;
  const Things& things;
  const Room room;
  double haze = 0;  // how far off is what comes next, from 0 to 1

  /// `sea`, `leaf3`, `#AABBCC`, or a mixture: `leaf3/sky/30` has 30 % of the sky.
  std::string colour(const std::string& name) const;
  /// The word `i` of a line, or else the usual colour, in the haze.
  std::string colour(const Layer& layer, std::size_t i, const std::string& usual) const;

  /// A negative size mirrors it. Menus show the largest that is called as the hero.
  void stand(const std::string& thing, const Place& place, Chance& chance);

 private:
  const std::string hero_;
  double heroSize_ = 0;
  std::map<std::string, std::string> papers_;
};

/// How large things look at this height of a wide land.
double nearness(double y);

}  // namespace scenes
