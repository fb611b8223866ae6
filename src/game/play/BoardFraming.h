#pragma once

#include "game/CameraManager.h"
#include "game/ScreenPadding.h"

namespace tarso {

class GameBoard;
class GameInitData;

/// Where the camera should look while a puzzle is played. Screen paddings are what lies over the
/// board at that moment.
class BoardFraming {
 public:
  /// Camera and board must live as long.
  BoardFraming(CameraManager& camera, const GameBoard& board, const GameInitData& launch);

  /// How far the header, or the timer in its place, covers the board from above.
  double getEffectiveHeaderHeight() const;

  /// All pieces within the screen, at a zoom at which the camera may rest.
  void fitPieces(const ScreenPadding& screenPadding, CameraManager::Move move) const;

  /// All pieces as large as a square picture of the board can hold them; returns where in it they
  /// lie. Like the padding it is in points of a picture whose side is 800.
  engine::Rect fitPicture(const ScreenPadding& padding) const;

  bool tilesAreOffScreen() const;

  /// Shows all pieces when some are off the screen; else steps back, or comes closer.
  void toggleZoom(const ScreenPadding& screenPadding) const;

  /// The pieces have come so much closer together that they may be shown larger.
  bool wouldZoomIn(const ScreenPadding& screenPadding) const;
  /// Drifts to where all pieces are seen, coming no closer than two cells around them allow.
  void driftToPieces(const ScreenPadding& screenPadding) const;

 private:
  engine::Rect framedArea() const;
  CameraData fitOf(const ScreenPadding& screenPadding, double tilePadding) const;

  CameraManager& camera_;
  const GameBoard& board_;
  const double tilePadding_;  // around the pieces, in board points
  const bool hasHeader_;
};

}  // namespace tarso
