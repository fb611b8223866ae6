#pragma once

#include <vector>

#include "algorithms/Grid.h"

namespace tarso {

/// How square jigsaws are cut: for each cell the number of its piece, from 0. Every piece is
/// connected, has 3 to 6 cells, mostly 4, and is neither a straight line nor a square.
/// All templates of a size have equally many pieces.
struct JigsawTemplates {
  using Template = Grid<int>;

  /// Empty for a size without templates.
  static const std::vector<Template>& ofSize(int size);
};

}  // namespace tarso
