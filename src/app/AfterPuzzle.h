#pragma once

#include <memory>
#include <string>

#include "engine/base/Object.h"

namespace tarso {

class GameInitData;
class GameView;

/// What follows the puzzle of one view: where the player goes from it, and what is kept of it. It
/// goes by the launch of that view alone, since the next one is current before the view has gone.
class AfterPuzzle : public engine::Object {
 public:
  explicit AfterPuzzle(std::shared_ptr<GameInitData> launch) : launch_(std::move(launch)) {}

  /// For the launch's view, before it is shown.
  void connect(GameView& view);

  /// Its puzzle was solved. The half-done board is kept until this is stored, or for good when it
  /// can't be.
  void finishPackPuzzle();

 private:
  const std::shared_ptr<GameInitData> launch_;
};

}  // namespace tarso
