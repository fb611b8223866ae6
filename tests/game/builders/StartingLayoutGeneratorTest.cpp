/*
 * Checks that generated starting layouts keep the groups apart and within the board, and that the
 * generator reports failure when there is no room. Boards are built from drawn puzzles, the
 * generator moves their groups, and a shared helper then inspects the cells round the tiles.
 * Layouts are random, so one test repeats the run twenty times.
 */
#include <gtest/gtest.h>

#include "game/builders/StartingLayoutGenerator.h"
#include "game/builders/StartingLayoutGeneratorWithModification.h"
#include "game/models/GameModelWord.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

std::shared_ptr<GameModelWord> boardOf(const std::vector<std::string>& letters,
                                       const std::vector<std::string>& groups) {
  auto board = engine::make<GameModelWord>(34, 34);
  board->initialiseTileGroups(drawPuzzle(letters, groups));
  return board;
}

/// No two groups may touch, not even at their corners.
void expectRoomRoundEveryGroup(GameModel& board) {
  // The returned cells are those where tiles collide, so an empty list means no overlap. The call
  // also brings the map up to date for the lookups below.
  EXPECT_TRUE(board.updateModelMapFromTiles().empty());
  for (const auto& tile : board.tiles()) {
    const Coords cell = tile->getStageRelativeCoords();
    for (int row = cell.row - 1; row <= cell.row + 1; ++row) {
      for (int col = cell.col - 1; col <= cell.col + 1; ++col) {
        // A tile on the outermost row or column fails here, because its neighbour would lie off
        // the board.
        ASSERT_FALSE(board.isOutOfBounds({row, col}));
        const TileModel* near = board.getTileAt(row, col);
        ASSERT_TRUE(!near || near->tileGroup() == tile->tileGroup());
      }
    }
  }
}

TEST(StartingLayoutGenerator, SpreadsASingleGroupFurtherOut) {
  const auto board = boardOf({"A"}, {"0"});
  ASSERT_TRUE(StartingLayoutGenerator(board->tileGroups(), 34, 34).applyRandomStartingLayout());
  // Even with a random layout, a lone group is expected on one fixed cell, a little off the middle
  // (17, 17).
  EXPECT_EQ(Coords(19, 18), board->tileGroups()[0]->startingCoords());
}

TEST(StartingLayoutGenerator, GivesEveryGroupRoom) {
  const auto board = boardOf({"ABCDEF", "GHIJKL", "MNOPQR"}, {"001123", "401523", "445566"});
  for (int run = 0; run < 20; ++run) {
    ASSERT_TRUE(StartingLayoutGenerator(board->tileGroups(), 34, 34).applyRandomStartingLayout());
    expectRoomRoundEveryGroup(*board);
  }
}

TEST(StartingLayoutGenerator, GivesUpWhereNothingFits) {
  const auto board = boardOf({"ABCD"}, {"0000"});
  // With a free cell on either side, a row of four needs six columns, and there are five.
  EXPECT_FALSE(StartingLayoutGenerator(board->tileGroups(), 5, 5).applyRandomStartingLayout());
}

TEST(StartingLayoutGenerator, PlacesPiecesAsTheModeTurnsThem) {
  const auto board = boardOf({"ABCDEFGH", "IJKLMNOP"}, {"00112233", "04152637"});
  GameMode mode;
  mode.rotation = mode.mirroring = mode.dripFeeding = true;
  ASSERT_TRUE(StartingLayoutGeneratorWithModification(board->tileGroups(), 34, 34, mode)
                  .applyRandomStartingLayout());
  expectRoomRoundEveryGroup(*board);
  for (const auto& group : board->tileGroups()) {
    EXPECT_TRUE(group->startingModification()->outOfPlay);
    // The start must use the turn the piece has now, since the room check above measured the
    // pieces in that turn.
    EXPECT_EQ(group->startingModification()->rotationIndex,
              group->piece()->modification().rotationIndex);
  }
}

}  // namespace
}  // namespace tarso
