/*
 * Paints water, the islands in it and the frame of a map. The sea is built from its upper edge
 * down, each wave covering all that lies below its crest. Islands aren't listed in the layer but
 * follow from the places that the picture's room counts as ashore, so these must be known before
 * layIsles runs. One Archipelago then yields every shoal, beach and meadow as the same coast,
 * wider or narrower, and tells paintGrowth where plants may stand.
 */
#include <algorithm>
#include <cmath>
#include <numbers>

#include "tools/scenes/Words.h"
#include "tools/scenes/ground/Growth.h"

namespace scenes {
namespace {

struct Island {
  Point middle;
  double reach;
  std::vector<double> capes;  // how far the shore lies, all around
};

/// Land lies under everything that doesn't swim, and grows together where it meets.
class Archipelago {
 public:
  Archipelago(Chance& chance, const std::vector<Place>& ashore) {
    constexpr int CAPES = 13;
    for (const auto& [x, y, size] : ashore) {
      // A thing of size 100 gets land that reaches 56.5 from a middle 5 above its foot. The 9
      // leaves some shore around tiny things.
      Island island{{x, y - 0.05 * size}, 0.475 * size + 9, {}};
      // Drawn once for each island, so that all coasts asked for later follow the same bays.
      for (int i = 0; i < CAPES; ++i) island.capes.push_back(chance.between(0.82, 1.16));
      islands_.push_back(island);
    }
  }

  /// `more` points off the shore, or inland.
  std::string coast(double more) const {
    std::string path;
    for (const auto& [middle, reach, capes] : islands_) {
      Line shore;
      for (std::size_t i = 0; i < capes.size(); ++i) {
        // Without the lower bound small islands would turn inside out: a size of 20 reaches 18.5,
        // a cape of 0.82 makes that 15.2, and 16 inland from there is already below zero.
        const double angle = 2 * std::numbers::pi * double(i) / double(capes.size()),
                     far = std::max(2.0, reach * capes[i] + more);
        shore.push_back(
            {middle.x + far * std::cos(angle), middle.y + far * SQUASH * 1.1 * std::sin(angle)});
      }
      // All islands share one path, so that those that overlap are filled as one piece of land.
      path += blob(shore);
    }
    return path;
  }
  bool holds(Point p, double margin) const {
    return std::any_of(islands_.begin(), islands_.end(), [&](const Island& island) {
      // Undoes the squash to measure in a circle and leaves the capes aside. Once the margin
      // exceeds 0.9 of the reach, the island holds nothing.
      return std::hypot(p.x - island.middle.x, (p.y - island.middle.y) / SQUASH) <
             0.9 * island.reach - margin;
    });
  }

