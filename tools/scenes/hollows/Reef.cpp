#include <cmath>

#include "tools/scenes/Words.h"
#include "tools/scenes/hollows/Hollow.h"

namespace scenes {
namespace {

// Corals grow from (0, 0) upwards and are about 100 high.

std::string branches(Chance& chance, Point from, double length, double turn, double width) {
  const double angle = turn * DEGREE;
  const Point to{from.x + length * std::sin(angle), from.y - length * std::cos(angle)};
  std::string path = limb({from, to}, width, width * 0.8) + disc(to.x, to.y, width * 0.45);
  if (length < 17) return path;
  for (const int side : {-1, 1})
    path += branches(chance, to, length * 0.72, turn + side * chance.between(16, 38), width * 0.8);
  return path;
}

void paintStaghorn(Sheet& sheet, Chance& chance, const std::string& colour, const std::string&) {
  sheet.cut(branches(chance, {0, 6}, 36, chance.between(-10, 10), 11), colour, 2);
}

void paintBrain(Sheet& sheet, Chance&, const std::string& colour, const std::string& mark) {
  sheet.cut(dome(0, 8, 44, 62), colour, 3);
  std::string folds;
  for (int i = 0; i < 4; ++i) {
    const double y = -4 - i * 13, half = 40 - i * 7;
    folds += ribbon({{-half, y}, {-half / 2, y - 9}, {0, y + 2}, {half / 2, y - 9}, {half, y}}, 3);
  }
  sheet.print(folds, mark);
}

void paintTubes(Sheet& sheet, Chance& chance, const std::string& colour, const std::string& mark) {
  for (int i = 0; i < 5; ++i) {
    const double height = chance.between(44, 104), left = -42 + i * 17;
    sheet.cut(arch(left, 8 - height, 18, height), i % 2 ? colour : mix(colour, mark, 0.3), 2);
    sheet.print(oval(left + 9, 14 - height, 6.6, 4), mix(colour, "#10202C", 0.55));
  }
}

void paintSeaFan(Sheet& sheet, Chance&, const std::string& colour, const std::string& mark) {
  std::string blades, ribs;
  for (int i = -5; i <= 5; ++i) {
    blades += leaf(0, 6, 96 - 3 * std::abs(i), 11, i * 13);
    ribs += leaf(0, 6, 80 - 3 * std::abs(i), 1.6, i * 13);
  }
  sheet.cut(blades, colour, 2);
  sheet.print(ribs, mark);
}

void paintAnemone(Sheet& sheet, Chance& chance, const std::string& colour,
                  const std::string& mark) {
  std::string arms[2];
  for (int i = -5; i <= 5; ++i) {
    const double tip = i * 9.5 + chance.between(-4, 4), top = -60 + i * i + chance.between(-8, 8);
    arms[i & 1] += limb({{i * 4.0, 4}, {i * 6.0, -26}, {tip, top}}, 8, 6) + disc(tip, top, 5.4);
  }
  sheet.cut(arms[0], mix(colour, mark, 0.3), 1.5);
  sheet.cut(arms[1], colour, 1.5);
  sheet.cut(dome(0, 10, 26, 22), mix(colour, mark, 0.4), 2);
}

void paintWeed(Sheet& sheet, Chance& chance, const std::string& colour, const std::string&) {
  const double sway = chance.between(0, 6);
  const auto at = [&](double along) {
    return Point{9 * std::sin(along * 7 + sway), 8 - 130 * along};
  };
  sheet.cut(limb({at(0), at(0.2), at(0.4), at(0.6), at(0.8), at(1)}, 5, 2), colour, 2);
  std::string leaves;
  for (double along = 0.12; along < 1; along += 0.15) {
    const Point from = at(along);
    leaves += leaf(from.x, from.y, 26, 7, 48) + leaf(from.x, from.y, 26, 7, -48);
  }
  sheet.cut(leaves + leaf(at(1).x, at(1).y, 22, 6, 0), colour, 1.5);
}

void paintSponge(Sheet& sheet, Chance& chance, const std::string& colour, const std::string& mark) {
  sheet.cut("M-16 8Q-10 -20 -34 -62Q0 -78 34 -62Q10 -20 16 8Z", colour, 2.5);
  sheet.print(oval(0, -64, 32, 9), mix(colour, "#10202C", 0.5));
  std::string dots;
  for (int i = 0; i < 9; ++i)
    dots += disc(chance.between(-12, 12) * (1 + i * 0.1), -4 - i * 5.4, 2.2);
  sheet.print(dots, mark);
}

/// Rocks and corals around the place where the light falls in.
class Bank {
 public:
  Bank(Picture& picture, const Layer& layer, Chance& chance)
      : sheet_(picture.sheet),
        chance_(chance),
        light_(picture.light),
        hollow_(layer),
        far_(depthOf(picture)) {}

