/*
 * Compares the layout generator for upright phones with the ordinary one and checks the limits on
 * its results. The measure is the side of a cell when the upright starting view shows the bounds
 * of the starting cells: larger is better. The other tests cover height, centring, an empty list
 * and a word that nearly fills the width.
 */
#include <gtest/gtest.h>

#include "game/builders/StartingView.h"
#include "game/builders/UprightLayoutGenerator.h"
#include "game/models/GameModelWord.h"
#include "game/models/TileBounds.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

CellRect startingBounds(const GameModel& board) {
  // The bounds are dereferenced unchecked, so the board must hold tiles.
  return *boundsOf(board.tiles(), [](const TileModel& tile) { return tile.getStartingCoords(); });
}

TEST(UprightLayoutGenerator, MakesTilesLargerOnAPhoneHeldUpright) {
  const auto board = engine::make<GameModelWord>(34, 34);
  board->initialiseTileGroups(
      drawPuzzle({"ABCDEFGHIJKLMNOPQRSTUVWXYZ"}, {"00112233445566778899aabbcc"}));
  // Sums the gain over ten runs: the ordinary layout's cell side is subtracted, the upright one's
  // added. The average evens out the randomness, and no single run has to win by 3.
  double larger = 0;
  for (int run = 0; run < 10; ++run) {
    ASSERT_TRUE(StartingLayoutGenerator(board->tileGroups(), 34, 34).applyRandomStartingLayout());
    larger -= StartingView::UPRIGHT.cellSide(startingBounds(*board));
    ASSERT_TRUE(UprightLayoutGenerator(board->tileGroups(), 34, 34).applyRandomStartingLayout());
    const CellRect bounds = startingBounds(*board);
    larger += StartingView::UPRIGHT.cellSide(bounds);

    EXPECT_TRUE(board->updateModelMapFromTiles().empty());
    EXPECT_LE(bounds.height, 13) << "or they get small when the phone is turned";
    // 17 is the middle of the 34 by 34 board; the tolerance of 1 allows for bounds that cannot be
    // centred exactly.
    EXPECT_NEAR(17, bounds.x + bounds.width / 2.0, 1);
    EXPECT_NEAR(17, bounds.y + bounds.height / 2.0, 1);
    for (const auto& group : board->tileGroups()) {
      EXPECT_EQ(group->coords(), group->startingCoords());
    }
  }
  EXPECT_GT(larger / 10, 3);
}

TEST(UprightLayoutGenerator, ManyPiecesTakeTheShapeOfThePhone) {
  std::vector<std::string> letters(14, "ABCDEFGHIJKLMNOPQR"), groups(14);
  // 252 cells in threes make 84 groups, too many for digits, so the names run through the
  // characters from '!' to 't'. A row of 18 holds six whole pieces.
  for (int i = 0; i < 14 * 18; ++i) groups[i / 18] += static_cast<char>('!' + i / 3);
  const auto board = engine::make<GameModelWord>(56, 56);
  board->initialiseTileGroups(drawPuzzle(letters, groups));
  ASSERT_TRUE(UprightLayoutGenerator(board->tileGroups(), 56, 56).applyRandomStartingLayout());
  EXPECT_GT(StartingView::UPRIGHT.cellSide(startingBounds(*board)), 10);
}

TEST(UprightLayoutGenerator, ALargeJigsawIsNoHigherThanWhatALyingPhoneShows) {
  std::vector<std::string> letters(12, "RRRRRRRRRRRR"), groups(12);
  // 144 cells in fours give 36 pieces, three to a row.
  for (int i = 0; i < 12 * 12; ++i) groups[i / 12] += static_cast<char>('!' + i / 4);
  const auto board = engine::make<GameModelWord>(56, 56);
  board->initialiseTileGroups(drawPuzzle(letters, groups));
  ASSERT_TRUE(UprightLayoutGenerator(board->tileGroups(), 56, 56).applyRandomStartingLayout());
  EXPECT_LE(startingBounds(*board).height, 26);
}

TEST(UprightLayoutGenerator, NoPiecesNeedNoPlace) {
  EXPECT_TRUE(UprightLayoutGenerator({}, 34, 34).applyRandomStartingLayout());
}

TEST(UprightLayoutGenerator, TakesAllColumnsForAWordThatNeedsThem) {
  const auto board = engine::make<GameModelWord>(34, 34);
  board->initialiseTileGroups(drawPuzzle({"ABCDEFGHIJKLMNOPQRS"}, {"0000000000000000000"}));
  EXPECT_TRUE(UprightLayoutGenerator(board->tileGroups(), 34, 34).applyRandomStartingLayout());
  // The word has 19 letters. A limit of 19 leaves no free cell beside it, so the generator gives
  // up.
  EXPECT_FALSE(UprightLayoutGenerator(board->tileGroups(), 34, 19).applyRandomStartingLayout());
}

}  // namespace
}  // namespace tarso
