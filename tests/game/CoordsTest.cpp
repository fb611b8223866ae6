/*
 * Checks the arithmetic of board cells, which are given as row and column. Pivots for turning and
 * mirroring count in half cells, so that a shape can turn about a cell's centre or about a corner.
 * In these units the centre of cell (r, c) is (2r + 1, 2c + 1). The marker for a cell out of play
 * has ordinary coordinates, and it is told apart by a property that survives copying but not clone
 * or plus.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "game/Coords.h"

namespace tarso {
namespace {

using testing::ElementsAre;

TEST(Coords, OnlyCopiesOfTheMarkerAreOutOfPlay) {
  const Coords copied = Coords::OUT_OF_PLAY;
  EXPECT_TRUE(copied.isOutOfPlay());
  // All of these have the marker's coordinates and compare equal to it, so equality can't tell
  // whether a cell is in play.
  for (const Coords& ordinary :
       {Coords(), Coords::UP_LEFT, copied.clone(), copied.plus(Coords::ZERO_ZERO)}) {
    EXPECT_FALSE(ordinary.isOutOfPlay());
    EXPECT_EQ(copied, ordinary);
  }
}

TEST(Coords, TurnsAboutAHalfCellPivot) {
  struct Turn {
    Coords cell, pivot, turned;
  };
  // Pivot (1, 3) is the centre of cell (0, 1). Cell (0, 0) lies to its left, and a clockwise
  // quarter turn brings it above, to (-1, 1). Pivot (2, 2) is the corner where four cells meet.
  for (const Turn& turn : {Turn{{2, 1}, {3, 1}, {2, -1}}, Turn{{0, 0}, {1, 3}, {-1, 1}},
                           Turn{{0, 0}, {2, 2}, {0, 1}}, Turn{{1, 0}, {2, 2}, {0, 0}}}) {
    EXPECT_EQ(turn.turned, Coords::applyOneRotationToCoords(turn.cell, turn.pivot));
    EXPECT_EQ(turn.cell, Coords::applyOneReverseRotationToCoords(turn.turned, turn.pivot));
  }
  // A pivot on the middle of a side falls between cells: halves are rounded down.
  EXPECT_EQ(Coords(0, 1), Coords::applyOneRotationToCoords({0, 0}, {1, 2}));
  EXPECT_EQ(Coords(1, 1), Coords::applyOneRotationToCoords({0, 1}, {1, 2}));
}

TEST(Coords, MirrorsAboutAHalfCellPivot) {
  // The mirrored index is pivot - 1 - index: the column becomes 3 - 1 - 0 = 2, and below the row
  // becomes 1 - 1 - 2 = -2.
  EXPECT_EQ(Coords(0, 2), Coords::applyHorizontalFlip({0, 0}, {1, 3}));
  EXPECT_EQ(Coords(-2, 5), Coords::applyVerticalFlip({2, 5}, {1, 3}));
}

TEST(Coords, MirrorsOnlyDirections) {
  EXPECT_EQ(Coords::UP_RIGHT, Coords::getHorizontalFlippedDirection(Coords::UP_LEFT));
  EXPECT_EQ(Coords::UP, Coords::getVerticalFlippedDirection(Coords::DOWN));
  EXPECT_THROW(Coords::getVerticalFlippedDirection(Coords::ZERO_ZERO), engine::Error);
  // The marker has the coordinates of UP_LEFT, which is a direction, and must be refused all the
  // same.
  EXPECT_THROW(Coords::getHorizontalFlippedDirection(Coords::OUT_OF_PLAY), engine::Error);
}

TEST(Coords, ShortensAnOffsetToItsDirection) {
  // Both parts are divided by their greatest common divisor, here 2. For (0, 0) that divisor is 0,
  // so this case must not reach the division.
  EXPECT_EQ(Coords(2, -3), Coords(4, -6).normaliseToDirection());
  EXPECT_EQ(Coords::LEFT, Coords(0, -5).normaliseToDirection());
  EXPECT_EQ(Coords::ZERO_ZERO, Coords(0, 0).normaliseToDirection());
}

TEST(Coords, ListsTheRingAroundASetInTheOrderMet) {
  // Each cell's neighbours are met in the order left, up, right, down, without the cells of the
  // set itself.
  EXPECT_THAT(Coords::getAllNeighboursCoordsForSet({{0, 0}, {0, 1}}),
              ElementsAre(Coords(0, -1), Coords(-1, 0), Coords(1, 0), Coords(-1, 1), Coords(0, 2),
                          Coords(1, 1)));
}

TEST(Coords, ShuffleKeepsEveryCell) {
  std::vector<Coords> cells = {{0, 0}, {0, 1}, {0, 2}, {0, 3}, {0, 4}, {0, 5}};
  const std::vector<Coords> before = cells;
  // A fixed seed makes the result repeatable. Otherwise the shuffle could now and then return the
  // old order and fail the test.
  engine::Random::instance().seed(1);
  Coords::shuffleVector(cells, 0);
  EXPECT_EQ(before, cells);
  Coords::shuffleVector(cells);
  EXPECT_NE(before, cells);
  EXPECT_THAT(cells, testing::UnorderedElementsAreArray(before));
}

}  // namespace
}  // namespace tarso
