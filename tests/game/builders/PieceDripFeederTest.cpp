/*
 * Checks the order and the portions in which pieces are fed to a jigsaw. Both feeder tests use the
 * same 5 x 5 cut of six pieces and draw from a feeder until it returns no piece. The last test
 * checks the tables of portion sizes by themselves.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/builders/PieceDripFeeder.h"
#include "game/builders/PortionControl.h"
#include "game/models/GameModelJigsaw.h"
#include "tests/game/models/DrawnPuzzle.h"

namespace tarso {
namespace {

class PieceDripFeederTest : public testing::Test {
 protected:
  void SetUp() override {
    // The answers begin at (0, 0), so answer cells can index a 5 x 5 map directly. The centre (2,
    // 2) belongs to group 3.
    board->initialiseTileGroups(drawPuzzle({"ABCDE", "FGHIJ", "KLMNO", "PQRST", "UVWXY"},
                                           {"00011", "20311", "22331", "24435", "44455"}, {0, 0}));
  }

  std::shared_ptr<GameModelJigsaw> board = engine::make<GameModelJigsaw>(56, 56);
};

TEST_F(PieceDripFeederTest, EachPieceTouchesThoseBeforeIt) {
  // Repeated with a new feeder each time, so that an order that is right by luck doesn't pass.
  for (int run = 0; run < 30; ++run) {
    PieceDripFeeder feeder({}, board->tileGroupManager().pieces(), {}, 1, true);
    ModelMap fed(5, 5);
    for (int count = 0; const auto piece = feeder.getNextPiece(); ++count) {
      bool touches = false;
      for (const auto& tile : piece->getTileModels()) {
        const Coords cell = *tile->getAnswerCoords();
        for (const Coords& neighbour : cell.getAllNeighboursCoords()) {
          touches = touches || fed.hasTileAt(neighbour);
        }
      }
      // The first piece has nothing to touch, and each later one must touch. The piece's own tiles
      // go into the map only afterwards, or they would count as neighbours of each other.
      EXPECT_EQ(count > 0, touches);
      for (const auto& tile : piece->getTileModels()) {
        fed.setValue(tile->getAnswerCoords()->row, tile->getAnswerCoords()->col, tile);
      }
      EXPECT_TRUE(fed.hasTileAt({2, 2}));  // from the centre on
    }
    EXPECT_EQ(6, feeder.getNumPiecesInPlay());
  }
}

TEST_F(PieceDripFeederTest, CountsItsPortions) {
  PieceDripFeeder feeder({}, board->tileGroupManager().pieces(), {1, 2, 3});
  std::vector<int> left;
  std::vector<int> portion;
  do {
    // Read before each piece and once more after the last, which gives seven readings for six
    // pieces.
    left.push_back(feeder.getNumPiecesLeftInCurrentPortion());
    portion.push_back(feeder.getCurrentPortionIndex());
  } while (feeder.getNextPiece());
  // A new portion begins as soon as the one before is used up, so 0 shows only at the very end,
  // where the index stays on the last portion.
  EXPECT_THAT(left, testing::ElementsAre(1, 2, 1, 3, 2, 1, 0));
  EXPECT_THAT(portion, testing::ElementsAre(0, 1, 1, 2, 2, 2, 2));
}

TEST(PortionControl, HasATableForEveryCut) {
  // The sizes add up to the number of pieces: 2 + 4 + 6 + 7 + 8 = 27. Nine pieces come as a single
  // portion.
  EXPECT_THAT(PortionControl::getPortionSizes(27), testing::ElementsAre(2, 4, 6, 7, 8));
  EXPECT_THAT(PortionControl::getPortionSizes(9), testing::ElementsAre(9));
}

}  // namespace
}  // namespace tarso
