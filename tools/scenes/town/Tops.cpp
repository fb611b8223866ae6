/*
 * Paints what rises above the wall of a house. paintTop starts with the roof, which lies behind,
 * then sets a gable, battlements or domes before it; eaves need nothing more. These begin 0.1 m
 * below the top of the wall, and paintFront cuts the wall afterwards, which hides their feet.
 * Depth into the house is a negative distance out from the wall.
 */
#include <algorithm>
#include <cmath>

#include "tools/scenes/town/Fronts.h"

namespace scenes {
namespace {

constexpr double DEPTH = 8;  // of a house

/// The outline of a gable, from the left end of the wall to its right.
Line gableOf(Front::Top top, double width, double height) {
  constexpr int STEPS = 16;
  constexpr double STAIR = 1.1;
  Line corners;
  for (int i = 0; i <= STEPS; ++i) {
    // The rise goes from 0 at both ends to 1 in the middle.
    const double part = double(i) / STEPS, rise = 1 - std::abs(2 * part - 1);
    const double x = width * part;
    // A front of 6.4 m gets a peak 3.52 m high.
    if (top == Front::Top::gable) corners.push_back({x, height + 0.55 * width * rise});
    // The sine runs through about one and a half waves on the way up and is close to 0 at both
    // ends, so the flanks swing while the peak stays near 3.6 m.
    if (top == Front::Top::curls)
      corners.push_back({x, height + 3.6 * rise + 0.7 * std::sin(rise * 9.4)});
    // The power of 1.5 makes the flanks hollow: nearly flat at the ends and steeper towards the
    // peak.
    if (top == Front::Top::swept)
      corners.push_back({x, height + 0.7 * width * std::pow(rise, 1.5)});
    if (top == Front::Top::steps && i % 2 == 0) {
      const double low = height + STAIR * std::min(i, STEPS - i) / 2,
                   high = low + (i < STEPS / 2 ? STAIR : -STAIR);
      corners.push_back({x, low});
      if (i != STEPS / 2 && i != STEPS) corners.push_back({x, high});
    }
  }
  return corners;
}

void paintGable(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  const double width = front.width, height = front.height - 0.1;
  Line corners = gableOf(front.top, width, height);
  picture.sheet.cut(wall.shape(corners), front.trim, 2);
  // The same outline, drawn in, leaves the trim as a border. A peak of 3.52 m comes down to 3.52 *
  // 0.95 - 0.2 = 3.14, and the max keeps low corners from sinking below the foot.
  for (Point& corner : corners) {
    corner.x = width / 2 + (corner.x - width / 2) * 0.93;
    corner.y = height + std::max(0.0, (corner.y - height) * 0.95 - 0.2);
  }
  picture.sheet.print(wall.shape(corners), front.wall);
  picture.sheet.cut(wall.arch(width / 2 - 0.5, height + 0.6, 1, 1.5), front.trim, 0.8);
  picture.sheet.print(wall.arch(width / 2 - 0.36, height + 0.7, 0.72, 1.25),
                      site.far(picture.light.dark));
}

void paintBattlements(const Site& site) {
  const double h = site.front.height - 0.1;
  // Teeth of 0.6 m with gaps of 0.4. The test keeps the last one clear of the end: at 6.4 m there
  // are six, from 0.1 to 5.1.
  for (double x = 0.1; x + 0.7 < site.front.width; x += 1) {
    site.picture.sheet.cut(
        site.wall.shape({{x, h}, {x, h + 0.6}, {x + 0.3, h + 1}, {x + 0.6, h + 0.6}, {x + 0.6, h}}),
        site.front.wall, 1);
  }
}

void paintDome(const Site& site, double middle, double half) {
  constexpr int STEPS = 14;
  const auto& [picture, chance, wall, front, neighbours] = site;
  const double foot = front.height - 0.1;
  Line onion;
  for (int i = 0; i <= STEPS; ++i) {
    const double part = double(i) / STEPS, side = std::abs(2 * part - 1);
    // The dome is widest near 0.86 of the way out from its middle line and draws in below that, to
    // 1 - 0.14 * 2 = 0.72 of half at its foot.
    const double across = side > 0.86 ? 1 - (side - 0.86) * 2 : std::pow(side / 0.86, 0.62);
    onion.push_back({middle + (part < 0.5 ? -half : half) * across,
                     foot + half * (0.5 + 2.1 * std::pow(1 - side, 0.8))});
  }
  // The drum reaches up to 0.7 of half and the onion starts at 0.5, so the onion, cut later,
  // covers the joint.
  picture.sheet.cut(wall.box(middle - half * 0.8, foot, half * 1.6, half * 0.7), front.trim, 1);
  picture.sheet.cut(wall.shape(onion), front.wood, 1.5);
  // The spike starts at 2.4 of half, below the onion's tip at 2.6, so that the two join.
  picture.sheet.cut(wall.box(middle - 0.07, foot + half * 2.4, 0.14, half * 0.8), front.trim, 0.8);
}

/// Whether one looks down on a flat roof, or stands below it.
bool isSeenFromAbove(const Wall& wall, double width, double high) {
  const Point from = wall.at(0, high), to = wall.at(width, high),
              back = wall.at(width / 2, high, -DEPTH);
  // The sign tells on which side of the front edge the back one lies. With y growing downwards, an
  // edge from (0, 0) to (10, 0) and a back at (5, -3) give -30 < 0: the back looks higher, so the
  // roof shows. Seen edge-on, it doesn't.
  return (to.x - from.x) * (back.y - from.y) < (to.y - from.y) * (back.x - from.x);
}

/// Its ridge runs along the street. Where one looks along the wall, one sees the side, too.
void paintRoof(const Site& site) {
  const auto& [picture, chance, wall, front, neighbours] = site;
  const Light& light = picture.light;
  const double width = front.width, low = front.height, high = low + front.roof,
               end = wall.looksRight() ? 0 : width;
  // A corner house has its other front where this side would be. With a flat roof the ridge is as
  // high as the walls, and the side becomes a plain block.
  if (!front.isCorner) {
    picture.sheet.cut(polygon({wall.at(end, 0), wall.at(end, low), wall.at(end, high, -DEPTH / 2),
                               wall.at(end, low, -DEPTH), wall.at(end, 0, -DEPTH)}),
                      mix(front.wall, light.dark, 0.14), 0);
  }
  if (front.roof > 0) {
    const std::string tiles = mix(light.papers[0], light.dark, chance.between(0, 0.25));
    // Only the slope towards the street, from the top of the wall to the ridge half a DEPTH behind
    // it.
    picture.sheet.cut(wall.ledge(0, width, low, -DEPTH / 2, high), site.far(tiles), 1.5);
  } else {
    // Chosen before the test below, so the draws on chance are the same whether the roof shows or
    // not.
    const std::string floor =
        chance.oneIn(2) ? light.leaves[2] : mix(light.path, chance.of(light.papers), 0.4);
    if (isSeenFromAbove(wall, width, low))
      picture.sheet.cut(wall.ledge(0, width, low, -DEPTH, low), site.far(floor), 0);
  }
}

}  // namespace

void paintTop(const Site& site) {
  const double width = site.front.width;
  paintRoof(site);
  if (site.front.top == Front::Top::battlements) {
    paintBattlements(site);
  } else if (site.front.top == Front::Top::domes) {
    // Three domes of 0.3 of the width, the middle one in front. On 6.4 m they span 0 to 1.92, 4.48
    // to 6.4 and 2.24 to 4.16.
    for (const double part : {0.15, 0.85, 0.5}) paintDome(site, width * part, width * 0.15);
  } else if (site.front.top != Front::Top::eaves) {
    paintGable(site);
  }
}

}  // namespace scenes
