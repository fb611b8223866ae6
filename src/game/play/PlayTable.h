#pragma once

#include <memory>

#include "game/CameraManager.h"
#include "game/play/BoardFraming.h"
#include "game/play/BoardScene.h"
#include "game/play/GameBoard.h"
#include "game/play/PiecesInMotion.h"

namespace tarso {

/// The board of the puzzle that is played, the pieces that move over it, and the camera through
/// which it is seen. Whatever helps with play works on it.
class PlayTable {
 public:
  /// The model is still empty: pieces are shown as they are made, and get their tiles once the
  /// board has a builder.
  explicit PlayTable(const std::shared_ptr<GameInitData>& launch);

  const BoardScene& scene() const { return scene_; }
  CameraManager& camera() const { return *camera_; }
  const BoardFraming& framing() const { return framing_; }
  GameBoard& board() const { return *board_; }
  GameModel& model() const { return board_->model(); }
  TileViewUtils& utils() const { return board_->utils(); }
  PiecesInMotion& pieces() { return pieces_; }

  /// Moves all pieces together to the middle of the play area.
  void centerTiles() const;
  /// Lays the solution, without judging it.
  void solvePuzzle(bool updateModel = true) const;
  /// Takes all joined pieces apart and lays them as the puzzle begins.
  void unsolvePuzzle() const;
  /// After that: every piece lies and joins as it did. Nobody must take the words for new ones.
  void restoreLayout(const LayoutSnapShot& layout) const;

  /// Moves the finished puzzle into these bounds, given by how far their middle lies from that of
  /// the screen.
  void zoomAndPanForResults(const engine::Rect& boundsToFitWithin, bool instant = false) const;
  /// For results that show the board in a frame of their own: it lies in the answer until it is
  /// taken back, at the same place of the screen.
  std::shared_ptr<engine::Sprite> lendCamera() const;
  void takeCameraBack() const;

  void destroy();

 private:
  const BoardScene scene_;
  const std::shared_ptr<CameraManager> camera_;
  const std::shared_ptr<GameBoard> board_;
  const BoardFraming framing_;
  PiecesInMotion pieces_;
};

}  // namespace tarso