  void paint() {
    sheet_.cut(hollow_.wall(chance_), tone(mix(light_.papers[2], light_.dark, 0.3)), 3);
    for (const double out : {1.0, 1.13}) {
      hollow_.plant(chance_, out, 41, [&](Point root, double inwards) {
        paintCoral(root, inwards * 0.6 + chance_.between(-14, 14));
      });
    }
  }

 private:
  std::string tone(const std::string& colour) const {
    return mix(colour, mix(light_.sky, light_.sea, 0.35), 0.78 * far_);
  }

  void paintCoral(Point root, double turn) {
    static const std::vector CORALS = {paintStaghorn, paintBrain, paintTubes,  paintSeaFan,
                                       paintAnemone,  paintWeed,  paintSponge, paintWeed};
    const auto paint = chance_.of(CORALS);
    const auto frame =
        sheet_.at(root.x, root.y, (0.3 + 0.42 * (1 - far_)) * chance_.between(0.75, 1.2), turn);
    const std::string colour = tone(chance_.of(paint == paintWeed ? light_.leaves : light_.papers));
    paint(sheet_, chance_, colour, mix(colour, chance_.oneIn(2) ? light_.pale : light_.dark, 0.4));
  }

  Sheet& sheet_;
  Chance& chance_;
  const Light& light_;
  const Hollow hollow_;
  const double far_;
};

/// Light falls through the waves.
void paintRays(Sheet& sheet, Chance& chance, const Light& light, double x, double top) {
  std::string rays;
  for (int i = -7; i <= 7; ++i) {
    const double to = x + i * 78 + chance.between(-20, 20), width = chance.between(8, 26);
    rays += polygon(
        {{x + i * 20.0 - 4, top}, {x + i * 20.0 + 6, top}, {to + width, 590}, {to - width, 590}});
  }
  sheet.print(rays, light.pale, 0.13);
}

void paintWater(Sheet& sheet, Chance& chance, const Light& light, double top) {
  constexpr int DEPTHS = 12;
  const std::string shallow = mix(mix(light.sea, "#22B7C9", light.night ? 0.1 : 0.55), light.pale,
                                  light.night ? 0.1 : 0.32),
                    deep = mix(mix(light.sea, "#0F5FA8", 0.4), light.dark, 0.25);
  for (int i = 0; i < DEPTHS; ++i) {
    const double y = top + (Sheet::SIDE - top) * i / DEPTHS;
    sheet.print(waves(-chance.between(0, 90), y - 12, Sheet::SIDE + 20, Sheet::SIDE + 10,
                      chance.between(120, 260), 9),
                mix(shallow, deep, std::pow(i / 11.0, 0.8)));
  }
  std::string bubbles;
  for (int i = 0; i < 90; ++i)
    bubbles += disc(chance.between(0, Sheet::SIDE), chance.between(top, 500), chance.between(1, 4));
  sheet.print(bubbles, light.pale, 0.35);
}

}  // namespace

/// Water from its surface down, with the light that falls in at one place.
void layDeep(Picture& picture, const Layer& layer, Chance& chance) {
  paintWater(picture.sheet, chance, picture.light, layer.number(0));
  paintRays(picture.sheet, chance, picture.light, layer.number(1), layer.number(0));
}

void layReef(Picture& picture, const Layer& layer, Chance& chance) {
  const auto below = picture.sheet.within(box(0, layer.number(4), Sheet::SIDE, Sheet::SIDE));
  Bank(picture, layer, chance).paint();
}

}  // namespace scenes
