#pragma once

#include "engine/base/Signal.h"
#include "game/play/PuzzleInPlay.h"

namespace tarso {

/// Has the board pictured for screens that show it to others, and puts it back as the player had
/// it. Those screens take their picture at once, while the board lies as they need it.
class BoardPictures : public engine::Object {
 public:
  explicit BoardPictures(PuzzleInPlay puzzle) : puzzle_(std::move(puzzle)) {}

  engine::Signal<> boardNeedsFitting;  ///< it lies again as the player had it

  /// The board as it is, for a friend who may know an answer.
  void askAFriend();
  /// The puzzle as it begins, for others to play.
  void share();

 private:
  void showShareScreen() const;

  const PuzzleInPlay puzzle_;
};

}  // namespace tarso
