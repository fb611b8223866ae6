#pragma once

#include <string_view>

#include "game/models/GameStates.h"

namespace tarso {

/// What goes on in the screen of a puzzle, and what may happen meanwhile.
class PlayState {
 public:
  /// One of GameStates.
  std::string_view name() const { return name_; }
  bool is(std::string_view state) const { return name_ == state; }
  void enter(std::string_view state) { name_ = state; }

  bool isPlaying() const { return is(GameStates::PLAYING); }
  bool isShowingClue() const { return is(GameStates::VIEWING_CLUE); }
  bool isFinished() const {
    return is(GameStates::FINISHED) || is(GameStates::INSTANT_SOLVE_PREVIEW);
  }

  bool piecesMayBeTouched() const { return isPlaying(); }
  bool piecesMayJoin() const { return isPlaying() || restoring_; }
  /// By fingers, double taps and by itself. Under results it rests where these have put it.
  bool cameraMayMove() const { return isPlaying() || is(GameStates::FINISHED_PREVIEW); }

  /// The game lays the solution.
  bool isSolving() const { return solving_; }
  /// The game lays the board as it was before. What joined then joins again, unseen and unheard.
  bool isRestoring() const { return restoring_; }

  template <class Steps>
  void whileSolving(Steps steps) {
    const Flag flag(solving_);
    steps();
  }
  template <class Steps>
  void whileRestoring(Steps steps) {
    const Flag flag(restoring_);
    steps();
  }

 private:
  struct Flag {
    explicit Flag(bool& flag) : flag(flag) { flag = true; }
    ~Flag() { flag = false; }
    bool& flag;
  };

  std::string_view name_ = GameStates::INITIALISING;
  bool solving_ = false;
  bool restoring_ = false;
};

}  // namespace tarso
