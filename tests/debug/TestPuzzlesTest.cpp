/*
 * Checks that the built-in puzzles can be solved and that their pieces don't overlap. The tiles
 * are laid out by the answer position of their group, once row by row and once column by column,
 * so that each answer can be searched as plain text. The starting positions are only counted.
 */
#include <gtest/gtest.h>

#include <set>

#include "debug/TestPuzzles.h"
#include "engine/base/Json.h"

namespace tarso {
namespace {

using engine::Json;

/// All rows and columns of the solution, with a blank for an empty cell. Fails where two tiles
/// share a cell.
std::string read(const Json& groups) {
  constexpr int SIDE = 40;
  // A tile at row 2 and column 3 goes to index 83 in the rows and to 122 in the columns.
  std::string rows(SIDE * SIDE, ' '), columns = rows;
  for (const Json& group : groups) {
    for (const Json& tile : group["tiles"]) {
      const int row = group["answerRow"].get<int>() + tile["localRow"].get<int>();
      const int col = group["answerCol"].get<int>() + tile["localCol"].get<int>();
      EXPECT_EQ(rows.at(row * SIDE + col), ' ');
      rows.at(row * SIDE + col) = columns.at(col * SIDE + row) = tile["char"].get<std::string>()[0];
    }
  }
  // The outer blanks let a word be found that touches the first or last cell.
  return " " + rows + " " + columns + " ";
}

/// Cells that are taken before the first move.
std::size_t countStartingCells(const Json& groups) {
  // Tiles on the same cell merge in the set, so an overlap makes the count too small.
  std::set<std::pair<int, int>> cells;
  for (const Json& group : groups) {
    for (const Json& tile : group["tiles"]) {
      cells.emplace(group["startingRow"].get<int>() + tile["localRow"].get<int>(),
                    group["startingCol"].get<int>() + tile["localCol"].get<int>());
    }
  }
  return cells.size();
}

TEST(TestPuzzles, SpellTheirAnswersWithPiecesThatLieApart) {
  const std::pair<Json, std::size_t> puzzles[] = {
      {TestPuzzles::crossword(), 80}, {TestPuzzles::fruit(), 44}, {TestPuzzles::threeWords(), 13}};
  for (const auto& [puzzle, tiles] : puzzles) {
    const std::string solution = read(puzzle["tileGroups"]);
    for (const Json& answer : puzzle["gameModel"]["answers"]) {
      // The blanks on both sides demand a whole word, not a part of a longer one.
      EXPECT_NE(solution.find(" " + answer.get<std::string>() + " "), std::string::npos) << answer;
    }
    EXPECT_EQ(countStartingCells(puzzle["tileGroups"]), tiles);
  }
}

}  // namespace
}  // namespace tarso
