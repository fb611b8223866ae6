#pragma once

#include "game/CameraManager.h"
#include "game/ScreenPadding.h"

namespace tarso {

class GameBoard;

/// Where the camera should look while a puzzle is played. Screen paddings are what lies over the
/// board at that moment; header heights are part of them.
class BoardFraming {
 public:
  /// `tilePadding` is the room around the pieces, in board points.
  BoardFraming(CameraManager& camera, const GameBoard& board, double tilePadding)
      : camera_(camera), board_(board), tilePadding_(tilePadding) {}

  /// All pieces within the screen, at a zoom at which the camera may rest.
  void fitPieces(const ScreenPadding& screenPadding, CameraManager::Move move) const;

  bool tilesAreOffScreen(double headerHeight) const;

  /// Shows all pieces when some are off the screen; else steps back, or comes closer.
  void toggleZoom(const ScreenPadding& screenPadding, double headerHeight) const;

  /// The pieces have come so much closer together that they may be shown larger.
  bool wouldZoomIn(const ScreenPadding& screenPadding) const;
  /// Drifts to where all pieces are seen, coming no closer than two cells around them allow.
  void driftToPieces(const ScreenPadding& screenPadding) const;

 private:
  CameraData fitOf(const ScreenPadding& screenPadding, double tilePadding) const;

  CameraManager& camera_;
  const GameBoard& board_;
  const double tilePadding_;
};

}  // namespace tarso
