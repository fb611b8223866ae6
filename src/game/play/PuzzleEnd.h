#pragma once

#include "engine/base/Object.h"
#include "game/play/PuzzleInPlay.h"

namespace engine {
class TapGesture;
}

namespace tarso {

class ResultsScreen;

/// What follows the last word of a puzzle, until the launcher takes over. Until begin() it has
/// nothing to show.
class PuzzleEnd : public engine::Object {
 public:
  explicit PuzzleEnd(PuzzleInPlay puzzle);
  ~PuzzleEnd() override;

  /// Play is over: no piece is in motion, and fingers are no longer heard.
  void begin();

  /// The player wants to go back, after the end.
  void handleBackPress();
  /// Once a frame.
  void update();
  /// Puts the finished board in its place. False when the results leave it where it is.
  bool fitBoard();
  void destroy();

 private:
  void letGoOn();
  void showCoins() const;
  void showBoard();
  void tellMysteryClue();

  const PuzzleInPlay puzzle_;
  std::shared_ptr<ResultsScreen> results_;   // from the end on
  std::shared_ptr<engine::TapGesture> tap_;  // once the player may go on
};

}  // namespace tarso
