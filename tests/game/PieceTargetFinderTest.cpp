/*
 * Checks on which cell a held piece would settle. The fixture lays a drawn puzzle on a board,
 * lifts the piece of group 0 off the model map and then asks the finder about one position after
 * another. The finder remembers the cell it was last asked about and the piece keeps its last
 * target, so the order of the questions within a test matters. The finder takes the board when it
 * is made and so must be emplaced after the pieces are laid.
 */
#include <gmock/gmock.h>

#include "game/GameInitData.h"
#include "game/GameTypes.h"
#include "game/PieceTargetFinder.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/GameModelWord.h"
#include "game/play/GameBoard.h"
#include "game/views/TileImages.h"
#include "game/views/ViewFactory.h"
#include "models/puzzles/PuzzleData_Classic.h"
#include "tests/game/PlayedPuzzle.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {

/// A board of 12 x 12 cells on which the piece of group 0 is in the air.
struct PieceTargetFinderTest : PlayedPuzzle {
  /// The pieces lie as drawn, from cell (2, 2) on.
  void lay(const std::vector<std::string>& letters, const std::vector<std::string>& groups) {
    gameInitData = GameInitData::instantiate();
    gameInitData->puzzleData = std::make_shared<PuzzleData_Classic>();
    gameInitData->playAreaRows = gameInitData->playAreaCols = 12;
    const auto layers = ViewFactory::createGraphicsLayers(GameTypes::WORD, {});
    layers->addStageLayers(*camera);
    const auto model = engine::make<GameModelWord>(12, 12);
    board = engine::make<GameBoard>(gameInitData, model, layers, layers);
    board->setBuilder(engine::make<PuzzleBuilderWord>(model, gameInitData));
    model->initialiseTileGroups(drawPuzzle(letters, groups));
    // Each group is put where its answer lies, which makes the drawing the actual layout: column 0
    // of the first row is cell (2, 2).
    for (const auto& group : model->tileGroups()) group->setTileGroupCoords(*group->answerCoords());
    board->createTileViews();

    piece = PieceView::of(*model->tileGroups()[0]->piece());
    // The clone is made from the piece's serialised data while its tiles are still in play. Its
    // tiles are the ones handed to the finder later.
    piece->model().setDropGuideClone(PieceModel::createPieceFromSerialisedData(
        piece->model().getPieceSerialisableObject(), GameTypes::WORD));
    piece->pickup();
    // The tiles must leave play before the map is rebuilt, or the held piece would block its own
    // cells.
    piece->model().setTilesOutOfPlay();
    model->updateModelMapFromTiles();
  }

  /// Where the piece would settle, held with its corner at these cells.
  Coords targetAt(double row, double col, const TargetOptions& options = {}) {
    // Columns run along x and rows along y, so the arguments change places here. Fractions stand
    // for a piece held between cells.
    piece->setDestination({col * CELL_SIDE, row * CELL_SIDE});
    finder->determineTargetCoordsForPiece(*piece, piece->model().dropGuideClone()->getTileModels(),
                                          options);
    return *piece->targetCoords();
  }

  void SetUp() override { finder.reset(); }

  std::shared_ptr<engine::Sprite> camera = engine::make<engine::Sprite>();
  std::shared_ptr<GameBoard> board;
  std::shared_ptr<PieceView> piece;
  // Declared after the board, so it is destroyed before the board it was made with.
  std::optional<PieceTargetFinder> finder;
};

TEST_F(PieceTargetFinderTest, ChoosesTheNearestCellOnTheBoard) {
  lay({"AB"}, {"00"});
  finder.emplace(*board);
  // Row 4.49 rounds down to 4 and column 5.5 rounds up to 6. Positions off the board are drawn in
  // to its border, as row -3 to 0.
  EXPECT_EQ(targetAt(4.49, 5.5), Coords(4, 6));
  EXPECT_EQ(targetAt(-3, 2), Coords(0, 2));
  EXPECT_EQ(targetAt(11.9, 4), Coords(11, 4));
  // AB is two cells wide, so on 12 columns its corner can go no further than column 10.
  EXPECT_EQ(targetAt(6, 11), Coords(6, 10)) << "both letters must lie on the board";
}

