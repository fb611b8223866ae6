#pragma once

#include <memory>

namespace tarso {

class GameInitData;
struct GameViewSignals;
class HeaderViewGame;
class PlayState;
class PlayTable;
class PuzzleClue;
class PuzzleToolTip;

/// What a class needs that helps with play: the puzzle, without its screen. All of it lives until
/// the screen goes.
struct PuzzleInPlay {
  std::shared_ptr<GameInitData> launch;
  PlayTable& table;
  PlayState& state;
  PuzzleClue& clue;
  GameViewSignals& signals;
  HeaderViewGame& header;
  PuzzleToolTip& toolTip;
};

}  // namespace tarso
