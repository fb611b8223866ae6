#pragma once

#include <memory>

#include "engine/base/Signal.h"

namespace engine {
class Sprite;
}

namespace tarso {

class GameInitData;
class GameModel;

/// The hints of one puzzle: a column of buttons beside the board, and what they offer. This one
/// offers nothing.
class HintSystem : public engine::Object {
 public:
  /// A developer wants to see the puzzle solved.
  engine::Signal<> solveSignal;

  virtual void enterButtonsForFirstTime(double /*delay*/ = 0.2) {}
  virtual void hideButtons() {}
  /// The player has just found something: he needs no hint for a while.
  virtual void resetHilightTimers() {}
  virtual void onPuzzleComplete() {}
  virtual void onResize() {}

  // Of words.

  /// The word that a hint spelled out has been found, which ends that hint.
  virtual bool isCurrentHintWordFound() const { return false; }
  virtual void onSolveWordAnswer() {}
  virtual void setMysteryClueRevealed() {}

  // Of jigsaws.

  virtual void setEdgesRevealed() {}

  virtual void destroy() { markDestroyed(); }
};

/// Makes the hints that suit a puzzle.
class HintSystems : public engine::Object {
 public:
  static HintSystems& instance();

  /// The buttons go into `hud`.
  virtual std::shared_ptr<HintSystem> create(engine::Sprite& /*hud*/, GameInitData& /*launch*/,
                                             GameModel& /*model*/) {
    return engine::make<HintSystem>();
  }
};

}  // namespace tarso
