#include "game/builders/StartingView.h"
#include "game/models/TileBounds.h"
#include "game/views/TileImages.h"
#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct BoardFramingTest : PlayedPuzzle {};

TEST_F(BoardFramingTest, APuzzleBeginsAsLargeAsItsMakersReckon) {
  play({"SUN", "  I", "  T"}, {"001", "  1", "  2"});
  driver().wait(3);
  const auto pieces = boundsOf(view->table().model().tiles(),
                               [](const TileModel& tile) { return tile.getStartingCoords(); });
  const double cellSide = placeOf(Coords(1, 1)).x - placeOf(Coords(1, 0)).x;
  EXPECT_NEAR(StartingView::UPRIGHT.cellSide(*pieces), cellSide, 0.1);
}

}  // namespace tarso
