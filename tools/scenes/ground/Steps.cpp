/*
 * Paints a hillside of terraces, from the lowest step to the highest. laySteps reads a lower and a
 * higher edge, puts wavy lines between them and gives each Terrace two neighbouring ones as front
 * and back. A terrace first paints its wall with everything above it, then its plots, so the next
 * one covers the back of the last. What grows on a plot is looked up by its word in a table, whose
 * functions only collect shapes; Terrace::plant prints them in their colours.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "tools/scenes/LookUp.h"
#include "tools/scenes/Words.h"
#include "tools/scenes/ground/Cover.h"

namespace scenes {
namespace {

/// The papers of a crop, over the soil.
struct Plants {
  std::string dark, pale, fruit;
};

using Plant = void(Plants&, Chance&, double x, double y, double size);

void plantSeedlings(Plants& plants, Chance& chance, double x, double y, double size) {
  if (chance.oneIn(2)) plants.pale += leaf(x, y, chance.between(10, 22) * size, 1.3 * size, 90);
  if (chance.oneIn(2))
    plants.dark += leaf(x, y, 6 * size, size, -20) + leaf(x, y, 6 * size, size, 20);
}

void plantRice(Plants& plants, Chance& chance, double x, double y, double size) {
  (chance.oneIn(3) ? plants.pale : plants.dark) +=
      leaf(x, y + size, 8 * size, 1.5 * size, -20) + leaf(x, y + size, 8 * size, 1.5 * size, 16);
}

void plantTea(Plants& plants, Chance&, double x, double y, double size) {
  plants.dark += dome(x, y, 6.4 * size, 7 * size);
  plants.pale += dome(x - size, y - 2.6 * size, 4 * size, 3.4 * size);
}

void plantVines(Plants& plants, Chance&, double x, double y, double size) {
  plants.dark += box(x - 0.5 * size, y - 6 * size, size, 6 * size) +
                 disc(x - 2.4 * size, y - 6 * size, 3 * size) +
                 disc(x + 2.2 * size, y - 5 * size, 3 * size);
  plants.fruit += disc(x, y - 3.6 * size, 1.5 * size);
}

void plantFlowers(Plants& plants, Chance&, double x, double y, double size) {
  plants.fruit += disc(x, y - 2 * size, 2.6 * size) + disc(x + 5 * size, y, 2 * size);
  plants.pale += disc(x + 2 * size, y - 4 * size, 1.6 * size);
}

void plough(Plants& plants, Chance& chance, double x, double y, double size) {
  plants.dark += leaf(x - 5 * size, y, 11 * size, 1.4 * size, 90);
  if (chance.oneIn(3)) plants.pale += tuft(x, y, 0.6 * size);
}

void snowIn(Plants& plants, Chance& chance, double x, double y, double size) {
  if (chance.oneIn(3)) plants.dark += leaf(x, y, 9 * size, size, 80);
}

/// What a step bears, in which colours.
struct Harvest {
  Plant* plant;
  std::string soil = "", other = "leaf4";  // of a mixture, with any green if it has no soil
  double least = 0, range = 0.5;           // how much the other one takes
  std::string ink = "dark";                // of its dark parts, over the soil
  double strength = 0.3;
  std::string fruit = "paper1";
};

// The words that a layer may use for its crops. Values without a name follow the order of the
// members, so a new member in between would shift them. Rice and gold grow the same plant and
// differ only in their colours.
const std::map<std::string, Harvest> HARVESTS = {
    {"wet", {plantSeedlings, "sky", "pale", 0.1, 0.35}},
    {"rice", {plantRice}},
    {"gold", {plantRice, "paper2", "paper5", 0, 0.3, "paper5", 0.6}},
    {"tea", {plantTea}},
    {"vines", {.plant = plantVines, .ink = "leaf1", .strength = 1, .fruit = "paper8"}},
    {"earth", {plough, "path", "paper1", 0.2, 0.2}},
    {"flowers", {plantFlowers}},
    {"snow", {snowIn, "pale", "sky", 0, 0.16}}};

class Terrace {
 public:
  Terrace(Picture& picture, Chance& chance, Line front, Line back)
      : picture_(picture),
        sheet_(picture.sheet),
        chance_(chance),
        front_(std::move(front)),
        back_(std::move(back)) {}

  /// Its wall, and all that is further up.
  void paintWall(const Line& top, const std::string& stone) {
    Line wall;
    std::string joints;
    // The wall hangs below the front edge and hides the rear of the step before it.
    for (const Point& point : front_) wall.push_back({point.x, point.y + riseAt(point.x)});
    wall.insert(wall.end(), top.rbegin(), top.rend());
    sheet_.cut(polygon(wall), stone, 2.5);
    // Joints stay between 0.3 and 0.9 of the rise, so they start on the wall itself.
    for (double x = front_.front().x; x < front_.back().x; x += chance_.between(5, 13))
      joints += leaf(x, heightAt(front_, x) + riseAt(x) * chance_.between(0.3, 0.9), 7, 1, 90);
    sheet_.print(joints, mix(stone, picture_.light.dark, 0.3));
  }

  void plant(const std::string& name, double from, double to) {
    const Harvest& crop = lookUp(HARVESTS, name, "no step bears ");
    const std::string soil = soilOf(crop), plot = plotOf(from, to);
    sheet_.print(plot, far(soil));
    // Plants are set a little past the end of the plot, and this trims them at its border.
    const auto inside = sheet_.within(plot);
    // A step 20 deep has plants of size 0.77 in 2 rows. One 52 deep would ask for size 2, stops at
    // 1.5 and fills up with 3 rows instead.
    const double depth = depthAt((from + to) / 2), size = std::clamp(depth / 26, 0.35, 1.5);
    const int rows = std::max(1, int(depth / (9 * size)));
    Plants plants;
    for (int row = 0; row < rows; ++row) {
      // Odd rows are moved by almost half the distance between two plants.
      for (double x = from + row % 2 * 6 * size; x < to + 6; x += 13.5 * size) {
        // Rows go from the back to the front. With two of them they lie at 0.375 and 0.875 of the
        // depth, so none stands right on the back edge.
        const double y = std::lerp(heightAt(back_, x), heightAt(front_, x), (row + 0.75) / rows);
        crop.plant(plants, chance_, x, y, size);
      }
    }
    sheet_.print(plants.dark, far(mix(soil, picture_.colour(crop.ink), crop.strength)));
    sheet_.print(plants.pale, far(mix(soil, picture_.light.pale, 0.45)));
    sheet_.print(plants.fruit, far(picture_.colour(crop.fruit)));
  }

 private:
  double depthAt(double x) const { return heightAt(front_, x) - heightAt(back_, x); }
  // A depth of 20 gives a wall of 6; from about 43 on it stays at 13. Where the step narrows to
  // nothing, 0.4 remains.
  double riseAt(double x) const { return std::clamp(0.3 * depthAt(x), 0.4, 13.0); }
  std::string far(const std::string& colour) const {
    return mix(colour, picture_.light.haze, picture_.haze);
  }

  std::string soilOf(const Harvest& crop) {
    const std::string& green = picture_.light.leaves[std::size_t(1 + chance_.upTo(2))];
    // The other colour takes a share from `least` to `least` plus `range`, drawn anew for each
    // plot: 0.1 to 0.45 on wet ones.
    return mix(crop.soil.empty() ? green : picture_.colour(crop.soil), picture_.colour(crop.other),
               crop.least + crop.range * chance_.between(0, 1));
  }

  std::string plotOf(double from, double to) const {
    constexpr double PIECE = 8;
    Line plot;
    // Along the front and back again along the rear. Both ends are added by hand, as the pieces of
    // 8 seldom hit them.
    for (double x = from; x < to; x += PIECE) plot.push_back({x, heightAt(front_, x)});
    plot.push_back({to, heightAt(front_, to)});
    // Reaches 3 beyond the back edge, under the wall of the next step, so that no stone shows
    // between them.
    for (double x = to; x > from; x -= PIECE) plot.push_back({x, heightAt(back_, x) - 3});
    plot.push_back({from, heightAt(back_, from) - 3});
    return polygon(plot);
  }

  const Picture& picture_;
  Sheet& sheet_;
  Chance& chance_;
  Line front_, back_;
};

/// Each place has a lower edge and a higher one.
std::pair<Line, Line> edgesOf(const Layer& layer) {
  Line low, high;
  for (const auto& [x, lower, higher] : layer.places(1, 2)) {
    low.push_back({x, lower});
    high.push_back({x, higher});
  }
  return {smooth(low), smooth(high)};
}

}  // namespace

/// Fields that climb a hill in steps. Where its lower and its higher edge meet, the steps do.
void laySteps(Picture& picture, const Layer& layer, Chance& chance) {
  constexpr double PIECE = 7, DYKE = 3;
  const int count = int(layer.size(0));
  const std::vector<std::string> crops = layer.wordsFrom(1);
  const auto [low, high] = edgesOf(layer);
  const double left = low.front().x, right = low.back().x;
  // With the ends the other way round, edge() would return no points, while paintWall relies on a
  // first and a last one.
  if (left >= right) throw std::invalid_argument("steps run from left to right");
  const auto edge = [&, low = low, high = high](int step) {
    // With 10 steps the lowest takes 17 percent of the height and the highest only 8. The count
    // must be above zero.
    const double part = std::pow(double(step) / count, 0.78);  // lower steps are nearer
    Line line;
    for (double x = left; x <= right; x += PIECE) {
      // The waves depend only on x and the step, not on chance. The back of one step and the front
      // of the next are worked out separately and still are the same line.
      line.push_back({x, std::lerp(heightAt(low, x), heightAt(high, x), part) +
                             2.4 * std::sin(x / 27 + step * 2.1) + 1.6 * std::sin(x / 11 + step)});
    }
    return line;
  };
  // Shared by all walls: each reaches up to here, and the steps above are laid over it.
  const Line top = edge(count);
  const std::string stone = picture.colour(layer, 0, "");
  std::size_t next = std::size_t(chance.upTo(int(crops.size()) - 1));
  for (int step = 0; step < count; ++step) {
    Terrace terrace(picture, chance, edge(step), edge(step + 1));
    terrace.paintWall(top, stone);
    for (double x = left, to; x < right; x = to) {
      // Plots are 70 to 190 wide, but the last one ends at the right edge however narrow it gets.
      to = std::min(right, x + chance.between(70, 190));
      // The plot stops 3 short of the next one, and the stone seen between them is the dyke. None
      // is needed at the right end.
      terrace.plant(crops[next % crops.size()], x, to - (to < right ? DYKE : 0));
      // Whole division: of the draws 0 to 3 only the 3 adds one more, so now and then a crop is
      // left out. The counter runs on from step to step, and there must be at least one crop.
      next += std::size_t(1 + chance.upTo(3) / 3);
    }
  }
}

}  // namespace scenes
