#pragma once

#include <memory>

namespace tarso {

class GameInitData;
class HeaderViewGame;
class PuzzleClue;

/// What the header above a puzzle shows.
struct PuzzleHeader {
  /// With the player's coins, or what else the edition counts, as far as he knows of them.
  static std::shared_ptr<HeaderViewGame> create(const GameInitData& launch, const PuzzleClue& clue,
                                                bool useCurrencyView);
  /// In words, or as a small picture.
  static void showClue(HeaderViewGame& header, const GameInitData& launch, const PuzzleClue& clue);
};

}  // namespace tarso
