/*
 * Covers what the board does whatever the rules of the game: mapping tiles to cells, shifting
 * layouts to the corner, finding blank cells and regrouping tiles. A word board stands in for the
 * general model. Tests that move groups directly must refresh the map before they look up cells.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "game/models/GameModel.h"
#include "game/models/GameModelWord.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;

std::shared_ptr<GameModel> boardOf(const std::vector<std::string>& letters,
                                   const std::vector<std::string>& groups, int size = 56) {
  auto board = engine::make<GameModelWord>(size, size);
  board->initialiseTileGroups(drawPuzzle(letters, groups));
  return board;
}

TEST(GameModel, TheFirstTileHoldsACellAndTheOthersCollide) {
  const auto board = boardOf({"AB", "C "}, {"00", "1 "});
  const TileGroups& groups = board->tileGroups();
  groups[0]->setTileGroupCoords({0, 0});
  groups[1]->setTileGroupCoords({0, 1});
  // B and C both lie on (0, 1); B comes first in the list and keeps the cell.
  EXPECT_THAT(board->updateModelMapFromTiles(), ElementsAre(Coords(0, 1)));
  EXPECT_EQ("B", board->getTileAt(0, 1)->letter());
  // Tiles out of play leave the map, which ends the collision, but they no longer count as in
  // bounds.
  groups[1]->piece()->setTilesOutOfPlay();
  EXPECT_TRUE(board->updateModelMapFromTiles().empty());
  EXPECT_FALSE(board->allTilesAreInBounds());
}

TEST(GameModel, AnAnswerOfSeventeenCellsIsLarge) {
  EXPECT_FALSE(boardOf({"ABCDEFGHIJKLMNOP"}, {"0000000000000000"})->answerIsLarge());
  EXPECT_TRUE(boardOf({"ABCDEFGHIJKLMNOPQ"}, {"00000000000000000"})->answerIsLarge());
}

TEST(GameModel, MovesEachLayoutToTheCorner) {
  const auto board = boardOf({"AB"}, {"01"});
  board->normaliseCoords();
  board->normalisePuzzleAnswerCoords();
  board->normaliseStartingCoords();
  const TileGroup& second = *board->tileGroups()[1];
  // The groups start at (20, 5) and (20, 15), so moving the first to the corner leaves the second
  // ten columns along. The answers at (2, 2) and (2, 3) end up one column apart.
  EXPECT_EQ(Coords(0, 10), second.coords());
  EXPECT_EQ(Coords(0, 10), second.startingCoords());
  EXPECT_EQ(Coords(0, 1), second.answerCoords());
  EXPECT_TRUE(board->hasTileAt({0, 10}));

  second.piece()->setTilesOutOfPlay();
  // A piece out of play makes the shift throw, and the first group stays where it was.
  EXPECT_THROW(board->normaliseCoords(), engine::Error);
  EXPECT_EQ(Coords(0, 0), board->tileGroups()[0]->coords());
}

TEST(GameModel, FindsTheNextBlankCellForALetter) {
  const auto board = boardOf({"ABC", "DEF", "G  "}, {"000", "000", "0  "}, 3);
  // The drawing puts the group at row 20, off this 3 by 3 board, so it is moved before the map is
  // set.
  board->tileGroups()[0]->setTileGroupCoords({0, 0});
  board->setCurrentMapFromTileModels();
  EXPECT_EQ(Coords(2, 1), board->getNextBlankCoord({2, 0}));
  // When no blank cell is found, the given cell comes back; the same holds for a cell off the
  // board below.
  EXPECT_EQ(Coords(0, 0), board->getNextBlankCoord({0, 0}));  // the last row is left out
  EXPECT_EQ(Coords(2, 1), board->getNextBlankCoord({0, 0}, true));
  EXPECT_EQ(Coords(7, 7), board->getNextBlankCoord({7, 7}));
}

TEST(GameModel, GroupsTheTilesOnSetsOfCells) {
  const auto board = boardOf({"ABC"}, {"000"});
  board->updateModelMapFromTiles();
  const Coords cell = board->tileGroups()[0]->coords();
  // The first cell of a set gives the leader, here B although A lies further left. The empty set
  // makes no group, so two remain.
  board->groupTilesAtCoordsSets({{cell.right(), cell}, {}, {cell.right().right()}});
  ASSERT_EQ(2u, board->tileGroups().size());
  EXPECT_EQ("B", board->tileGroups()[0]->leaderTile()->letter());
  EXPECT_TRUE(board->getStrayTiles().empty());
  // No tile lies on (0, 0), and a set that names such a cell is refused.
  EXPECT_THROW(board->groupTilesAtCoordsSets({{{0, 0}}}), engine::Error);
}

}  // namespace
}  // namespace tarso
