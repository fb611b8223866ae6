#pragma once

#include <vector>

#include "game/models/TileGroup.h"

namespace tarso {

/// Where every tile group stands, to put all of them back after they were moved. Turns and mirrors
/// are not part of it. The list stays the caller's and must hold the same groups until then.
class LayoutSnapShot {
 public:
  explicit LayoutSnapShot(const TileGroups& tileGroups) : tileGroups_(tileGroups) {
    for (const auto& group : tileGroups) cells_.push_back(group->coords());
  }

  /// Any number of times.
  void restoreCoords() const {
    for (std::size_t i = 0; i < cells_.size(); ++i) tileGroups_[i]->setTileGroupCoords(cells_[i]);
  }

 private:
  const TileGroups& tileGroups_;
  std::vector<Coords> cells_;
};

}  // namespace tarso
