/*
 * Paints a jungle from back to front on one sheet. A dark ground comes first, then a thicket of
 * leaves, a star-shaped clearing, and blossoms, creatures and more leaves on scattered spots
 * around it. The four leaf painters share one signature and draw about (0, 0), so paintJungle can
 * take them in turn from a table and place them with a frame. The crowd with the hero is painted
 * after the spots, and a last row of leaves comes in front of it.
 */
#include <cmath>

#include "tools/scenes/Crowd.h"
#include "tools/scenes/Scene.h"

namespace scenes {
namespace {

// Leaves hang from (0, 0) and are 100 long.

void paintFan(Sheet& sheet, const std::string& green, const std::string& vein) {
  std::string blades;
  // Eleven blades stand 15 degrees apart from -75 to 75. The middle one is 100 long and the
  // outermost are 80.
  for (int i = -5; i <= 5; ++i) blades += leaf(0, 0, 100 - 4 * std::abs(i), 8.5, i * 15);
  sheet.cut(blades, green, 2.5);
  // The same angles and taper as the blades but 16 shorter, so a vein ends inside its blade: 84 in
  // 100, 64 in 80.
  for (int i = -5; i <= 5; ++i)
    sheet.print(leaf(0, 0, 84 - 4 * std::abs(i), 1.2, i * 15), vein, 0.7);
}

/// With the holes that let the wind through.
void paintSplitLeaf(Sheet& sheet, const std::string& green, const std::string& vein) {
  std::vector<Point> edge;
  // Up the right side and down the left, so that the points go round once and the outline doesn't
  // cross itself.
  for (const int side : {1, -1}) {
    for (int i = 0; i <= 6; ++i) {
      const double along = side > 0 ? i / 6.0 : 1 - i / 6.0;
      // About 16 at the stem, 46 midway and 9 at the tip.
      const double half = 46 * std::sin(0.35 + along * 2.6);
      edge.push_back({side * half, -6 - 94 * along});
      // Steps 1 to 5 get a second point at 42 % of the width, which makes the notches; stem and
      // tip stay whole. The term with side moves it on in the direction of travel.
      if (along > 0.1 && along < 0.85)
        edge.push_back({side * half * 0.42, -10 - 94 * (along + side * 0.05)});
    }
  }
  sheet.cut(polygon(edge), green, 2.5);
  sheet.print(leaf(0, 0, 94, 2, 0), vein, 0.8);
  for (int i = 1; i < 6; ++i)
    sheet.print(leaf(0, -14 * i, 36, 1.4, 52) + leaf(0, -14 * i, 36, 1.4, -52), vein, 0.6);
}

void paintBananaLeaf(Sheet& sheet, const std::string& green, const std::string& vein) {
  sheet.cut(leaf(0, 0, 100, 44, 0), green, 2.5);
  for (int i = 1; i < 10; ++i)
    sheet.print(leaf(0, -9 * i, 22, 1.1, 60) + leaf(0, -9 * i, 22, 1.1, -60), vein, 0.5);
  sheet.print(leaf(0, 0, 98, 2.6, 0), vein);
}

void paintFern(Sheet& sheet, const std::string& green, const std::string& vein) {
  std::string fronds = leaf(0, 0, 100, 4, 0);
  for (int i = 1; i < 10; ++i) {
    // The fourth pair is the longest, about 36; the ninth has shrunk to about 14.
    const double length = 36 * std::sin(0.5 + i * 0.25);
    fronds += leaf(0, -9.5 * i, length, 4.4, 62) + leaf(0, -9.5 * i, length, 4.4, -62);
  }
  sheet.cut(fronds, green, 2);
  sheet.print(leaf(0, 0, 96, 1.4, 0), vein, 0.7);
}

void paintBlossom(Sheet& sheet, Chance& chance, const Light& light) {
  const std::string petal = chance.of(light.papers), inner = chance.of(light.papers);
  const int petals = 5 + chance.upTo(2);
  std::string outer, heart;
  for (int i = 0; i < petals; ++i) {
    outer += leaf(0, 0, 40, 18, 360.0 * i / petals);
    // Half a step further than the outer petals: with five of them, these point to 36, 108 and so
    // on, into the gaps.
    heart += leaf(0, 0, 22, 7, 360.0 * (i + 0.5) / petals);
  }
  sheet.cut(outer, petal, 2.5);
  sheet.cut(heart, inner, 1);
  sheet.cut(disc(0, 0, 6), light.lamp, 1);
}

}  // namespace

/// Who hides among the leaves?
void paintJungle(Sheet& sheet, Chance& chance, const Light& light, Cast& cast) {
  cast.orElse("tiger", {"monkey", "toucan", "parrot", "sloth", "frog", "butterfly", "macaw"});
  // An initializer_list has no operator[], hence std::data below. A new painter needs the same
  // parameters.
  static constexpr auto LEAVES = {paintFan, paintSplitLeaf, paintBananaLeaf, paintFern};
  sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), mix(light.leaves[0], light.dark, 0.62));
  int next = chance.upTo(3);
  const auto paintLeaf = [&](Point root, double scale, double turn, double depth) {
    const auto frame = sheet.at(root.x, root.y, scale, turn);
    // A part of 0 leaves the green as it was, so two thirds or so of the leaves get no tint of the
    // sea.
    const std::string green =
        mix(mix(chance.of(light.leaves), light.sea, chance.oneIn(3) ? 0.35 : 0), light.dark, depth);
    std::data(LEAVES)[next++ % LEAVES.size()](
        sheet, green, mix(green, chance.oneIn(2) ? light.pale : light.dark, 0.4));
  };
  // Later leaves lie on top and are lighter: the part of dark falls from 0.5 to about 0.1.
  for (int i = 0; i < 110; ++i) {
    const Point root{chance.between(-30, 606), chance.between(-20, 640)};
    paintLeaf(root, chance.between(0.75, 1.35), chance.between(-75, 75), 0.5 - 0.4 * i / 110);
  }
  Crowd crowd(sheet, chance, light, cast);
  const Point clearing{chance.between(220, 356), chance.between(230, 346)};
  crowd.addHero(clearing, 96);
  // Where the sun comes through.
  sheet.cut(star(clearing.x, clearing.y, 116, 98, 15), mix(light.leaves[2], light.dark, 0.15), 2);
  sheet.print(star(clearing.x, clearing.y, 100, 84, 13, 10), mix(light.leaves[3], light.lamp, 0.3));
  const std::vector<Spot> spots = scatter(chance, 56, 19);
  for (const Spot& spot : spots) {
    // A spot may come no nearer than 92 to the middle with its rim: one of radius 30 must be 122
    // away.
    if (std::hypot(spot.x - clearing.x, spot.y - clearing.y) < spot.radius + 92) continue;
    if (chance.oneIn(4)) {
      const auto frame = sheet.at(spot.x, spot.y, spot.radius / 44, chance.between(0, 70));
      paintBlossom(sheet, chance, light);
      continue;
    }
    cast.paintOther({spot.x, spot.y}, spot.radius * 0.86);
    // Rooted below the spot on either side and turned inwards, so that the two leaves partly cover
    // whoever sits there.
    paintLeaf({spot.x - spot.radius * 0.7, spot.y + spot.radius * 1.25}, spot.radius / 74,
              chance.between(10, 50), 0.1);
    paintLeaf({spot.x + spot.radius * 0.8, spot.y + spot.radius * 1.25}, spot.radius / 80,
              chance.between(-50, -10), 0.2);
  }
  crowd.paint();
  // From 100 left of the middle to 98 right of it, fanning from -36 to 36 degrees, with every
  // other leaf 8 lower.
  for (int i = 0; i < 7; ++i)
    paintLeaf({clearing.x - 100 + i * 33.0, clearing.y + 122 + 8 * (i % 2)},
              chance.between(0.4, 0.6), -36 + i * 12, 0.05);
}

}  // namespace scenes
