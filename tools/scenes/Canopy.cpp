/*
 * Grows a tree by recursion and fills it with a crowd. The branches are worked out first as lines
 * with widths, then painted, and the points along the thinner ones become the twigs. Those twigs
 * serve twice: leaves are scattered around them, and the crowd asks how near a place is to one.
 * Figures are painted last, over the leaves.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"
#include "tools/scenes/Sky.h"

namespace scenes {
namespace {

struct Branch {
  std::vector<Point> line;
  double width;
};

// An angle of 0 points up and a positive one to the right. Every branch is shorter than its
// parent, by a factor of 0.86 at most, which ends the recursion: from a length of 138, a way from
// root to tip has 5 to 10 branches.
void grow(Chance& chance, Point from, double angle, double length, double width,
          std::vector<Branch>& branches) {
  if (length < 34) return;
  Branch branch{{from}, width};
  Point at = from;
  // Only the trunk, with its 50, is wider than 40 and stays straight; its forks have 34.
  const double bend = width > 40 ? 0 : chance.between(-0.2, 0.2);
  for (int i = 0; i < 4; ++i) {
    angle += bend * 0.5;
    at = {at.x + length / 4 * std::sin(angle), at.y - length / 4 * std::cos(angle)};
    branch.line.push_back(at);
  }
  // A parent enters the list before its children, so they are painted over it.
  branches.push_back(branch);
  const double spread = chance.between(0.38, 0.62);
  grow(chance, at, angle - spread, length * chance.between(0.74, 0.86), width * 0.68, branches);
  grow(chance, at, angle + spread, length * chance.between(0.74, 0.86), width * 0.68, branches);
  // A thick branch also sends one off sideways from its halfway point. The point is read from the
  // local branch, since the calls above add to branches and may move its elements.
  if (width > 16)
    grow(chance, branch.line[2], angle + (chance.oneIn(2) ? 1.15 : -1.15), length * 0.72,
         width * 0.5, branches);
}

}  // namespace

/// An old tree that has room for everyone.
void paintCanopy(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("toucan", {"parrot", "monkey", "lanterns", "butterfly", "beehives", "koala"});
  const double ground = cast.horizon > 0 ? cast.horizon : 500;
  paintSky(sheet, chance, light, ground);
  for (int i = 0; i < 3; ++i)
    sheet.cut(waves(-chance.between(0, 200), ground - 30 + i * 26, Sheet::SIDE + 20,
                    Sheet::SIDE + 10, chance.between(200, 340), 12),
              mix(mix(light.ground, light.leaves[std::size_t(i)], 0.5), light.haze, 0.3 - i * 0.15),
              2.5);
  std::vector<Branch> branches;
  const Point root{chance.between(250, 326), ground + 34};
  grow(chance, root, chance.between(-0.08, 0.08), 138, 50, branches);
  const std::string bark = mix(light.papers[4], light.dark, 0.55);
  // The roots come before the trunk, which then covers their upper ends.
  for (const int side : {-1, 1}) {
    for (int i = 0; i < 3; ++i)
      sheet.cut(ribbon({{root.x, root.y - 34},
                        {root.x + side * (18 + i * 16.0), root.y - 8 + i * 4},
                        {root.x + side * (50 + i * 26.0), root.y + 8 + i * 9}},
                       17 - i * 3),
                bark, 1.5);
  }
  for (const Branch& branch : branches) {
    sheet.cut(ribbon(branch.line, branch.width), bark, 2.5);
    sheet.print(ribbon(branch.line, branch.width * 0.18), mix(bark, light.pale, 0.3), 0.8);
  }
  std::vector<Point> twigs;
  for (const Branch& branch : branches) {
    // The trunk and its two forks, with 50 and 34, stay bare. The first point of a line is left
    // out because it lies on the parent.
    if (branch.width < 30) twigs.insert(twigs.end(), branch.line.begin() + 1, branch.line.end());
  }
  for (const Point& twig : twigs) {
    for (int i = 0; i < 7; ++i) {
      const double x = twig.x + chance.between(-26, 26), y = twig.y + chance.between(-26, 26);
      // Picks the green by place, from the upper left to the lower right: at a quarter of both
      // sides it is int(1.5) = 1, and from the middle of the sheet on it is 3. A third of the
      // leaves draw theirs at random, which blurs the borders.
      const int part = std::clamp(int((x / Sheet::SIDE + y / Sheet::SIDE) * 3), 0, 3);
      const std::string green =
          mix(light.leaves[std::size_t(chance.oneIn(3) ? chance.upTo(3) : part)],
              chance.of(light.papers), chance.oneIn(6) ? 0.6 : 0.05);
      sheet.cut(leaf(x, y, chance.between(16, 30), chance.between(7, 13), chance.between(0, 360)),
                green, 1.4);
    }
  }
  Crowd crowd(sheet, chance, light, cast);
  crowd.addHero({root.x + chance.between(-60, 60), 236 + chance.between(-30, 20)}, 76);
  crowd.addOthers(
      [&](Point p) {
        // Gives the size for a figure at p: 31 on the ground, 33 within 17 units of a twig, and 0
        // in the open air, where nothing would hold it.
        if (p.y > ground + 16) return 31.0;
        double nearest = Sheet::SIDE;
        for (const Point& twig : twigs)
          nearest = std::min(nearest, std::hypot(p.x - twig.x, p.y - twig.y));
        return nearest > 17 ? 0.0 : 33.0;
      },
      0.62);
  crowd.paint();
}

}  // namespace scenes
