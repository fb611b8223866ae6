#pragma once

#include <memory>
#include <string>

#include "engine/base/Signal.h"

namespace tarso {

class GameInitData;
class GameView;

/// Turns the wish to play a puzzle into a launch, and keeps what comes of it: the half-done board,
/// and that the puzzle was finished.
class PuzzleLauncher : public engine::Object {
 public:
  static PuzzleLauncher& instance();

  /// A launch is ready to be shown.
  engine::Signal<std::shared_ptr<GameInitData>> launchSignal;
  engine::Signal<> exitToMenu;

  /// By its place in the pack, from 0. Throws when the pack has no such puzzle.
  void launchPackPuzzle(const std::string& packId, int puzzleIndex);

  /// For the view of a launch, before it is shown.
  void setupGameViewEventListeners(GameView& gameView);

  /// Its puzzle was solved. The half-done board is kept until this is stored, or for good when it
  /// can't be.
  void finishPuzzle(const GameInitData& launch) const;

 private:
  /// False when the device couldn't store it. There is nothing to store for a pack without
  /// progress.
  bool storeCompletion(const GameInitData& launch) const;
};

}  // namespace tarso
