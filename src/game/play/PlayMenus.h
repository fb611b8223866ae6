#pragma once

#include "engine/base/Signal.h"
#include "game/play/PuzzleInPlay.h"

namespace tarso {

class PicturePreviewScreen;
class PuzzleRating;

/// What opens over a puzzle while it is played, other than hints: the pause menu and the ways out
/// of the puzzle, and the clue's picture. One popup shows at a time.
class PlayMenus : public engine::Object {
 public:
  PlayMenus(PuzzleInPlay puzzle, std::shared_ptr<PuzzleRating> rating);
  ~PlayMenus() override;

  engine::Signal<> solveSignal;  ///< a developer wants to see the puzzle solved

  void showPauseScreen();
  /// Out of a puzzle that nobody has rated yet: the player may do so first.
  void handleUnratedFreeSkip();

  /// The title stands for the clue's picture, which it opens and closes.
  void handleTitlePress();
  void closePicturePreview();

 private:
  void handleSkipPuzzle();
  void handleReport();
  void reportPuzzle() const;
  void showAbandonPuzzleDialog();
  void showPicturePreview();
  void onPicturePreviewGone();

  const PuzzleInPlay puzzle_;
  const std::shared_ptr<PuzzleRating> rating_;
  std::shared_ptr<PicturePreviewScreen> picturePreview_;  // while it is open
};

}  // namespace tarso
