#pragma once

#include "engine/display/Sprite.h"

namespace tarso {

class TutorialToolTip;

/// The box that explains something during a puzzle, one at a time: when it comes and when it goes.
/// Lies at the stage's top left corner.
class PuzzleToolTip : public engine::Sprite {
 public:
  /// Out of sight until it is due. Null for none.
  void use(std::shared_ptr<TutorialToolTip> toolTip);

  bool isShowing() const;
  double getBottomBounds() const;
  void onResize();

  // What happens in the puzzle.

  void onGameStart();
  void onBordersFed();  ///< enough of a jigsaw's borders are in play
  void onWordFound();
  void onPiecesMelded();  ///< of a jigsaw
  /// At once: the player does what it asks for, or something else is to be seen.
  void leave();

 private:
  std::shared_ptr<TutorialToolTip> toolTip_;
};

}  // namespace tarso
