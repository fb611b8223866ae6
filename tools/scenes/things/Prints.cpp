#include "tools/scenes/things/Prints.h"

#include <vector>

#include "tools/scenes/shapes/Shapes.h"

namespace scenes {
namespace {

/// Marks of full and of faint ink on a piece of cloth; it repeats, turned by some degrees.
struct Print {
  double width, height, turn;
  std::string marks, faint;
};

const std::vector<Print>& prints() {
  static const std::vector<Print> PRINTS = {
      {7, 7, 0, disc(1.75, 1.75, 1) + disc(5.25, 5.25, 1), ""},                       // dots
      {6, 6, 0, box(1, 0, 0.9, 6), box(3, 0, 2, 6)},                                  // ticking
      {9, 9, 0, box(0, 0, 4.5, 4.5), box(4.5, 0, 4.5, 4.5) + box(0, 4.5, 4.5, 4.5)},  // gingham
      {16, 16, 0, box(0, 7.4, 16, 1.2) + box(7.4, 0, 1.2, 16),
       box(0, 1, 16, 5) + box(1, 0, 5, 16)},  // tartan
      {13, 13, 0,
       leaf(3.2, 4.6, 3.8, 1.3, -50) + leaf(3.2, 4.6, 3.8, 1.3, 50) + disc(3.2, 1.8, 1.2) +
           leaf(9.7, 11.1, 3.8, 1.3, -50) + leaf(9.7, 11.1, 3.8, 1.3, 50) + disc(9.7, 8.3, 1.2),
       ""},                                                                    // sprigs
      {6, 6, 45, box(0, 0, 2.2, 6), box(3.6, 0, 0.8, 6)},                      // slanting stripes
      {10, 10, 0, star(2.5, 2.5, 2, 0.8, 5) + star(7.5, 7.5, 2, 0.8, 5), ""},  // stars
      {8, 8, 45, box(0, 3.5, 8, 1) + box(3.5, 0, 1, 8), ""},                   // lattice
      {9, 7, 0, polygon({{0, 2}, {4.5, 5}, {9, 2}, {9, 3.4}, {4.5, 6.4}, {0, 3.4}}), ""},  // waves
      {12, 12, 0,
       disc(3, 1.6, 1) + disc(3, 4.4, 1) + disc(1.6, 3, 1) + disc(4.4, 3, 1) + disc(9, 7.6, 1) +
           disc(9, 10.4, 1) + disc(7.6, 9, 1) + disc(10.4, 9, 1),
       ""}};  // blossoms
  return PRINTS;
}

}  // namespace

int countPrints() { return int(prints().size()); }

std::string printPattern(const std::string& name, int print, const std::string& ink) {
  const Print& cloth = prints().at(std::size_t(print));
  const auto draw = [&](const std::string& path, double alpha) {
    return path.empty() ? ""
                        : "<path fill=\"" + ink + "\" fill-opacity=\"" + digits(alpha) + "\" d=\"" +
                              path + "\"/>";
  };
  return "<pattern id=\"" + name + "\" patternUnits=\"userSpaceOnUse\" width=\"" +
         digits(cloth.width) + "\" height=\"" + digits(cloth.height) +
         "\" patternTransform=\"rotate(" + digits(cloth.turn) + ")\">" + draw(cloth.faint, 0.2) +
         draw(cloth.marks, 0.36) + "</pattern>\n";
}

}  // namespace scenes
