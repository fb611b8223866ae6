#pragma once

#include <optional>
#include <vector>

#include "engine/geometry/Point.h"
#include "engine/geometry/Rect.h"

namespace engine {
class DisplayObject;
class Driver;
}  // namespace engine

namespace tarso {

/// Plays the word puzzle on the stage like a person who knows its solution: by touches alone, from
/// where the tiles are seen. Chance decides which piece comes next, and whether two fingers work at
/// once.
class PuzzlePlayer {
 public:
  explicit PuzzlePlayer(engine::Driver& driver) : driver_(driver) {}

  /// Carries pieces to where they belong until that many were carried or all lie there. False when
  /// there is no such puzzle, or when it resists.
  bool play(int drags = 1000);

  bool isSolved() const;

 private:
  /// Tiles that were cut together.
  struct Fragment {
    std::vector<engine::Point> tiles;  // their middles on the stage
    engine::Point origin;              // of the solution, if this fragment were in place
  };
  struct Drag {
    engine::Point from;
    engine::Point to;
  };

  bool look();
  // Of the tiles, if the solution were to grow there.
  std::size_t countInPlace(engine::Point origin) const;
  std::size_t countReachable(engine::Point origin) const;
  bool isInPlace(const Fragment& fragment) const;
  const Fragment& clearTheWay(const Fragment& fragment) const;
  std::optional<Drag> chooseDrag() const;
  bool seesAll() const;
  Drag moveToMiddle() const;
  void carry(const std::vector<Drag>& drags);
  void doubleTap();

  engine::Driver& driver_;
  std::vector<Fragment> fragments_;
  engine::Point origin_;  // where the solution grows
  double cellSide_ = 0;
};

}  // namespace tarso
