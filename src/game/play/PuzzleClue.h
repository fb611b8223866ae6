#pragma once

#include <string>

namespace tarso {

class GameInitData;

/// The clue of the puzzle that is played, as far as the player may read it.
class PuzzleClue {
 public:
  /// The launch must live as long.
  explicit PuzzleClue(const GameInitData& launch) : launch_(launch) {}

  /// One of GameTypes; empty without a clue.
  std::string type() const;
  bool isMystery() const;
  bool isPicture() const;

  /// Empty for clues without words.
  std::string text() const;
  /// The same for others: a mystery clue stays one.
  std::string publicText() const;

  /// Whether a mystery clue shows all its letters. Others have nothing to reveal.
  bool isRevealed() const { return revealed_; }
  void reveal();

 private:
  const GameInitData& launch_;
  bool revealed_ = false;
};

}  // namespace tarso
