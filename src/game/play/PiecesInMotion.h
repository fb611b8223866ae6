#pragma once

#include <memory>
#include <vector>

#include "engine/base/Signal.h"
#include "engine/geometry/Point.h"
#include "game/PieceTargetFinder.h"
#include "game/TouchData.h"

namespace tarso {

class CameraManager;
class GameBoard;

/// The pieces in the player's fingers and those on their way to a cell.
///
/// A piece in motion is off the board's map; its drop guide stands there in its place, from the
/// pickup until it has landed, so that no two pieces are sent to the same cells.
class PiecesInMotion {
 public:
  static constexpr std::size_t MAX_TOUCHES = 3;

  /// Both must live as long.
  PiecesInMotion(const GameBoard& board, CameraManager& camera) : board_(board), camera_(camera) {}

  engine::Signal<const std::shared_ptr<PieceView>&> pickedUp;
  /// The piece lies on its cell, also in the model, whose map is up to date.
  engine::Signal<const std::shared_ptr<PieceView>&> landed;

  /// Needed before a piece moves.
  void setTargetFinder(std::unique_ptr<PieceTargetFinder> finder) { finder_ = std::move(finder); }

  bool isAnyHeld() const { return !held_.empty(); }
  bool isAny() const { return isAnyHeld() || !settling_.empty(); }
  bool isHandFull() const { return held_.size() >= MAX_TOUCHES; }

  void pickUp(const std::shared_ptr<engine::Touch>& touch,
              const std::shared_ptr<PieceView>& pieceView);
  /// The piece settles from then on, below where its finger is now.
  void release(const std::shared_ptr<PieceView>& pieceView);
  /// Settling ones. Any landing may join pieces or end the puzzle: look before going on.
  void landAll();
  /// Afterwards no piece is in motion.
  void releaseAndLandAllPieces();

  /// For a piece that was turned or mirrored, or comes into play: it goes to the place nearest to
  /// the cell that it fits as it is now. A held one only gets another target. Land all pieces
  /// before changing one.
  void settleNear(const Coords& cell, const std::shared_ptr<PieceView>& pieceView,
                  TargetOptions options = {});

  /// By how much the camera is to move when a finger comes close to the edge of the screen, in
  /// screen points a frame. The first piece that is close to one decides.
  engine::Point getAutoScrollSpeed(double headerHeight) const;
  /// One frame, after the camera's. Held pieces stand under their fingers, however the board moves;
  /// only while the player pushes it do they move with it.
  void advance();

  /// A piece in motion is on its way to another cell than it came from.
  bool isAnyChangingItsCell() const;

  /// At the end of the board: touches hold the whole screen that they began on.
  void forgetAll();

 private:
  static constexpr double AUTO_SCROLL_THRESH = 20;
  static constexpr double AUTO_SCROLL_SPEED = 1.5;

  void liftOffTheBoard(PieceModel& piece) const;
  Tiles getAllDropGuideGroupTiles() const;
  void followFingers() const;
  void keepOnBoard(PieceView& pieceView) const;
  void land(std::shared_ptr<PieceView> pieceView);

  const GameBoard& board_;
  CameraManager& camera_;
  std::unique_ptr<PieceTargetFinder> finder_;
  std::vector<TouchData> held_;  // in the order of their pickup
  PieceViews settling_;
};

}  // namespace tarso
