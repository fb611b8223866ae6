/*
 * Builds a mountain range from a skyline and paints it as rock below and snow above. layRange
 * splits the skyline at its saddles and makes one Mountain of each piece, with a gully on both
 * sides and a ridge down from the summit. A mountain keeps its shade and spurs as finished shapes.
 * paintMountains therefore can paint the same shapes twice, in rock colours and then in snow
 * colours inside the snow, and the flanks run on across the snowline.
 */
#include <algorithm>
#include <cmath>
#include <utility>

#include "tools/scenes/Words.h"

namespace scenes {
namespace {

/// Breaks a line into edges of stone.
Line roughen(Chance& chance, const Line& line) {
  constexpr double EDGE = 11, REACH = 4.2;
  Line rough;
  for (std::size_t i = 0; i + 1 < line.size(); ++i) {
    const Point a = line[i], b = line[i + 1];
    const double length = std::hypot(b.x - a.x, b.y - a.y);
    // A length of 40 gives 3 pieces and so 2 new points. An edge shorter than 22 stays whole, and
    // so does one of no length, which keeps the division by the length below from ever meeting
    // zero.
    const int pieces = std::max(1, int(length / EDGE));
    rough.push_back(a);
    for (int j = 1; j < pieces; ++j) {
      // A shift of at most 0.3 of a piece keeps the points in order along the edge.
      const double part = (j + chance.between(-0.3, 0.3)) / pieces;
      // The vector it is multiplied with below is as long as the edge, so dividing by the length
      // leaves a step aside of 0.84 to 4.2, in turns to either side.
      const double off = REACH * (j % 2 ? 1 : -1) * chance.between(0.2, 1) / length;
      rough.push_back({std::lerp(a.x, b.x, part) + off * (b.y - a.y),
                       std::lerp(a.y, b.y, part) - off * (b.x - a.x)});
    }
  }
  // The corners of the line itself are kept as they are, so neighbouring edges still meet. The
  // line must have at least one point.
  rough.push_back(line.back());
  return rough;
}

/// A ridge or a gully that finds its way down.
Line descend(Chance& chance, Point from, double foot, double lean, double sway) {
  Line line{from};
  double side = chance.oneIn(2) ? sway : -sway;
  for (double y = from.y + 12; y < foot; y += chance.between(14, 30), side = -side) {
    const double depth = y - from.y;
    // The sway grows over the first 60 of depth, so the line leaves its start without a jump. The
    // lean adds up: at 0.1 it has moved 20 aside after 200.
    line.push_back(
        {from.x + lean * depth + side * std::min(1.0, depth / 60) * chance.between(0.3, 1), y});
  }
  // Ends at the foot without any sway, even if the last bend lies just above.
  line.push_back({from.x + lean * (foot - from.y), foot});
  return line;
}

/// Its ridge parts the light side on the left from the one in shade.
class Mountain {
 public:
  Mountain(Line left, Line ridge, Line right, const Line& rightEdge)
      : left_(std::move(left)), ridge_(std::move(ridge)), right_(std::move(right)) {
    // Runs from the summit along the right edge to the saddle, down the gully and back up the
    // ridge. This closes only if the ridge starts where the edge does and the gully where it ends.
    // It reads the members, since the arguments have already been moved from.
    Line shade = rightEdge;
    shade.insert(shade.end(), right_.begin(), right_.end());
    shade.insert(shade.end(), ridge_.rbegin(), ridge_.rend());
    shade_ = polygon(shade);
  }

