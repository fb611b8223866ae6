#pragma once

#include <memory>

#include "app/PuzzleOutcome.h"
#include "engine/base/Signal.h"

namespace tarso {

class GameView;

/// What follows the puzzle of one view: where the player goes from it, and what is kept of it. It
/// goes by the launch of that view alone, since the next one is current before the view has gone.
class AfterPuzzle : public engine::Object {
 public:
  explicit AfterPuzzle(std::shared_ptr<GameInitData> launch);

  /// To the launch's view, before it is shown. Throws for a launch of no known kind.
  void connect(GameView& view);

 private:
  void connectSinglePuzzle(GameView& view);
  void connectPlayerMadePuzzle(GameView& view);
  void connectShuffle(GameView& view);
  void connectPackPuzzle(GameView& view);

  /// Sends one on as the other.
  void forward(engine::Signal<>& from, engine::Signal<>& to);

  void next();
  void nextInPack();
  void backToPack();
  void backToList();
  void skip();

  const std::shared_ptr<GameInitData> launch_;
  const std::shared_ptr<PuzzleOutcome> outcome_;
};

}  // namespace tarso
