/*
 * Tests how the jigsaw board recognises pieces that fit, and what it knows about the picture's
 * size and border. Most tests load a drawing, place the pieces and run one check; the board then
 * signals a seam for a fitting pair, and the fixture notes its letters and, unless told otherwise,
 * joins the two pieces. The join happens inside the signal, while the check is still running, so
 * the check goes on with the joined pieces.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "game/GameTypes.h"
#include "game/models/GameModelJigsaw.h"
#include "models/puzzles/PuzzleData_MQ.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

using testing::ElementsAre;

/// Letters stand for the squares, so that a seam can be read.
class GameModelJigsawTest : public testing::Test {
 protected:
  void load(const std::vector<std::string>& squares, const std::vector<std::string>& groups) {
    board = engine::make<GameModelJigsaw>(56, 56);
    // The solution starts at (0, 0) here instead of the default (2, 2).
    board->initialiseTileGroups(drawPuzzle(squares, groups, {0, 0}));
    board->matchFoundSignal.add([this](PieceModel* one, PieceModel* other, const Tiles& seam) {
      std::string text;
      for (const auto& tile : seam) text += tile->letter();
      // The seams are kept across loads, so a test that loads repeatedly has to clear them itself.
      seams.push_back(text);
      if (joins) board->tileGroupManager().joinPieces({engine::share(one), engine::share(other)});
    });
  }

  void place(std::size_t group, const Coords& cell) {
    // Moves the piece only. The map stays as it was until check(), so several pieces can be placed
    // before the board judges them together.
    board->tileGroups()[group]->piece()->setStageRelativeCoords(cell);
  }

  void check() {
    board->updateModelMapFromTiles();
    board->checkForAnswers();
  }

  std::shared_ptr<GameModelJigsaw> board;
  std::vector<std::string> seams;
  bool joins = true;
};

TEST_F(GameModelJigsawTest, ReportsASeamWithItsCorners) {
  load({"AB", "CD"}, {"01", "11"});
  place(0, {10, 10});
  // The leader of group 1 is B, right of A in the drawing, so it belongs one column to the right
  // of A.
  place(1, {10, 11});
  check();
  // D touches A only at the corner and is still part of the seam.
  EXPECT_THAT(seams, ElementsAre("ACBD"));
  EXPECT_EQ(1u, board->tileGroupManager().pieces().size());
  EXPECT_EQ(GameTypes::JIGSAW_TILE, board->tiles()[0]->type());
}

TEST_F(GameModelJigsawTest, OnlyPiecesTurnedAndMirroredAlikeFit) {
  const PieceModification turned{.rotationIndex = 1};
  struct Pair {
    PieceModification above, below;
    bool fits;
  };
  // Only the first pair is alike in turn, flip and shell; the others differ in one of these and
  // must stay silent even though they lie correctly.
  for (const Pair& pair : {Pair{turned, turned, true}, Pair{turned, {}, false},
                           Pair{turned, {.rotationIndex = 1, .flipped = true}, false},
                           Pair{turned, {.rotationIndex = 1, .shelled = true}, false}}) {
    seams.clear();
    load({"AB"}, {"01"});
    board->tileGroups()[0]->piece()->modification() = pair.above;
    board->tileGroups()[1]->piece()->modification() = pair.below;
    place(0, {10, 10});
    place(1, {11, 10});  // a quarter turn brings what is on the right below
    check();
    EXPECT_EQ(pair.fits ? 1u : 0u, seams.size());
  }
}

TEST_F(GameModelJigsawTest, EndsWhenAFittingPairIsLeftApart) {
  joins = false;
  load({"ABC"}, {"012"});
  for (int i = 0; i < 3; ++i) place(i, {10, 10 + i});
  check();
  // Nothing was joined, so scanning again would find A and B once more. The check has to stop
  // after the first report, and B with C goes unreported.
  EXPECT_THAT(seams, ElementsAre("AB"));
}

TEST_F(GameModelJigsawTest, JoinsAllThatFitsInOneCheck) {
  // C joins E before it looks at B; a second scan brings the two halves together.
  load({"ABC", "D E"}, {"012", "3 4"});
  // Puts the whole picture together before the single check.
  for (const auto& group : board->tileGroups()) group->setTileGroupCoords(*group->answerCoords());
  check();
  EXPECT_EQ(1u, board->tileGroupManager().pieces().size());
}

TEST_F(GameModelJigsawTest, MarksThePicturesBorder) {
  load({"ABC", "DEF", "GHI"}, {"000", "000", "000"});
  // The tiles come in reading order: 0 is the top left corner, 4 the centre and 8 the bottom right
  // corner.
  const Tiles& tiles = board->tiles();
  EXPECT_TRUE(tiles[0]->isTopEdge() && tiles[0]->isLeftEdge() && !tiles[0]->isBottomEdge());
  EXPECT_TRUE(tiles[8]->isBottomEdge() && tiles[8]->isRightEdge());
  EXPECT_FALSE(tiles[4]->isEdge());
}

TEST_F(GameModelJigsawTest, KnowsThePicturesSizeBeforeAnyGroupIsLoaded) {
  PuzzleData_MQ puzzle;
  puzzle.tileGroups = drawPuzzle({"ABC", "DEF"}, {"011", "001"});
  board = engine::make<GameModelJigsaw>(56, 56);
  board->initialise(&puzzle);
  // The size is known from the drawn data alone: it starts at the default (2, 2) and spans two
  // rows and three columns.
  EXPECT_EQ(Coords(2, 2), board->answerTopLeftCoords());
  EXPECT_EQ(2, board->answerPuzzleRows());
  EXPECT_EQ(3, board->answerPuzzleCols());
}

TEST_F(GameModelJigsawTest, RefusesADamagedCutOnlyWhenItIsLoaded) {
  PuzzleData_MQ puzzle;
  puzzle.tileGroups = drawPuzzle({"AB"}, {"01"});
  // An answer row far outside the 56 by 56 board.
  puzzle.tileGroups[1]["answerRow"] = 1e9;
  board = engine::make<GameModelJigsaw>(56, 56);
  EXPECT_NO_THROW(board->initialise(&puzzle));  // another game mode may cut the picture anew
  EXPECT_THROW(board->initialiseTileGroups(puzzle.tileGroups), engine::Error);
}

}  // namespace
}  // namespace tarso