  /// To the left they have a dark flank, to the right a lit one.
  void addSpurs(Chance& chance, double foot) {
    constexpr double LONGEST = 100;
    bool toLeft = chance.oneIn(2);
    for (double y = ridge_.front().y + chance.between(8, 22); y < foot - 20; toLeft = !toLeft) {
      // Measured 30 further down, where the flank is wider. To the left it is negative, and that
      // sign goes on into the reach and decides how the spur is built.
      const double room = reachAt(toLeft ? left_ : right_, y + 30) - reachAt(ridge_, y + 30);
      const double reach = std::clamp(room, -LONGEST, LONGEST) * chance.between(0.4, 0.95),
                   drop = std::abs(reach) * chance.between(0.9, 1.6);
      (toLeft ? darkFlanks_ : litFlanks_) += spur(chance, y, reach, drop);
      // Spurs overlap, as the next starts after 0.16 to 0.4 of this one's drop. At least 9 are
      // added, so that narrow flanks neither crowd nor stall the loop.
      y += std::max(9.0, drop * chance.between(0.16, 0.4));
    }
  }

  void paint(Sheet& sheet, const std::string& lit, const std::string& shade) const {
    sheet.print(shade_, shade);
    sheet.print(darkFlanks_, mix(lit, shade, 0.62));
    sheet.print(litFlanks_, mix(shade, lit, 0.3));
  }

  /// Crags and cracks, another mixture on each mountain.
  void paintStone(Sheet& sheet, Chance& chance, const Light& light, double top) const {
    constexpr double ROOM = 210;
    // A box around the mountain, not its outline; the caller has to clip what falls beside it.
    const Point from{left_.front().x, top}, to{right_.front().x, ridge_.back().y};
    const int cracks = chance.upTo(2);
    const double slope = chance.between(20, 60);
    std::string dark, pale;
    for (int i = 0; i < (to.x - from.x) * (to.y - from.y) / ROOM; ++i) {
      const double x = chance.between(from.x, to.x), y = chance.between(from.y, to.y),
                   size = chance.between(2.5, 8);
      // Cracks are a share of the stones: none if 0 was drawn above, one or two of the three
      // outcomes otherwise. The rest become crags.
      if (chance.upTo(2) < cracks) {
        (chance.oneIn(2) ? dark : pale) +=
            leaf(x, y, 2.2 * size, 1.3, chance.oneIn(3) ? -slope : slope);
      } else {
        // Both halves share the edge from the tip down, and the pale one lies on the left like the
        // light side of the mountain.
        pale += polygon({{x - size, y}, {x, y - size}, {x - size * 0.2, y}});
        dark += polygon({{x - size * 0.2, y}, {x, y - size}, {x + size * 0.7, y}});
      }
    }
    sheet.print(dark, light.dark, 0.17);
    sheet.print(pale, light.pale, 0.26);
  }

 private:
  std::string spur(Chance& chance, double y, double reach, double drop) const {
    const double under = y + drop * chance.between(0.4, 0.7);
    const Point root{reachAt(ridge_, y), y}, end{root.x + reach, y + drop},
        back{reachAt(ridge_, under), under},
        bend{root.x + reach * chance.between(0.35, 0.6), y + drop * chance.between(0.25, 0.5)},
        inner{std::lerp(back.x, end.x, chance.between(0.3, 0.6)),
              std::lerp(back.y, end.y, chance.between(0.3, 0.5))};
    // The corners are listed in opposite order, so that spurs to the left and to the right run the
    // same way round.
    return reach < 0 ? polygon({root, back, inner, end, bend})
                     : polygon({root, bend, end, inner, back});
  }

