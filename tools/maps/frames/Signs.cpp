/*
 * Draws the small pictures that stand on the maps: drawSign chooses one by its word, and drawBoat
 * makes the boat. The draw functions work around the point (0, 0), with y downwards, and stack
 * their parts from back to front; the result is then moved to its place. Tones are mixed from the
 * colour of the paper, so that a sign suits its region, while snow, cream and water are fixed.
 */
#include "tools/maps/frames/Signs.h"

#include <functional>
#include <map>

#include "tools/maps/frames/Papers.h"
#include "tools/maps/frames/Svg.h"
#include "tools/scenes/Light.h"
#include "tools/scenes/LookUp.h"

namespace maps {
namespace {

using scenes::box;
using scenes::disc;
using scenes::mix;
using scenes::polygon;

const std::string CREAM = "#F6E9D0", SNOW = "#FFFDF8", WATER = "#B0CFD6";

struct Tones {
  std::string light, lighter, dark;
};

using Sign = std::function<std::string(const Tones&)>;

// Four strips, 2.1 apart, with the left end half a point lower than the right, so the field looks
// tilted. The first has its upper right corner at -3.6 and the last at 2.7.
std::string drawField(const Tones& tones) {
  std::string rows;
  for (int i = 0; i < 4; ++i) {
    const double y = -3.6 + i * 2.1;
    rows += polygon({{-4.2, y + 0.5}, {4.2, y}, {4.2, y + 1}, {-4.2, y + 1.6}});
  }
  return fill(rows, tones.light);
}

std::string drawTree(const Tones& tones) {
  return fill(box(-0.5, 0, 1, 4.6), tones.dark) + fill(disc(0, -1.6, 3.2), tones.lighter);
}

std::string drawFir(const Tones& tones) {
  return fill(box(-0.5, 2, 1, 2.8), tones.dark) +
         fill(polygon({{-3.1, 2.7}, {0, -2}, {3.1, 2.7}}), tones.light) +
         fill(polygon({{-2.3, 0.1}, {0, -5.4}, {2.3, 0.1}}), tones.lighter);
}

std::string drawPalm(const Tones& tones) {
  std::string leaves;
  for (const double turn : {-105.0, -50.0, 0.0, 50.0, 105.0})
    leaves += scenes::leaf(0.4, -2.2, 4.6, 1.5, turn);
  return fill(polygon({{-0.9, 4.8}, {0.1, -2.4}, {0.9, -2.4}, {0.5, 4.8}}), tones.dark) +
         fill(leaves, tones.lighter);
}

std::string drawHouse(const Tones& tones) {
  return fill(box(-3.1, -0.4, 6.2, 4.7), CREAM) +
         fill(polygon({{-4.4, 0.1}, {0, -4.3}, {4.4, 0.1}}) + box(-0.9, 1.4, 1.8, 2.9), tones.dark);
}

std::string drawTower(const Tones& tones) {
  return fill(box(-4.2, -1.2, 2.6, 6), tones.light) +
         fill(box(-1.2, -5.6, 2.8, 10.4), tones.lighter) +
         fill(box(2, -2.8, 2.4, 7.6), tones.light) +
         fill(box(-0.5, -4.4, 1.4, 0.8) + box(-0.5, -2.4, 1.4, 0.8) + box(-0.5, -0.4, 1.4, 0.8) +
                  box(-0.5, 1.6, 1.4, 0.8),
              tones.dark);
}

// The first triangle is the whole mountain; the shaded right side and then the snow are laid over
// it, so the order counts.
std::string drawMountain(const Tones& tones) {
  return fill(polygon({{-5.2, 4.4}, {0, -4.4}, {5.2, 4.4}}), tones.lighter) +
         fill(polygon({{0, -4.4}, {5.2, 4.4}, {0.6, 4.4}}), tones.light) +
         fill(polygon({{0, -4.4}, {1.9, -1.2}, {0.3, -1.8}, {-1.9, -1.2}}), SNOW);
}

std::string drawLake(const Tones&) {
  return fill(polygon({{-5.2, 0}, {-2.6, -2.3}, {2.1, -1.9}, {5.2, 0.3}, {2.4, 2.3}, {-2, 2.4}}),
              WATER);
}

// Such a curve climbs only half-way to its control point: from 2.6 towards -2.8, the dune behind
// peaks at -0.1, and the one in front at -0.9.
std::string drawDune(const Tones& tones) {
  return fill("M-5.4 2.6Q-2.4 -2.8 0.6 2.6Z", tones.light) +
         fill("M-1.2 2.6Q2.2 -4.4 5.4 2.6Z", tones.lighter);
}

std::string drawIce(const Tones& tones) {
  return fill(polygon({{-5.6, 4}, {-2, -2.6}, {0.6, 1.2}, {2.4, -1.2}, {5.6, 4}}), SNOW) +
         fill(polygon({{-2, -2.6}, {0.9, 4}, {-1.2, 4}}) +
                  polygon({{2.4, -1.2}, {5.6, 4}, {3.4, 4}}),
              tones.lighter);
}

}  // namespace

std::string drawSign(const std::string& kind, Point middle, const std::string& paper) {
  // A new sign needs an entry here, under the word that the region notes use for it.
  static const std::map<std::string, Sign> SIGNS = {
      {"field", drawField}, {"tree", drawTree},        {"fir", drawFir},   {"palm", drawPalm},
      {"house", drawHouse}, {"tower", drawTower},      {"lake", drawLake}, {"dune", drawDune},
      {"ice", drawIce},     {"mountain", drawMountain}};
  const Sign& sign = scenes::lookUp(SIGNS, kind, "no sign is called ");
  // The order has to match the fields of Tones; the second takes more of the snow than the first,
  // 0.4 against 0.26.
  return placed(sign({mix(paper, SNOW, 0.26), mix(paper, SNOW, 0.4), mix(paper, INK, 0.36)}),
                middle);
}

// Scaling sits inside the placing, so `middle` itself is not scaled. The shadow comes first, then
// the sails, then the hull. At scale 1 the farthest corner, (9.4, 11.6), is 14.9 from the middle,
// just within the disc of 15 that FrameMap keeps free of waves.
std::string drawBoat(Point middle, const std::string& sail, double scale) {
  return placed("<g transform=\"scale(" + scenes::digits(scale) + ")\">" +
                    fill("M-9 6.6H13L9.4 11.6H-5.4Z", INK, 0.22) + fill("M1 -11L10.5 4H1Z", sail) +
                    fill("M-1 -7.5V4H-8Z", CREAM) + fill("M-11 5H11L7.4 10H-7.4Z", "#3C5560") +
                    "</g>\n",
                middle);
}

}  // namespace maps
