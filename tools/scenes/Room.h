#pragma once

#include <vector>

#include "tools/scenes/ways/Way.h"

namespace scenes {

class Things;

/// What a recipe puts somewhere, wherever in it the line stands. Plants and crowds leave room for
/// it.
class Room {
 public:
  Room(const std::vector<Layer>& layers, const Things& things);

  /// Whether somebody of this size may stand there, even behind something.
  bool isForPeople(Point foot, double size) const;
  /// They leave ways free as well, and what stands before them.
  bool isForPlants(Point foot, double size) const;
  /// All that stands on land.
  const std::vector<Place>& ashore() const { return ashore_; }

 private:
  void take(const Layer& layer, const Things& things);
  /// `behind` is the part of a thing's height that would hide them.
  bool isFree(Point foot, double size, double behind) const;

  std::vector<Place> taken_, ashore_;
  std::vector<Way> ways_;
  std::vector<Line> waters_;
};

}  // namespace scenes
