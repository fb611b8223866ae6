/*
 * Drives the word puzzle builder on a 34 by 34 board and checks what it leaves behind: tiles,
 * groups, starting cells and the answers of the puzzle. SetUp wires one board, puzzle and builder
 * together and counts two of the builder's signals. Tests either set answers and let the builder
 * propose layouts, or type letters onto the board and have the builder group them or read answers
 * back. Generating options and reslicing go through jobs, so a test finishes those before it looks
 * at the outcome.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Services.h"
#include "engine/base/Time.h"
#include "engine/data/Jobs.h"
#include "game/builders/PuzzleBuilderWord.h"
#include "game/models/GameModelWord.h"
#include "models/puzzles/PuzzleData_Classic.h"

namespace tarso {
namespace {

using testing::ElementsAre;

class PuzzleBuilderWordTest : public testing::Test {
 protected:
  void SetUp() override {
    engine::Services::dropAll();
    engine::Time::instance().set(0);  // searches count candidates instead of seconds
    // The launch data holds the same puzzle object as the fixture, so a test can still set the
    // answers after SetUp.
    launch->puzzleData = puzzle;
    launch->playAreaRows = launch->playAreaCols = 34;
    builder = engine::make<PuzzleBuilderWord>(board, launch);
    builder->answersUpdated.add([this] { ++answerUpdates; });
    builder->tileRemoved.add([this] { ++removedTiles; });
  }

  void type(const std::string& letters, int row, int col) {
    for (const char letter : letters) {
      const auto tile = engine::make<TileModel>();
      tile->setLetter(std::string(1, letter));
      // The column is passed on and then advanced: typing CAT at (3, 3) fills (3, 3), (3, 4) and
      // (3, 5).
      builder->handleAddTile(tile, row, col++, true);
      tile->setStray(true);
    }
  }

  std::shared_ptr<GameModelWord> board = engine::make<GameModelWord>(34, 34);
  std::shared_ptr<PuzzleData_Classic> puzzle = std::make_shared<PuzzleData_Classic>();
  std::shared_ptr<GameInitData> launch = std::make_shared<GameInitData_Classic>();
  std::shared_ptr<PuzzleBuilderWord> builder;
  int answerUpdates = 0;
  int removedTiles = 0;
};

TEST_F(PuzzleBuilderWordTest, MakesAPlayablePuzzleOfEachOption) {
  puzzle->answers = {"PLANET", "TEA", "ANT"};
  builder->genertePuzzleOptions();
  engine::Jobs::instance().finishAll();
  ASSERT_TRUE(builder->hasPuzzleOptions());
  for (int option = 0; option < 3; ++option) {
    builder->generateNextPuzzleOption();
    engine::Jobs::instance().finishAll();
    EXPECT_EQ(0, answerUpdates);
    EXPECT_FALSE(board->getNumFoundAnswers());
    for (const auto& group : TileGroups(board->tileGroups())) {
      EXPECT_EQ(group->coords(), group->startingCoords());
      // Solves the option by hand. The map still shows the old places until it is rebuilt below,
      // so the check has to come after that.
      group->piece()->setPieceCoords(*group->answerCoords());
    }
    board->updateModelMapFromTiles();
    board->checkForAnswers();
    EXPECT_TRUE(board->puzzleComplete());
    // Brings the count back to zero, as the top of the loop expects for the next option.
    board->clearFoundAnswers();
  }
}

TEST_F(PuzzleBuilderWordTest, LeavesTheBoardAloneWhenNoOptionFindsRoom) {
  for (const int side : {5, 7}) {  // too small for the answers, and for their pieces side by side
    launch->playAreaRows = launch->playAreaCols = side;
    builder->trashAll();
    type("OLD", 0, 0);
    puzzle->answers = {"PLANET", "TEA", "ANT"};
    builder->genertePuzzleOptions();
    engine::Jobs::instance().finishAll();
    std::string told;
    // The text grows with each call, so a plain "no" also proves that the callback ran once; a
    // second call would give "nono".
    builder->generateNextPuzzleOption(false, [&](bool isFound) { told += isFound ? "yes" : "no"; });
    engine::Jobs::instance().finishAll();
    EXPECT_EQ(told, "no");
    EXPECT_EQ(board->tiles().size(), 3u);
  }
}

TEST_F(PuzzleBuilderWordTest, KeepsTheAnswersEqualToTheBoard) {
  puzzle->answers = {"TAC", "CAT"};
  type("CAT", 3, 3);
  type("TAC", 5, 3);
  builder->groupStrays();
  builder->updateSolution();
  EXPECT_THAT(puzzle->answers, ElementsAre("TAC", "CAT"));  // the same words, so their order stays
  type("SO", 8, 3);
  builder->updateSolution();
  // SO changes the set of words, so the list is rewritten in alphabetical order, and only this
  // second update is signalled.
  EXPECT_THAT(puzzle->answers, ElementsAre("CAT", "SO", "TAC"));
  EXPECT_EQ(1, answerUpdates);
}

TEST_F(PuzzleBuilderWordTest, GroupsStrayTilesThatTouch) {
  type("AB", 3, 3);
  // C lies right under the B at (3, 4) and joins its group; D touches nothing and becomes a group
  // by itself.
  type("C", 4, 4);
  type("D", 8, 8);
  builder->groupStrays();
  ASSERT_EQ(2u, board->tileGroups().size());
  EXPECT_TRUE(board->getStrayTiles().empty());
}

TEST_F(PuzzleBuilderWordTest, ReslicesLoneAndHiddenTilesToo) {
  type("CATCH", 3, 3);
  type("X", 8, 8);
  type("Y", 3, 3);  // on the C
  int calls = 0;
  builder->reslicePuzzleSlowThen(2, true, [&] { ++calls; });
  engine::Jobs::instance().finishAll();
  EXPECT_EQ(1, calls);
  for (const auto& tile : board->tiles()) EXPECT_NE(nullptr, tile->piece()) << tile->letter();
  EXPECT_THAT(puzzle->answers, ElementsAre("CATCH"));
}

TEST_F(PuzzleBuilderWordTest, TrashesEverything) {
  type("AB", 3, 3);
  builder->seperateTilesInGroup(*board->tileGroups()[0]);
  builder->trashAll();
  EXPECT_EQ(2, removedTiles);
  EXPECT_TRUE(board->tiles().empty() && board->tileGroups().empty());
  EXPECT_FALSE(board->hasTileAt({3, 3}));
}

TEST_F(PuzzleBuilderWordTest, KeepsAStartingCellThatIsSet) {
  type("AB", 3, 3);
  board->tileGroups()[0]->setStartingCoords(Coords(9, 9));
  builder->updateSolution();
  EXPECT_EQ(Coords(9, 9), board->tileGroups()[0]->startingCoords());
  // B had no starting cell of its own, so it gets the cell it lies on.
  EXPECT_EQ(Coords(3, 4), board->tileGroups()[1]->startingCoords());
}

}  // namespace
}  // namespace tarso