 private:
  std::vector<Island> islands_;
};

}  // namespace

/// Wave lies over wave, each in its own blue, and every stretch has other ripples.
void laySea(Picture& picture, const Layer& layer, Chance& chance) {
  const double top = layer.number(0);
  const bool isFromAbove = top == 0;
  const auto sizeAt = [&](double y) { return isFromAbove ? 1 : nearness(y); };
  const auto hazeAt = [&](double y) {
    // Half haze at the horizon and none at the lower edge. Halfway between them it is 0.5 times
    // 0.5 to the power of 1.5, about 0.18.
    return isFromAbove ? 0 : 0.5 * std::pow((Sheet::SIDE - y) / (Sheet::SIDE - top), 1.5);
  };
  const Light& light = picture.light;
  Sheet& sheet = picture.sheet;
  sheet.print(box(0, top, Sheet::SIDE, Sheet::SIDE), mix(light.sea, light.haze, hazeAt(top)));
  for (double y = top + 5; y < Sheet::SIDE;) {
    const double size = sizeAt(y), length = size * chance.between(44, 80);
    const std::string blue =
        mix(mix(light.sea, chance.oneIn(2) ? light.sky : light.dark, chance.between(0, 0.22)),
            light.haze, hazeAt(y));
    // Begins up to one length outside the sheet, so that the crests of different waves don't line
    // up.
    const double left = -chance.between(0, length), height = size * chance.between(5, 9);
    const auto wave = [&](double crest) {
      return waves(left, crest, Sheet::SIDE + 10, Sheet::SIDE + 10, length, height);
    };
    sheet.cut(wave(y), mix(blue, light.pale, 0.38), 1);
    sheet.print(wave(y + 1.8), blue);
    std::string ripples;
    for (double x = chance.between(0, 40); x < Sheet::SIDE; x += size * chance.between(30, 70)) {
      // At most 14 sizes down, while the next wave starts at least 18 down and covers what reaches
      // below it.
      const double at = y + size * chance.between(9, 14);
      const int kind = chance.upTo(3);
      if (kind == 0) ripples += limb({{x, at}, {x + 7, at - 3}, {x + 14, at}}, 1.8, 0.6);
      if (kind == 1) ripples += box(x, at, 12, 1.4) + box(x + 5, at + 4, 9, 1.4);
      if (kind == 2) ripples += disc(x, at, 1.6) + disc(x + 6, at - 3, 1.2);
      if (kind == 3) ripples += leaf(x, at, 16, 1.6, 88);
    }
    sheet.print(ripples, light.pale, 0.5);
    y += size * chance.between(18, 27);
  }
}

void layIsles(Picture& picture, const Layer& layer, Chance& chance) {
  const Light& light = picture.light;
  Sheet& sheet = picture.sheet;
  const Archipelago land(chance, picture.room.ashore());
  // From the widest band to the narrowest, each for all islands at once. Done island by island,
  // the shoal of one would cover the meadow of its neighbour.
  sheet.print(land.coast(30), light.pale, 0.13);
  sheet.print(land.coast(16), mix(light.sea, light.pale, 0.34));
  sheet.print(land.coast(5), light.pale, 0.6);
  sheet.cut(land.coast(0), light.path, 3);
  sheet.print(land.coast(-6), mix(light.ground, light.leaves[2], 0.3));
  sheet.print(land.coast(-16), mix(light.ground, light.leaves[1], 0.4));
  // paintGrowth needs at least one thing to choose from.
  if (layer.words().empty()) return;
  paintGrowth(picture, chance, {layer.words(), 0, Sheet::SIDE, 10, 18, 0.7},
              [&](Point foot, double size) { return land.holds(foot, 0.15 * size + 5); });
}

/// The edge of a map.
void layMargin(Picture& picture, const Layer&, Chance&) {
  constexpr double WIDTH = 13, STEP = Sheet::SIDE / 24;
  Sheet& sheet = picture.sheet;
  const std::string& red = picture.light.papers[0];
  const std::string hole =  // it runs the other way
      box(Sheet::SIDE - WIDTH, WIDTH, 2 * WIDTH - Sheet::SIDE, Sheet::SIDE - 2 * WIDTH);
  sheet.cut(box(0, 0, Sheet::SIDE, Sheet::SIDE) + hole, picture.light.pale, 2);
  std::string dashes;
  for (double at = 0; at < Sheet::SIDE; at += 2 * STEP) {
    // The upper and the right edge take the even steps, the lower and the left one the odd steps.
    // Each dash is 6 wide with 3.5 on both sides, which fills the 13 of the frame.
    dashes += box(at, 3.5, STEP, 6) + box(at + STEP, Sheet::SIDE - 9.5, STEP, 6) +
              box(3.5, at + STEP, 6, STEP) + box(Sheet::SIDE - 9.5, at, 6, STEP);
  }
  sheet.print(dashes, red);
  for (const double x : {0.0, Sheet::SIDE - WIDTH}) {
    for (const double y : {0.0, Sheet::SIDE - WIDTH}) sheet.cut(box(x, y, WIDTH, WIDTH), red, 1);
  }
}

}  // namespace scenes
