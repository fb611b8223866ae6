#include "game/play/PuzzleClue.h"

#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "utils/MysteryClueUtils.h"

namespace tarso {

std::string PuzzleClue::type() const { return launch_.getClueType(); }

bool PuzzleClue::isMystery() const { return type() == GameTypes::MYSTERY_CLUE; }

void PuzzleClue::reveal() { revealed_ = isMystery(); }

bool PuzzleClue::isPicture() const { return type() == GameTypes::PICTURE_CLUE; }

std::string PuzzleClue::text() const {
  return revealed_ ? static_cast<const GameInitData_Classic&>(launch_).getRevealedMysteryClue()
                   : publicText();
}

std::string PuzzleClue::publicText() const {
  const auto* puzzle = dynamic_cast<const PuzzleData_Classic*>(launch_.puzzleData.get());
  if (!puzzle) return {};
  return isMystery() ? MysteryClueUtils::getDisplayFromEncoded(puzzle->clue) : puzzle->clue;
}

}  // namespace tarso
