#pragma once

#include <memory>

#include "engine/base/JsonForward.h"
#include "engine/base/Signal.h"

namespace tarso {

class PuzzleData;

/// All that the screen of a puzzle tells the rest of the game.
struct GameViewSignals {
  // What happens to the puzzle.
  engine::Signal<> gameStartedSignal;
  engine::Signal<engine::Json> savePuzzleProgressSignal;  ///< with the board, to be given back
  engine::Signal<> clearCurrentProgressSignal;            ///< what was saved is of no use
  engine::Signal<> finishPuzzleSignal;
  engine::Signal<> skipPuzzleSignal;
  engine::Signal<std::shared_ptr<PuzzleData>> savePuzzleSignal;  ///< from the editor

  // Where the player wants to go.
  engine::Signal<> backSignal;
  engine::Signal<> homeSignal;
  engine::Signal<> menuSignal;
  engine::Signal<> restartSignal;
  engine::Signal<> nextSignal;
  engine::Signal<> shuffleSignal;         ///< another puzzle, in place of this one's clue
  engine::Signal<> reshuffleSignal;       ///< another puzzle, in the midst of this one
  engine::Signal<> playBonusSignal;       ///< no offer leads there at present,
  engine::Signal<> tryAnotherPackSignal;  ///< nor there
  engine::Signal<> createAPuzzleSignal;

  /// Whatever is sent from now on reaches nobody.
  void removeAllListeners();
};

}  // namespace tarso
