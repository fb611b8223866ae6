#include "tools/maps/pictures/Zones.h"

#include <algorithm>
#include <cmath>

namespace maps {
namespace {

constexpr double CELL = 4;

}  // namespace

Zones::Zones(const Chart& chart, double side)
    : count_(int(side / CELL)),
      cells_(std::size_t(count_) * count_, SEA),
      rooms_(cells_.size(), 1e9) {
  for (const auto& [name, shape] : chart.lands()) {
    const int index = int(lands_.size());
    lands_.push_back(name);
    const Bounds bounds = boundsOf(shape);
    for (int row = 0; row < count_; ++row) {
      for (int column = 0; column < count_; ++column) {
        const Point middle{(column + 0.5) * CELL, (row + 0.5) * CELL};
        if (middle.x < bounds.left || middle.x > bounds.right || middle.y < bounds.top ||
            middle.y > bounds.bottom || !contains(shape, middle)) {
          continue;
        }
        cells_[std::size_t(row) * count_ + column] = index;
      }
    }
  }
  // Rooms grow from the cells beside another land, in one pass to the lower right and one back.
  const auto look = [&](int row, int column, int down, int right) {
    const int y = row + down, x = column + right;
    if (y < 0 || x < 0 || y >= count_ || x >= count_) return;
    const std::size_t here = std::size_t(row) * count_ + column,
                      there = std::size_t(y) * count_ + x;
    const double step = CELL * std::hypot(down, right);
    rooms_[here] =
        std::min(rooms_[here], cells_[here] == cells_[there] ? rooms_[there] + step : step / 2);
  };
  for (int row = 0; row < count_; ++row) {
    for (int column = 0; column < count_; ++column) {
      for (const auto& [down, right] : {std::pair{0, -1}, {-1, -1}, {-1, 0}, {-1, 1}})
        look(row, column, down, right);
    }
  }
  for (int row = count_ - 1; row >= 0; --row) {
    for (int column = count_ - 1; column >= 0; --column) {
      for (const auto& [down, right] : {std::pair{0, 1}, {1, 1}, {1, 0}, {1, -1}})
        look(row, column, down, right);
    }
  }
}

std::size_t Zones::cell(Point place) const {
  const auto within = [&](double value) {
    return std::size_t(std::clamp(int(value / CELL), 0, count_ - 1));
  };
  return within(place.y) * std::size_t(count_) + within(place.x);
}

}  // namespace maps
