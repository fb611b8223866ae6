#pragma once

#include "engine/base/Json.h"
#include "game/play/SavedBoard.h"

namespace tarso {

class GameInitData;
class PlayState;
class PlayTable;
class PuzzleClue;

/// A half-done puzzle from one launch to the next: lays the board as it was left, and knows when it
/// is to be saved again.
class PuzzleProgress {
 public:
  /// All must live as long.
  PuzzleProgress(const GameInitData& launch, PlayTable& table, PlayState& state, PuzzleClue& clue)
      : launch_(launch), table_(table), state_(state), clue_(clue) {}

  /// Makes the pieces as they were saved. False when there is nothing of use. The model knows the
  /// puzzle's answers but no tiles yet.
  bool load();
  bool isLoaded() const { return !loaded_.is_null(); }
  /// Once the board has its views: words that were joined join again, and what a hint has shown is
  /// shown.
  void restore(bool withWords);

  // When to save.

  void onPiecesJoined();
  /// After a landing, and all that it completed.
  bool isDueAfterLanding();
  /// After something that must not be lost. While a piece is in motion the next landing saves it.
  bool isDueAtOnce();
  bool maySave() const;

 private:
  const GameInitData& launch_;
  PlayTable& table_;
  PlayState& state_;
  PuzzleClue& clue_;
  engine::Json loaded_;     // null without
  bool wasMade_ = false;    // something was joined since the last landing that could save
  bool isPending_ = false;  // could not be saved once: from then on each landing saves
};

}  // namespace tarso
