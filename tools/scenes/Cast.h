#pragma once

#include <string>
#include <vector>

#include "tools/scenes/Chance.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/Shapes.h"
#include "tools/scenes/Sheet.h"
#include "tools/scenes/Things.h"

namespace scenes {

/// Who appears in a picture: things by the names that they have in art/things.
class Cast {
 public:
  Cast(const Things& things, const Light& light, Sheet& sheet, Chance& chance);

  /// A recipe may leave all of this to its scene.
  std::string hero;
  std::vector<std::string> others;
  double horizon = 0;  // where the land ends, in points from the top

  bool isNamed() const { return !others.empty(); }
  /// For a recipe that names nobody.
  void orElse(const std::string& hero, const std::vector<std::string>& others);
  /// Throws std::invalid_argument for a thing that doesn't exist.
  void check() const;

  /// They fill a disc; `haze` is how far off it is, from 0 to 1.
  void paintHero(Point middle, double radius, double haze = 0);
  /// The others take turns, so that no two of a kind stand side by side.
  void paintOther(Point middle, double radius, double haze = 0);
  /// Where there is land and water: those that are at home there.
  void paintAshore(Point middle, double radius, double haze = 0);
  void paintAfloat(Point middle, double radius, double haze = 0);
  /// By its name, and mirrored at random.
  void paint(const std::string& thing, Point middle, double radius, double haze = 0);

 private:
  struct Seen {
    std::string thing;
    Point place;
  };

  std::vector<std::string> thoseThatSwim(bool swim) const;
  void paintNextOf(const std::vector<std::string>& things, Point middle, double radius,
                   double haze);

  const Things& things_;
  const Light& light_;
  Sheet& sheet_;
  Chance& chance_;
  std::vector<Seen> seen_;
};

}  // namespace scenes
