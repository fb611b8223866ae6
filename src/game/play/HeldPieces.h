#pragma once

#include <memory>

#include "engine/geometry/Point.h"
#include "game/PieceTargetFinder.h"
#include "game/views/PieceView.h"

namespace engine {
struct Touch;
}

namespace tarso {

class CameraManager;
class GameBoard;

/// The pieces in the player's fingers: taken off the board, kept under the finger, and sent to the
/// cell below when the finger lets go.
///
/// Each piece in motion has a drop guide on the board's map, from its pickup until it has landed.
class HeldPieces {
 public:
  static constexpr std::size_t MAX_TOUCHES = 3;

  HeldPieces(const GameBoard& board, CameraManager& camera) : board_(board), camera_(camera) {}

  const PieceViews& all() const { return pieces_; }
  bool isEmpty() const { return pieces_.empty(); }
  bool isFull() const { return pieces_.size() >= MAX_TOUCHES; }

  void pickUp(const std::shared_ptr<engine::Touch>& touch,
              const std::shared_ptr<PieceView>& pieceView);
  /// Nothing happens for a finger that doesn't hold the piece, nor while the camera is moved.
  void follow(const std::shared_ptr<engine::Touch>& touch, PieceView& pieceView);
  /// The piece settles from then on.
  void release(const std::shared_ptr<PieceView>& pieceView);
  /// At the end of the board: touches hold the whole screen that they began on.
  void forgetAll();

  // One frame.

  void findTargets(const PieceTargetFinder& finder) const;
  /// By how much the camera is to move when a finger comes close to the edge of the screen, in
  /// screen points a frame. The first piece that is close to one decides.
  engine::Point getAutoScrollSpeed(double headerHeight) const;
  /// While the board scrolls by itself the pieces stay under the fingers; otherwise they stay where
  /// they are until the finger moves.
  void updateDestinations(bool autoScrolling) const;

  // Drop guides.

  void createDropGuideClone(PieceModel& piece) const;
  /// The tiles that stand for all pieces in motion, and for one more.
  Tiles getAllDropGuideGroupTiles(const PieceModel* includePiece = nullptr) const;

 private:
  static constexpr double AUTO_SCROLL_THRESH = 20;
  static constexpr double AUTO_SCROLL_SPEED = 1.5;

  const GameBoard& board_;
  CameraManager& camera_;
  PieceViews pieces_;
};

}  // namespace tarso
