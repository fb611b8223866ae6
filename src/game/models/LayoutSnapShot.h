#pragma once

#include <vector>

#include "game/models/PieceModel.h"

namespace tarso {

/// How every tile group lies as the player sees it, to put all of them back after the puzzle was
/// taken apart. The list stays the caller's and must hold the same groups until then.
class LayoutSnapShot {
 public:
  explicit LayoutSnapShot(const TileGroups& tileGroups) : tileGroups_(tileGroups) {
    for (const auto& group : tileGroups) {
      places_.push_back({group->getStageRelativeCoords(), group->piece()->modification().clone()});
    }
  }

  /// Each group must be alone in its piece. Any number of times.
  void restoreCoords() const {
    for (std::size_t i = 0; i < places_.size(); ++i) {
      tileGroups_[i]->piece()->modification() = places_[i].modification.clone();
      tileGroups_[i]->setStageRelativeCoords(places_[i].shown);
    }
  }

 private:
  struct Place {
    Coords shown;
    PieceModification modification;
  };

  const TileGroups& tileGroups_;
  std::vector<Place> places_;
};

}  // namespace tarso