  Line left_, ridge_, right_;  // gully, ridge, gully
  std::string shade_, darkFlanks_, litFlanks_;
};

/// Its lower edge has tongues that run down.
std::string snowAbove(Chance& chance, double snowline) {
  constexpr double BEYOND = 30;
  Line edge{{Sheet::SIDE + BEYOND, -10}};
  bool isTongue = false;
  // Goes from right to left and is closed above the sheet. It spans the whole width, so the snow
  // relies on being clipped to the mountains.
  for (double x = Sheet::SIDE + BEYOND; x > -BEYOND; x -= chance.between(4, 16)) {
    const double low = snowline + 14 * std::sin(x / 37 + snowline);
    edge.push_back({x, low + (isTongue ? chance.between(4, 30) : -chance.between(0, 14))});
    isTongue = !isTongue;
  }
  edge.push_back({-BEYOND, -10});
  return polygon(edge);
}

/// The places between mountains, and both ends.
std::vector<std::size_t> saddlesOf(const Line& skyline) {
  std::vector<std::size_t> saddles{0};
  for (std::size_t i = 1; i + 1 < skyline.size(); ++i) {
    // In a level valley only its last point counts: with heights of 50, 90, 90 and 40 it is the
    // second 90, as y grows downwards.
    if (skyline[i].y >= skyline[i - 1].y && skyline[i].y > skyline[i + 1].y) saddles.push_back(i);
  }
  saddles.push_back(skyline.size() - 1);
  return saddles;
}

/// In four colours: lit and shady rock, lit and shady snow.
void paintMountains(Picture& picture, const Layer& layer, Chance& chance,
                    const std::string& outline, const std::vector<Mountain>& mountains) {
  constexpr double SNOW = 0.4;  // shines through the haze
  Sheet& sheet = picture.sheet;
  const std::string lit = picture.colour(layer, 0, "path/paper1/25"),
                    shade = picture.colour(layer, 1, "sea/dark/20");
  sheet.cut(outline, lit, 3);
  // Holds for the rock and for the snow, which otherwise would lie on the sky as well.
  const auto inside = sheet.within(outline);
  for (const Mountain& mountain : mountains) {
    mountain.paint(sheet, lit, shade);
    mountain.paintStone(sheet, chance, picture.light, layer.number(0) - 20);
  }
  // Colours are looked up with the haze of the picture, so it is lowered only for the two of the
  // snow and then put back. A haze of 0.5 counts as 0.2 for them.
  const double haze = std::exchange(picture.haze, picture.haze * SNOW);
  const std::string snow = picture.colour(layer, 2, "pale"),
                    ice = picture.colour(layer, 3, "sky/pale/40"),
                    above = snowAbove(chance, layer.number(0));
  picture.haze = haze;
  sheet.cut(above, snow, 1.5);
  // Narrows the clip once more: the second painting of each mountain stays on the snow.
  const auto higher = sheet.within(above);
  for (const Mountain& mountain : mountains) mountain.paint(sheet, snow, ice);
}

}  // namespace

/// Mountains side by side: their skyline runs from left to right, through every summit and saddle.
void layRange(Picture& picture, const Layer& layer, Chance& chance) {
  const double foot = layer.number(1);
  const Line skyline = layer.points(2);
  const auto at = [&](std::size_t i) { return skyline.begin() + std::ptrdiff_t(i); };
  const std::vector<std::size_t> saddles = saddlesOf(skyline);
  std::vector<Mountain> mountains;
  Line outline, left = descend(chance, skyline.front(), foot, 0, 5);
  for (std::size_t i = 0; i + 1 < saddles.size(); ++i) {
    const auto from = at(saddles[i]), to = at(saddles[i + 1]);
    // The highest point between two saddles, both included, as a range may begin or end with its
    // summit.
    const auto summit = std::min_element(from, to + 1, [](Point a, Point b) { return a.y < b.y; });
    const Line leftEdge = roughen(chance, {from, summit + 1}),
               rightEdge = roughen(chance, {summit, to + 1}),
               right = descend(chance, *to, foot, chance.between(-0.06, 0.06), 6);
    // The outline takes the same roughened edges as the shade. Roughening them again would give
    // other points, and the shade would no longer follow the skyline.
    outline.insert(outline.end(), leftEdge.begin(), leftEdge.end());
    outline.insert(outline.end(), rightEdge.begin(), rightEdge.end());
    mountains.emplace_back(left, descend(chance, *summit, foot, chance.between(-0.12, 0.2), 11),
                           right, rightEdge);
    mountains.back().addSpurs(chance, foot);
    // Neighbours share one gully, so that no gap opens between them.
    left = right;
  }
  paintMountains(picture, layer, chance, polygon(downTo(outline, foot)), mountains);
}

}  // namespace scenes
