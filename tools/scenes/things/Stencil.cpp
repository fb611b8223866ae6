#include "tools/scenes/things/Stencil.h"

#include <cmath>
#include <iterator>
#include <map>
#include <set>
#include <stdexcept>

#include "tools/scenes/Chance.h"
#include "tools/scenes/LookUp.h"
#include "tools/scenes/Numbers.h"
#include "tools/scenes/shapes/Shapes.h"

namespace scenes {
namespace {

using Numbers = std::vector<double>;

Line pointsOf(const Numbers& numbers, std::size_t first) {
  Line points;
  for (std::size_t i = first; i + 1 < numbers.size(); i += 2)
    points.push_back({numbers[i], numbers[i + 1]});
  return points;
}

/// Shapes that run through any number of points have them after `widthsOf` other numbers.
bool hasPoints(const std::string& shape) {
  static const std::set<std::string> SHAPES = {"poly", "blob", "strip", "limb", "land"};
  return SHAPES.contains(shape);
}
std::size_t widthsOf(const std::string& shape) {
  return shape == "limb" ? 2 : shape == "strip" || shape == "land" ? 1 : 0;
}

/// How many numbers it takes at least.
std::size_t leastOf(const std::string& shape) {
  static const std::map<std::string, std::size_t> COUNTS = {
      {"box", 4},  {"disc", 3}, {"oval", 4},  {"arch", 4}, {"vault", 4},
      {"dome", 4}, {"leaf", 5}, {"star", 5},  {"poly", 6}, {"region", 4},
      {"blob", 6}, {"land", 5}, {"strip", 5}, {"limb", 6}};
  return lookUp(COUNTS, shape, "no shape is called ");
}

void checkCount(const std::string& shape, std::size_t count) {
  const std::size_t least = leastOf(shape);
  if (count == least || (hasPoints(shape) && count > least && (count - least) % 2 == 0)) return;
  throw std::runtime_error(shape + " takes " + std::to_string(least) + " numbers" +
                           (hasPoints(shape) ? ", and two for each further point" : ""));
}

std::string draw(const std::string& shape, const Numbers& n, const std::string& region,
                 const Atlas& atlas) {
  if (shape == "box") return box(n[0], n[1], n[2], n[3]);
  if (shape == "disc") return disc(n[0], n[1], n[2]);
  if (shape == "oval") return oval(n[0], n[1], n[2], n[3]);
  if (shape == "arch") return arch(n[0], n[1], n[2], n[3]);
  if (shape == "vault") return vault(n[0], n[1], n[2], n[3]);
  if (shape == "dome") return dome(n[0], n[1], n[2], n[3]);
  if (shape == "leaf") return leaf(n[0], n[1], n[2], n[3], n[4]);
  if (shape == "star") return star(n[0], n[1], n[2], n[3], int(n[4]));
  if (shape == "region") return atlas.cutOut(region, {n[0], n[1], n[0] + n[2], n[1] + n[3]});
  if (shape == "poly") return polygon(pointsOf(n, 0));
  if (shape == "blob") return blob(pointsOf(n, 0));
  if (shape == "land") return land(pointsOf(n, 1), n[0]);
  if (shape == "strip") return ribbon(pointsOf(n, 1), n[0]);
  return limb(pointsOf(n, 2), n[0], n[1]);
}

/// Only leaves turn.
Numbers shifted(const std::string& shape, Numbers numbers, const Shift& shift) {
  const std::size_t end = hasPoints(shape) ? numbers.size() : 2;
  for (std::size_t i = widthsOf(shape); i + 1 < end; i += 2) {
    numbers.at(i) += shift.x;
    numbers.at(i + 1) += shift.y;
  }
  if (shape == "leaf") numbers.at(4) += shift.turn;
  return numbers;
}

Numbers mirrored(const std::string& shape, const Numbers& numbers) {
  Numbers other = numbers;
  if (shape == "box" || shape == "arch" || shape == "vault") {
    other.at(0) = -numbers.at(0) - numbers.at(2);
  } else if (shape == "region") {  // from right to left
    other.at(0) = -numbers.at(0);
    other.at(2) = -numbers.at(2);
  } else if (shape == "strip" || shape == "limb") {
    for (std::size_t i = widthsOf(shape); i < other.size(); i += 2) other[i] = -other[i];
  } else if (hasPoints(shape)) {
    const std::size_t first = widthsOf(shape), last = numbers.size() - 2;
    for (std::size_t i = first; i <= last; i += 2) {  // the other way round, to run clockwise
      other[i] = -numbers[last + first - i];
      other[i + 1] = numbers[last + first + 1 - i];
    }
  } else {
    other.at(0) = -numbers.at(0);
    if (shape == "leaf") other.at(4) = -numbers.at(4);
  }
  return other;
}

/// Even steps.
std::vector<Shift> rowOf(int count, double x, double y) {
  std::vector<Shift> shifts;
  for (int i = 0; i < count; ++i) shifts.push_back({i * x, i * y});
  return shifts;
}

/// All over an oval of this half size, in a loose spiral that leaves no gaps.
std::vector<Shift> strew(int count, double width, double height) {
  constexpr double GOLDEN_ANGLE = 2.4;
  Chance chance(unsigned(int(count + width + height)));  // which may be below 0
  const double start = chance.between(0, 6);
  std::vector<Shift> shifts;
  for (int i = 0; i < count; ++i) {
    const double loose = 0.8 / std::sqrt(i + 1),
                 angle = start + GOLDEN_ANGLE * i + chance.between(-loose, loose),
                 reach = std::sqrt((i + chance.between(0, 1)) / count);
    shifts.push_back({width * reach * std::cos(angle), height * reach * std::sin(angle),
                      chance.between(0, 360)});
  }
  return shifts;
}

}  // namespace

bool isRepeat(const std::string& word) { return word == "row" || word == "strew"; }

std::vector<Shift> readRepeats(const std::string& how, std::istringstream& words,
                               const std::vector<Shift>& shifts) {
  int count = 0;
  double x = 0, y = 0;
  if (!(words >> count >> x >> y) || count < 1)
    throw std::runtime_error(how + " COUNT X Y expected");
  std::vector<Shift> all;
  for (const Shift& shift : shifts) {
    for (const Shift& next : how == "row" ? rowOf(count, x, y) : strew(count, x, y))
      all.push_back({shift.x + next.x, shift.y + next.y, shift.turn + next.turn});
  }
  return all;
}

std::string readShapes(std::istringstream& words, bool both, const std::vector<Shift>& shifts,
                       const Atlas& atlas) {
  std::string path, shape, region;
  Numbers numbers;
  const auto finish = [&] {
    if (shape.empty()) throw std::runtime_error("a shape expected");
    checkCount(shape, numbers.size());
    for (const Shift& shift : shifts) {
      const Numbers here = shifted(shape, numbers, shift);
      path += draw(shape, here, region, atlas);
      if (both) path += draw(shape, mirrored(shape, here), region, atlas);
    }
  };
  for (std::string word; words >> word;) {
    if (word == "+") {
      finish();
      shape.clear();
      numbers.clear();
    } else if (shape.empty()) {
      shape = word;
      leastOf(shape);  // tells a misspelt word before its numbers are missed
      if (shape == "region") words >> region;
    } else {
      numbers.push_back(readNumber(word));
    }
  }
  finish();
  return path;
}

Bounds boundsOf(const std::string& text) {
  std::istringstream words(text);
  std::string shape, region;
  words >> shape;
  if (shape == "region") words >> region;
  const Numbers n{std::istream_iterator<double>(words), {}};
  if (shape == "disc" || shape == "star")
    return {n[0] - n[2], n[1] - n[2], n[0] + n[2], n[1] + n[2]};
  if (shape == "oval" || shape == "dome")
    return {n[0] - n[2], n[1] - n[3], n[0] + n[2], n[1] + n[3]};
  if (!hasPoints(shape)) return {n[0], n[1], n[0] + n[2], n[1] + n[3]};
  Line points = pointsOf(n, widthsOf(shape));
  if (shape == "land") points.push_back({n[1], n[0]});
  return boundsOf(points);
}

}  // namespace scenes
