/*
 * Turns a drawing into the JSON a board loads its groups from, and provides the two steps of play
 * the model tests share: dropping a piece and joining found words. A test loads the drawing, drops
 * groups one by one, and may join the reported words from its signal handler.
 */
#include "tests/game/models/DrawnPuzzle.h"

#include <map>

#include "engine/base/Json.h"

namespace tarso {

std::vector<engine::Json> drawPuzzle(const std::vector<std::string>& letters,
                                     const std::vector<std::string>& groups,
                                     const Coords& solutionAt) {
  std::map<char, engine::Json> objects;
  std::map<char, Coords> leaders;
  for (int row = 0; row < static_cast<int>(letters.size()); ++row) {
    for (int col = 0; col < static_cast<int>(letters[row].size()); ++col) {
      const char letter = letters[row][col];
      const char group = groups[row][col];
      if (letter == ' ') continue;
      // The first letter of a group in reading order stays its leader. Other tiles are stored
      // relative to it, so localCol can be negative for a tile further left in a lower row.
      const Coords leader = leaders.try_emplace(group, row, col).first->second;
      // Only meaningful when the group has just been added, which is when it is used: the seventh
      // group has index 6 and starts at row 27, column 15.
      const int index = static_cast<int>(leaders.size()) - 1;
      engine::Json& object = objects[group];
      if (object.is_null()) {
        object = {{"answerRow", solutionAt.row + row}, {"answerCol", solutionAt.col + col},
                  {"row", 20 + index / 5 * 7},         {"col", 5 + index % 5 * 10},
                  {"startingRow", 20 + index / 5 * 7}, {"startingCol", 5 + index % 5 * 10}};
      }
      object["tiles"].push_back({{"char", std::string(1, letter)},
                                 {"localRow", row - leader.row},
                                 {"localCol", col - leader.col}});
    }
  }
  std::vector<engine::Json> list;
  // The map yields groups sorted by their character, not by first appearance, so group '2' is
  // third in the list if '0' and '1' exist.
  for (auto& [group, object] : objects) list.push_back(std::move(object));
  return list;
}

AnswerModels drop(GameModel& board, const TileGroup& group, const Coords& cell) {
  group.piece()->setStageRelativeCoords(cell);
  board.updateModelMapFromTiles();
  return board.checkForAnswers();
}

void joinFoundWords(GameModel& board, const AnswerModels& words) {
  for (const auto& word : words) {
    if (word->isHerring()) continue;
    // A word within a single piece has nothing to join.
    const Pieces pieces = word->getPieces();
    if (pieces.size() > 1) board.tileGroupManager().joinPieces(pieces);
  }
}

}  // namespace tarso
