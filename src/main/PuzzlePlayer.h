#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/geometry/Point.h"
#include "engine/geometry/Rect.h"

namespace engine {
class Driver;
class Sprite;
}  // namespace engine

namespace tarso {

/// Plays the puzzle on the stage like a person who knows its solution: by touches alone, from where
/// the tiles are seen. Chance decides which piece comes next, and whether two fingers work at once.
/// Jigsaw pieces are first turned and mirrored by the buttons for that. Where the board is larger
/// than the screen, the player moves it.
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
    const void* piece = nullptr;       // the same for all that are joined
    std::vector<engine::Point> tiles;  // their middles on the stage
    engine::Point origin;              // of the solution, if this fragment were in place
    int turns = 0;                     // quarters that are still to be turned
    bool mirrored = false;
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
  std::vector<const Fragment*> fragmentsLeft() const;
  const Fragment& clearTheWay(const Fragment& fragment) const;
  std::optional<Drag> chooseDrag() const;
  bool seesAll() const;
  Drag moveToMiddle() const;
  void carry(const std::vector<Drag>& drags);
  void doubleTap();

  /// The next piece that lies otherwise than in the picture; false when there is none.
  bool straightenOne();
  /// A piece is looked for, and held at the edge of the screen until the board has moved far
  /// enough.
  void fetchOne();
  void moveBoard(engine::Point way);
  std::optional<engine::Point> findBareGround() const;

  engine::Driver& driver_;
  std::vector<Fragment> fragments_;
  engine::Point origin_;  // where the solution grows
  double cellSide_ = 0;
  std::shared_ptr<engine::Sprite> board_;  // what the camera moves; outlives a puzzle that is left
  bool piecesWait_ = false;                // off the board
};

}  // namespace tarso
