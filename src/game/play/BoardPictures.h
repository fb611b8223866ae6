#pragma once

#include <string>

#include "engine/base/Object.h"
#include "game/play/PuzzleInPlay.h"

namespace tarso {

struct ScreenPadding;

/// Has the board pictured for screens that show it to others, and puts it back as the player had
/// it. Those screens take their picture at once, while the board lies as they need it.
class BoardPictures : public engine::Object {
 public:
  explicit BoardPictures(PuzzleInPlay puzzle) : puzzle_(std::move(puzzle)) {}

  /// The board as it is, for a friend who may know an answer.
  void askAFriend();
  /// The puzzle as it begins, for others to play.
  void share();

 private:
  void fitIntoPicture(const ScreenPadding& padding) const;
  void showShareScreen() const;

  const PuzzleInPlay puzzle_;
};

}  // namespace tarso
