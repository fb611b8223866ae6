#pragma once

#include <string>

#include "engine/base/JsonForward.h"

namespace tarso {

class GameInitData;

/// Puzzles that were left half-done, a file each; they open again where they were left. Files of
/// another version of the game, or of another puzzle, count as none.
struct MidPuzzleProgressManager {
  /// `board` is the board as the puzzle's screen wants it back: at most some 65000 characters.
  static void savePuzzleProgress(const GameInitData& launch, const engine::Json& board);
  /// Null when there is none, and always in the editor.
  static engine::Json loadPuzzleProgress(const GameInitData& launch);
  static void clearPuzzleProgress(const GameInitData& launch);

  /// Without a mode only a puzzle that was played without one is found, as in the word editions.
  static bool isPackPuzzleInProgress(const std::string& packId, int puzzleIndex,
                                     int gameModeIndex = -1);
  static bool isUGCInProgress(const std::string& UGCPuzzleCode, int top5Index = -1);

  static void clearAll();
};

}  // namespace tarso
