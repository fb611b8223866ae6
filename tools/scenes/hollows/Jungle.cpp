#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "tools/scenes/Words.h"
#include "tools/scenes/hollows/Hollow.h"

namespace scenes {
namespace {

// Leaves grow from (0, 0) upwards and are 100 long.

void paintFanLeaf(Sheet& sheet, const std::string& green, const std::string& vein) {
  std::string blades, ribs;
  for (int i = -5; i <= 5; ++i) {
    blades += leaf(0, 0, 100 - 4 * std::abs(i), 9, i * 15);
    ribs += leaf(0, 0, 84 - 4 * std::abs(i), 1.2, i * 15);
  }
  sheet.cut(blades, green, 2.5);
  sheet.print(ribs, vein, 0.7);
}

/// With the holes that let the wind through.
void paintSplitLeaf(Sheet& sheet, const std::string& green, const std::string& vein) {
  Line edge;
  for (const int side : {1, -1}) {
    for (int i = 0; i <= 6; ++i) {
      const double along = side > 0 ? i / 6.0 : 1 - i / 6.0;
      const double half = 46 * std::sin(0.35 + along * 2.6);
      edge.push_back({side * half, -6 - 94 * along});
      if (along > 0.1 && along < 0.85)
        edge.push_back({side * half * 0.42, -10 - 94 * (along + side * 0.05)});
    }
  }
  sheet.cut(polygon(edge), green, 2.5);
  std::string ribs = leaf(0, 0, 94, 2, 0);
  for (int i = 1; i < 6; ++i)
    ribs += leaf(0, -14 * i, 36, 1.4, 52) + leaf(0, -14 * i, 36, 1.4, -52);
  sheet.print(ribs, vein, 0.7);
}

void paintBananaLeaf(Sheet& sheet, const std::string& green, const std::string& vein) {
  sheet.cut(leaf(0, 0, 100, 40, 0), green, 2.5);
  std::string ribs = leaf(0, 0, 98, 2.6, 0);
  for (int i = 1; i < 10; ++i) ribs += leaf(0, -9 * i, 20, 1.1, 60) + leaf(0, -9 * i, 20, 1.1, -60);
  sheet.print(ribs, vein, 0.6);
}

void paintFern(Sheet& sheet, const std::string& green, const std::string& vein) {
  std::string fronds = leaf(0, 0, 100, 4, 0);
  for (int i = 1; i < 10; ++i) {
    const double length = 36 * std::sin(0.5 + i * 0.25);
    fronds += leaf(0, -9.5 * i, length, 4.4, 62) + leaf(0, -9.5 * i, length, 4.4, -62);
  }
  sheet.cut(fronds, green, 2);
  sheet.print(leaf(0, 0, 96, 1.4, 0), vein, 0.7);
}

/// Trees and leaves around a clearing.
class Thicket {
 public:
  Thicket(Picture& picture, const Layer& layer, Chance& chance)
      : sheet_(picture.sheet),
        chance_(chance),
        light_(picture.light),
        hollow_(layer),
        far_(depthOf(picture)) {}

  void paint() {
    for (const int side : {-1, 1}) paintTrunk(side);
    sheet_.cut(hollow_.wall(chance_), green(-0.5), 3);
    for (const double out : {1.58, 1.32, 1.1}) {
      hollow_.plant(chance_, out, 32, [&](Point root, double inwards) {
        paintLeaf(root, size(), inwards + chance_.between(-55, 55), chance_.between(-0.8, 1.5));
      });
    }
    hollow_.plant(chance_, 1.15, 170, [&](Point root, double) { paintBlossom(root); });
  }

 private:
  double size() const { return (0.4 + 0.55 * (1 - far_)) * chance_.between(0.8, 1.2); }

