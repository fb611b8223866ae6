#pragma once

#include <string>
#include <vector>

#include "tools/maps/land/Chart.h"

namespace maps {

/// Which land each spot of a sheet belongs to, and how much room there is around it. Answers are
/// good to a few points.
class Zones {
 public:
  static constexpr int SEA = -1;

  Zones(const Chart& chart, double side);

  const std::vector<std::string>& lands() const { return lands_; }
  /// An index of lands(), or SEA. Beyond the edge it is as at the edge.
  int at(Point place) const { return cells_[cell(place)]; }
  /// Points to the next coast or border.
  double room(Point place) const { return rooms_[cell(place)]; }

 private:
  std::size_t cell(Point place) const;

  int count_;  // cells a side
  std::vector<std::string> lands_;
  std::vector<int> cells_;
  std::vector<double> rooms_;
};

}  // namespace maps
