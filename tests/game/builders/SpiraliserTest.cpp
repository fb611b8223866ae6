/*
 * Pins down the order in which the three spiral walkers hand out cells, by asking each for its
 * first few.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/builders/Spiraliser.h"

namespace tarso {
namespace {

using testing::ElementsAre;

template <class Spiral>
std::vector<Coords> firstCells(Spiral spiral, int count) {
  std::vector<Coords> cells;
  for (int i = 0; i < count; ++i) cells.push_back(spiral.getNextCoords());
  return cells;
}

TEST(Spiraliser, LeavesLanesFreeOrComesToEveryCell) {
  // The path goes round (0, 1) at a distance, from (0, 0) to (0, 2), which leaves a free lane
  // between the windings.
  EXPECT_THAT(firstCells(Spiraliser({0, 0}), 11),
              ElementsAre(Coords(0, 0), Coords(-1, 0), Coords(-1, 1), Coords(-1, 2), Coords(0, 2),
                          Coords(1, 2), Coords(2, 2), Coords(2, 1), Coords(2, 0), Coords(2, -1),
                          Coords(2, -2)));
  // The tight walk fills the 3 by 3 block round its start with nine cells before it steps out to
  // row -2.
  EXPECT_THAT(
      firstCells(SpiraliserTight({0, 0}), 10),
      ElementsAre(Coords(0, 0), Coords(-1, 0), Coords(-1, 1), Coords(0, 1), Coords(1, 1),
                  Coords(1, 0), Coords(1, -1), Coords(0, -1), Coords(-1, -1), Coords(-2, -1)));
  EXPECT_THAT(firstCells(SpiraliserDirection({5, 5}, Coords::LEFT), 3),
              ElementsAre(Coords(5, 5), Coords(5, 4), Coords(5, 3)));
}

}  // namespace
}  // namespace tarso