  /// Bright leaves behind, dark ones in front.
  std::string green(double shift) const {
    const std::vector<std::string> tones = {mix(light_.leaves[0], light_.dark, 0.3),
                                            mix(light_.leaves[0], light_.leaves[1], 0.3),
                                            light_.leaves[1],
                                            light_.leaves[2],
                                            light_.leaves[3],
                                            mix(light_.leaves[3], light_.lamp, 0.45),
                                            mix(light_.leaves[3], light_.lamp, 0.7)};
    const double tone = std::clamp(far_ * 5 + shift, 0.0, 5.99);
    return mix(tones[int(tone)], tones[int(tone) + 1], tone - int(tone));
  }

  void paintTrunk(int side) {
    const double width = 13 + 40 * (1 - far_), lean = chance_.between(-25, 25);
    const double x = hollow_.onRim(side > 0 ? 0 : std::numbers::pi, chance_.between(0.72, 1.1)).x;
    const std::string bark = mix(mix(light_.path, light_.dark, 0.62), green(0.4), 0.2 + 0.6 * far_);
    sheet_.cut(limb({{x, Sheet::SIDE + 10}, {x + lean, 300}, {x - lean, -20}}, width, width * 0.66),
               bark, 3);
    for (int i = 0; i < 12; ++i) {
      const double y = i * 48 + chance_.between(0, 30);
      sheet_.print(leaf(x + chance_.between(-0.3, 0.3) * width, y, 34, width * 0.05, 180),
                   mix(bark, i % 2 ? light_.dark : green(1), 0.4));
    }
  }

  void paintLeaf(Point root, double scale, double turn, double shift) {
    static constexpr std::array LEAVES{paintFanLeaf, paintSplitLeaf, paintBananaLeaf, paintFern};
    const auto frame = sheet_.at(root.x, root.y, scale, turn);
    const std::size_t kind = std::size_t(chance_.upTo(int(LEAVES.size()) - 1));
    LEAVES[kind](sheet_, green(shift), mix(green(shift), kind % 2 ? green(2.5) : light_.dark, 0.4));
  }

  void paintBlossom(Point at) {
    const auto frame = sheet_.at(at.x, at.y, size(), chance_.between(0, 70));
    std::string petals;
    for (int i = 0; i < 5; ++i) petals += leaf(0, 0, 17, 8, 72 * i);
    sheet_.cut(petals, mix(chance_.of(light_.papers), green(1), 0.55 * far_), 1.5);
    sheet_.print(disc(0, 0, 3.4), light_.lamp);
  }

  Sheet& sheet_;
  Chance& chance_;
  const Light& light_;
  const Hollow hollow_;
  const double far_;
};

}  // namespace

/// The light behind the trees, and hills in it.
void layGlade(Picture& picture, const Layer& layer, Chance& chance) {
  const Light& light = picture.light;
  const Point middle{layer.number(0), layer.number(1)};
  const double width = layer.number(2), height = layer.number(3), size = std::max(width, height),
               foot = layer.number(4);
  const Point sun{middle.x + size * chance.between(-0.2, 0.2), middle.y - height * 0.25};
  picture.sheet.print(box(0, 0, Sheet::SIDE, Sheet::SIDE), mix(light.sky, light.lamp, 0.2));
  for (const double part : {0.62, 0.44, 0.28, 0.14}) {
    picture.sheet.print(disc(sun.x, sun.y, size * part), mix(light.lamp, light.sky, part - 0.14));
  }
  for (int i = 0; i < 3; ++i) {
    picture.sheet.cut(waves(-chance.between(0, 160), foot - 46 + i * 17, Sheet::SIDE + 20,
                            Sheet::SIDE + 10, chance.between(90, 170), 22 - 6 * i),
                      mix(light.leaves[1], mix(light.lamp, light.sky, 0.4), 0.72 - 0.16 * i), 1.5);
  }
}

void layThicket(Picture& picture, const Layer& layer, Chance& chance) {
  Thicket(picture, layer, chance).paint();
}

}  // namespace scenes
