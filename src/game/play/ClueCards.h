#pragma once

#include <memory>

#include "engine/base/Object.h"

namespace engine {
class Texture;
}

namespace tarso {

class ClueScreen;
class ClueScreenShuffle;
class GameInitData;
struct GameViewSignals;
class HeaderViewGame;
class PuzzleClue;
struct ClueData;

/// Chooses the card before a puzzle. In a run of shuffled puzzles it also leads from one to the
/// next: the word spinner brings the card in, and its button sends `shuffleSignal`.
class ClueCards : public engine::Object {
 public:
  /// All of them must live until the screen goes.
  ClueCards(const GameInitData& launch, const PuzzleClue& clue, GameViewSignals& signals,
            HeaderViewGame& header)
      : launch_(launch), clue_(clue), signals_(signals), header_(header) {}

  std::shared_ptr<ClueScreen> create();

 private:
  ClueData clueData() const;
  bool isShuffled() const;
  std::shared_ptr<ClueScreen> createForWords() const;
  std::shared_ptr<ClueScreen> createForJigsaw() const;
  std::shared_ptr<ClueScreen> createShuffled();
  void exitToShuffle(ClueScreenShuffle& card);
  /// Of the puzzle's pictures; nothing when it isn't loaded.
  std::shared_ptr<engine::Texture> picture(const char* name) const;

  const GameInitData& launch_;
  const PuzzleClue& clue_;
  GameViewSignals& signals_;
  HeaderViewGame& header_;
};

}  // namespace tarso
