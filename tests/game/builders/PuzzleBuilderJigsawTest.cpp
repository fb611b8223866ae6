/*
 * Checks how a picture is cut into jigsaw squares and how a new cut is made when the game mode
 * asks for one. The fixture shares one board, puzzle and launch with every builder it makes. The
 * game mode and the picture size are handed over when a builder is built, so a test must set the
 * mode first. The tests go from the arithmetic of the squares, through the choice of size, to
 * whole puzzles generated on the board.
 */
#include <gtest/gtest.h>

#include "appearance/Dimentions.h"
#include "engine/base/Services.h"
#include "game/builders/PuzzleBuilderJigsaw.h"
#include "models/packs/PackData.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

class PuzzleBuilderJigsawTest : public testing::Test {
 protected:
  void SetUp() override {
    engine::Services::dropAll();
    launch->puzzleData = puzzle;
    launch->playAreaRows = launch->playAreaCols = 56;
  }

  std::shared_ptr<PuzzleBuilderJigsaw> build(PictureSize picture) {
    return engine::make<PuzzleBuilderJigsaw>(board, launch, launch->activeGameMode, picture);
  }

  std::shared_ptr<GameModelJigsaw> board = engine::make<GameModelJigsaw>(56, 56);
  std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  std::shared_ptr<GameInitData> launch = std::make_shared<GameInitData_Classic>();
};

TEST_F(PuzzleBuilderJigsawTest, CutsTheMiddleOfThePictureIntoSquares) {
  const auto builder = build({1000, 800});
  // The shorter side sets the square: 800 / 10 = 80. Of the width 1000 - 800 = 200 are left over,
  // half of it on each side, so x begins at 100.
  builder->determineTextureScaleAndOffsets(10);
  const TileModel tile;
  EXPECT_EQ((PictureSquare{100, 0, 80}), builder->getTileLookAtCoords(tile, {0, 0}).picture);
  // Row 2, column 3 gives x = 100 + 3 * 80 = 340 and y = 2 * 80 = 160.
  EXPECT_EQ((PictureSquare{340, 160, 80}), builder->getTileLookAtCoords(tile, {2, 3}).picture);
}

TEST_F(PuzzleBuilderJigsawTest, CutsAStoredJigsawWhereItsAnswerBegins) {
  board->initialiseTileGroups(drawPuzzle({"JJ", "JJ"}, {"01", "11"}, {4, 5}));
  const auto builder = build({64, 100});
  // Tile 3 has its answer at (5, 6), which is (1, 1) counted from the answer's corner (4, 5).
  // Squares are 64 / 2 = 32 wide, and (100 - 64) / 2 = 18 is cut off above, so y = 18 + 32 = 50.
  EXPECT_EQ((PictureSquare{32, 50, 32}), builder->getTileLook(*board->tiles()[3]).picture);
  // The board already holds a stored cut and the mode asks for no other, so nothing is generated.
  EXPECT_FALSE(builder->generatePuzzleIfNeeded());
}

TEST_F(PuzzleBuilderJigsawTest, TakesTheLargestSizeThatStaysSharp) {
  const double resolution = Dimentions::RESOLUTION;
  // The shorter side counts: 320 pixels in 10 squares leave 32 for each. A side of 159 is too
  // short for any size, which gives 0, and then no puzzle is generated.
  EXPECT_EQ(10, build({320, 480})->getPuzzleSizeFromImage());
  EXPECT_EQ(0, build({159, 480})->getPuzzleSizeFromImage());
  EXPECT_FALSE(build({159, 480})->generatePuzzleIfNeeded());
  Dimentions::RESOLUTION = 4;
  EXPECT_EQ(18, build({320, 480})->getPuzzleSizeFromImage());
  // The resolution is shared by the whole program, so it is put back for the tests that follow.
  Dimentions::RESOLUTION = resolution;
}

TEST_F(PuzzleBuilderJigsawTest, MakesAJigsawThatFitsTogether) {
  // The stored cut, which another game mode replaces, had the same size.
  puzzle->tileGroups = drawPuzzle({"JJJJJ", "JJJJJ", "JJJJJ", "JJJJJ", "JJJJJ"},
                                  {"00000", "11111", "22222", "33333", "44444"}, {2, 2});
  board->initialise(puzzle.get());
  launch->activeGameMode = GameMode::getModeDataByType("rotation");
  // A stored cut of the same size would do for a plain game; it is the rotation mode that calls
  // for a new one.
  launch->activeGameMode.size = 5;
  const auto builder = build({500, 500});
  int generated = 0;
  builder->puzzleGenerated.add([&] { ++generated; });
  ASSERT_TRUE(builder->generatePuzzleIfNeeded());
  EXPECT_EQ(1, generated);
  EXPECT_EQ(25u, board->tiles().size());
  // The stored cut had five groups, so six show that it was really replaced. All 25 tiles are
  // still there.
  EXPECT_EQ(6u, board->tileGroups().size());
  EXPECT_TRUE(board->tiles()[0]->isTopEdge());
  // The picture is square, so nothing is cut off and each square is 500 / 5 = 100 wide.
  EXPECT_EQ((PictureSquare{0, 0, 100}), builder->getTileLook(*board->tiles()[0]).picture);
  // In rotation mode a piece gets its starting turn when the cut is made.
  EXPECT_TRUE(board->tileGroups()[0]->startingModification());
}

TEST_F(PuzzleBuilderJigsawTest, HoldsBackThePiecesThatWaitToBeFed) {
  launch->packData = std::make_shared<PackData>(0, "trv_b01_00");
  puzzle->index = 0;
  // A reference, so the changes below reach the launch, from which build() takes the mode.
  GameMode& mode = launch->activeGameMode;
  mode.size = 6;
  mode.dripFeeding = mode.portionControlled = true;
  const auto builder = build({500, 500});
  ASSERT_TRUE(builder->generatePuzzleIfNeeded());
  EXPECT_EQ(10, builder->pieceDripFeeder()->getNumPiecesOutOfPlay());
  EXPECT_EQ(2, builder->pieceDripFeeder()->getNumPiecesLeftInCurrentPortion());
  // The map doesn't follow the tiles by itself; it is rebuilt here to show that pieces waiting to
  // be fed occupy no cell.
  board->updateModelMapFromTiles();
  for (int row = 0; row < 56; ++row) {
    // ASSERT stops at the first tile found, rather than reporting up to 56 * 56 cells.
    for (int col = 0; col < 56; ++col) ASSERT_FALSE(board->hasTileAt({row, col}));
  }
  const auto piece = builder->getNextPiece();
  // The piece is brought into play by its own call after the feeder has handed it out, and only
  // this one then counts as in play.
  piece->enterIntoPlay();
  EXPECT_EQ(1, board->tileGroupManager().getNumPiecesInPlay());
}

}  // namespace
}  // namespace tarso
