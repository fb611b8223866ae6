#pragma once

#include <string>
#include <vector>

#include "engine/base/Json.h"
#include "game/models/GameModel.h"

namespace tarso {

/// A puzzle drawn in two grids: the letters of the solution, and the group of each letter as a
/// digit from 0 or a letter from 'a'. The solution begins at cell (2, 2); the groups start far from
/// it and from each other.
std::vector<engine::Json> drawPuzzle(const std::vector<std::string>& letters,
                                     const std::vector<std::string>& groups,
                                     const Coords& solutionAt = {2, 2});

/// Puts a group's piece on a cell, as a drop does, and lets the board judge it.
AnswerModels drop(GameModel& board, const TileGroup& group, const Coords& cell);

/// Joins what the board finds right, as the puzzle screen does.
void joinFoundWords(GameModel& board, const AnswerModels& words);

}  // namespace tarso