TEST_F(PieceTargetFinderTest, MakesWayForWhatLiesThere) {
  // B lies on (4, 4) and the C piece on (5, 3), (5, 4), (5, 5) and (6, 4). Together they close all
  // four sides of (5, 4).
  lay({"A   ",  //
       "    ",  //
       "  B ",  //
       " CCC",  //
       "  C "},
      {"0   ",  //
       "    ",  //
       "  1 ",  //
       " 222",  //
       "  2 "});
  finder.emplace(*board);
  EXPECT_EQ(targetAt(2, 4), Coords(2, 4));
  EXPECT_EQ(targetAt(4, 4), Coords(3, 4)) << "back to the side from which it came";
  // This moves the piece back above B, so that the next question again comes from (2, 4).
  EXPECT_EQ(targetAt(2, 4), Coords(2, 4));
  EXPECT_EQ(targetAt(5, 4), Coords(4, 5)) << "no neighbour is free: the next place around";
  // A target planted by hand shows whether the finder chooses anew. (5.1, 4.1) still rounds to (5,
  // 4), so the planted (9, 9) stays.
  piece->setTargetCoords({9, 9});
  EXPECT_EQ(targetAt(5.1, 4.1), Coords(9, 9)) << "the piece is still over the same cell";
}

TEST_F(PieceTargetFinderTest, LeavesSpaceAlongALineWhenAsked) {
  lay({"A  B"}, {"0  1"});
  finder.emplace(*board);
  // Without options a repeated cell keeps its old target, as the test above shows. Here (2, 4) is
  // asked about twice and has to be worked out each time.
  TargetOptions options = {.forceCheck = true, .giveSpace = true};
  EXPECT_EQ(targetAt(2, 4, options), Coords(3, 3)) << "not beside B";
  // B lies on (2, 5). A direction of no rows and four columns to the left keeps the piece in its
  // row, on (2, 3), with one empty cell before B.
  options.forceDirectionFromCenter = Coords(0, -4);
  EXPECT_EQ(targetAt(2, 4, options), Coords(2, 3));
}

TEST_F(PieceTargetFinderTest, InTheFirstPuzzleAPieceSettlesOnlyWhereItCompletesAWord) {
  // C lies on (2, 2), AT on (2, 4) and (2, 5), AR on (4, 4) and (4, 5). On (2, 3) the C makes CAT;
  // on (4, 3) it would make CAR, which is no answer.
  lay({"C AT", "    ", "  AR"}, {"0 11", "    ", "  22"});
  board->model().setAnswerWords({"CAT"});
  finder.emplace(*board, PieceTargetFinder::Rule::CompleteWords);
  EXPECT_EQ(targetAt(6, 6), Coords(2, 2)) << "back to where it was";
  EXPECT_EQ(targetAt(4, 3), Coords(2, 2)) << "nobody asks for a car";
  EXPECT_EQ(targetAt(2, 3), Coords(2, 3));
  EXPECT_EQ(targetAt(3, 3), Coords(2, 3)) << "a neighbour will do";
}

TEST_F(PieceTargetFinderTest, TheWordOfAnotherFingerDoesNotHelp) {
  // Groups 1 and 2 already spell CAT from (2, 4) to (2, 6). The held C on (6, 6) is no part of
  // that word, so it goes back to (2, 2).
  lay({"C CAT"}, {"0 122"});
  board->model().setAnswerWords({"CAT"});
  finder.emplace(*board, PieceTargetFinder::Rule::CompleteWords);
  EXPECT_EQ(targetAt(6, 6), Coords(2, 2));
}

}  // namespace tarso
