/*
 * Follows golden pieces from being earned to being used up by a level, then through resets and the
 * order of puzzles. Restarts between the steps make the store load its state again and merge it
 * with the cloud's copy.
 */
#include <numeric>

#include "engine/base/Error.h"
#include "persistance/store/StoreGoldenPieces.h"
#include "tests/persistance/StoreFixture.h"

namespace tarso {
namespace {

class StoreGoldenPiecesTest : public StoreFixture {
 protected:
  StoreGoldenPieces& store() { return StoreGoldenPieces::instance(); }
};

TEST_F(StoreGoldenPiecesTest, LevelsUsePiecesUp) {
  EXPECT_EQ(1, store().getLevel());
  store().earnPieces(38);
  std::pair<int, int> told;
  // Added after the first 38 pieces, so it hears of the second gain alone: 43 now, 38 before.
  store().piecesUpdatedSignal.add([&](int now, int before) { told = {now, before}; });
  store().earnPieces(5);
  EXPECT_EQ(std::pair(43, 38), told);
  // Takes 40 of the 43 pieces: 3 stay available, while the total never shrinks.
  store().levelUp(40, 1);
  restart();
  EXPECT_EQ(2, store().getLevel());
  EXPECT_EQ(3, store().getPiecesAvailable());
  EXPECT_EQ(43, store().getPiecesTotal());
}

TEST_F(StoreGoldenPiecesTest, AResetAlsoReachesTheCloudAndCanBeRepeated) {
  // The second round clears while the cloud already holds an earlier clear, which must not swallow
  // the five pieces earned since.
  for (int i = 0; i < 2; ++i) {
    store().earnPieces(50);
    store().levelUp(40);
    store().clearAll();
    restart();
    EXPECT_EQ(0, store().getPiecesTotal());
    EXPECT_EQ(1, store().getLevel());
    const auto cleared = cloud->objects;
    store().earnPieces(5);
    cloud->objects = cleared;  // the player left before it was sent
    restart();
    EXPECT_EQ(5, store().getPiecesTotal());
  }
}

TEST_F(StoreGoldenPiecesTest, PlaysPuzzlesInTheOrderThatWasSet) {
  std::vector<int> order(20);
  std::iota(order.rbegin(), order.rend(), 0);
  EXPECT_FALSE(store().isPuzzleOrderSet("others"));
  store().setPuzzleOrder("starter", order);
  store().setPuzzleOrder("others", order);
  EXPECT_THROW(store().setPuzzleOrder("others", {1, 2}), engine::Error);
  EXPECT_EQ(order, store().getPuzzleOrder("starter"));

  for (int i = 0; i < 25; ++i) store().finishPuzzle();
  // The order runs from 19 down to 0. After 25 finished puzzles the 26th is due; 20 entries
  // further back that is index 5, and 19 - 5 = 14.
  EXPECT_EQ(14, store().getPuzzleState("others").puzzleId);
  EXPECT_EQ(26, store().getPuzzleState("others").puzzleNumber);
}

}  // namespace
}  // namespace tarso
