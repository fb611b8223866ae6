#include "tools/scenes/lands/Chart.h"

#include <algorithm>
#include <cmath>

namespace scenes {
namespace {

constexpr double POLE = 89.5;  // beyond it a line only closes Antarctica for flat maps
constexpr double BESIDE = 40;  // points beyond the edge whose land may still throw something on it
constexpr double SMALLEST_ISLAND = 2.5;  // square points of an island that is worth cutting out

}  // namespace

Chart::Chart(const Outlines& outlines, const std::vector<std::string>& regions, const Look& look)
    : outlines_(outlines) {
  const auto boundsOfRegions = [&](const std::vector<Line>& lines) {
    Bounds bounds;
    for (const std::string& region : regions) {
      for (const Line& ring : mainPartsOf(outlines.shapeOf(region, lines))) {
        for (const Point& point : ring) bounds.add(point);
      }
    }
    return bounds;
  };
  const Bounds degrees = boundsOfRegions(outlines.lines);
  middle_ = {degrees.centre().x * DEGREE, degrees.centre().y * DEGREE};
  if (degrees.width() > 300) middle_ = {0, std::copysign(90 * DEGREE, middle_.y)};  // round a pole

  const auto projectAll = [&] {
    cuts_.clear();
    for (const Line& line : outlines.lines) cuts_.push_back(project(line));
  };
  projectAll();
  const Bounds bounds = boundsOfRegions(cuts_);
  scale_ = (look.side - 2 * look.margin) / std::max(bounds.width(), bounds.height());
  shift_ = {look.side / 2 - scale_ * bounds.centre().x, look.side / 2 - scale_ * bounds.centre().y};
  projectAll();
  for (Line& line : cuts_) line = simplify(line, look.blade);

  const Bounds sheet{0, 0, look.side, look.side};
  for (const auto& [name, rings] : outlines.lands) {
    Shape shape = outlines.shapeOf(name, cuts_);
    std::erase_if(shape, [&](const Line& ring) {
      return areaOf(ring) < SMALLEST_ISLAND || !boundsOf(ring).meets(sheet, BESIDE);
    });
    if (!shape.empty()) lands_[name] = std::move(shape);
  }
}

Line Chart::project(const Line& line) const {
  // The cosine of the angle from the middle where the sheet folds over.
  constexpr double FAR = -0.3;
  Line result;
  for (const Point& point : line) {
    if (std::abs(point.y) > POLE) continue;
    const double east = point.x * DEGREE - middle_.x, north = point.y * DEGREE;
    const double cosine = std::sin(middle_.y) * std::sin(north) +
                          std::cos(middle_.y) * std::cos(north) * std::cos(east);
    if (cosine < FAR) return {};
    const double reach = std::sqrt(2 / (1 + cosine)) * scale_;
    result.push_back({shift_.x + reach * std::cos(north) * std::sin(east),
                      shift_.y - reach * (std::cos(middle_.y) * std::sin(north) -
                                          std::sin(middle_.y) * std::cos(north) * std::cos(east))});
  }
  return result;
}

const Shape& Chart::land(const std::string& name) const {
  static const Shape NONE;
  const auto found = lands_.find(name);
  return found == lands_.end() ? NONE : found->second;
}

std::vector<Line> Chart::bordersAmong(const std::set<std::string>& regions) const {
  std::map<int, int> sides;
  for (const std::string& region : regions) {
    for (const std::vector<int>& ring : outlines_.lands.at(region)) {
      for (const int line : ring) ++sides[std::abs(line)];
    }
  }
  std::vector<Line> borders;
  for (const auto& [line, count] : sides) {
    if (count > 1) borders.push_back(cuts_[line]);
  }
  return borders;
}

}  // namespace scenes
