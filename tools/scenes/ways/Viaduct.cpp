/*
 * Draws a stone viaduct under a smoothed line that is divided into bays. Each pair of neighbouring
 * points carries an arch and each point a pier. Arches and piers are cut as one shape, then shade
 * and joints are printed on them, and the deck comes last because it covers their upper edges.
 */
#include <cmath>
#include <numbers>

#include "tools/scenes/Words.h"

namespace scenes {
namespace {

/// Stone arches under a line, each as wide as `bay`, with piers down to `foot`.
struct Viaduct {
  Line deck;
  double bay, foot;

  std::string arches() const {
    constexpr int BENDS = 6;
    std::string arches;
    for (std::size_t i = 0; i + 1 < deck.size(); ++i) {
      const Point a = deck[i], b = deck[i + 1];
      // The outline runs along the deck from a to b and then back under the arch, so it closes
      // without crossing itself.
      Line arch{a, b};
      for (int bend = 0; bend <= BENDS; ++bend) {
        // Half an ellipse from 0.86 of the bay to 0.14. Its top is 0.22 bays below the deck and
        // its ends are 0.62 below.
        const double turn = std::numbers::pi * bend / BENDS, part = 0.5 + 0.36 * std::cos(turn);
        arch.push_back({std::lerp(a.x, b.x, part),
                        std::lerp(a.y, b.y, part) + bay * (0.62 - 0.4 * std::sin(turn))});
      }
      arches += polygon(arch);
    }
    return arches;
  }
  /// From `left` to `right` in parts of their half width.
  std::string piers(double left, double right) const {
    // A whole pier is 0.32 bays wide at the deck and, 1.3 times that, 0.416 at the foot.
    const double half = bay * 0.16;
    std::string piers;
    for (const auto& [x, y] : deck) {
      piers += polygon({{x + half * left, y},
                        {x + half * right, y},
                        {x + half * right * 1.3, foot},
                        {x + half * left * 1.3, foot}});
    }
    return piers;
  }
  std::string joints() const {
    std::string joints;
    for (const auto& [x, y] : deck) {
      for (double joint = y + bay * 0.3; joint < foot; joint += bay * 0.22)
        joints += box(x - bay * 0.13, joint, bay * 0.16, 0.8);
    }
    return joints;
  }
};

}  // namespace

void layArches(Picture& picture, const Layer& layer, Chance&) {
  const double bay = layer.size(0);
  const Viaduct viaduct{evenly(smooth(layer.points(2)), bay), bay, layer.number(1)};
  const std::string stone = picture.colour(layer, 0, "path/dark/25");
  picture.sheet.cut(viaduct.arches() + viaduct.piers(-1, 1), stone, 2);
  // From 0.4 to 1 is the right part of each pier, which lies in shade.
  picture.sheet.print(viaduct.piers(0.4, 1) + viaduct.joints(),
                      mix(stone, picture.light.dark, 0.25));
  picture.sheet.cut(ribbon(viaduct.deck, bay * 0.14), mix(stone, picture.light.pale, 0.3), 1);
}

}  // namespace scenes
