/*
 * Checks single tiles on a shown board: where neighbours join into one sheet, how far the white
 * light runs, which touches a tile takes, and what it shows for an unknown sign. Most checks read
 * a point on the seam between two cells, where white means that the table shows through. Joining
 * goes through ShownBoard, so the borders follow the model as they do in a game.
 */
#include <gtest/gtest.h>

#include "appearance/Colours.h"
#include "engine/motion/AnimationClock.h"
#include "game/views/TileView.h"
#include "tests/game/views/ShownBoard.h"

namespace tarso {

struct TileViewTest : ShownBoardTest {
  /// The middle of the gap between a cell of the puzzle and the next one.
  static engine::Point gapRightOf(int row, int col) {
    // The puzzle begins at cell (2, 2), so the seam to the right of cell (0, 0) is at x = 96. Five
    // points below the top of the cell, at y = 69, the point is clear of the corners.
    return {(2 + col + 1) * 32.0, (2 + row) * 32.0 + 5};
  }
};

TEST_F(TileViewTest, OnlyJoinedTilesAreOneSheet) {
  const auto board =
      engine::make<ShownBoard>(std::vector<std::string>{"CATS"}, std::vector<std::string>{"0012"});
  const auto isOpen = [&](int col) {
    const engine::Point gap = gapRightOf(0, col);
    return board->colourAt(gap.x, gap.y) == engine::WHITE;
  };
  EXPECT_FALSE(isOpen(0));
  EXPECT_TRUE(isOpen(1));
  EXPECT_TRUE(isOpen(2));
  // Joins CA and T. S remains a piece of its own, so the last gap stays open.
  board->join({0, 1});
  EXPECT_FALSE(isOpen(1));
  EXPECT_TRUE(isOpen(2));
  TileView& a = board->tile(0, 1);
  // Goes by the group alone here: T is in the same piece but in another group, while C shares the
  // group of A. Redrawing A is enough, so the bridge to the right is drawn by the tile on its
  // left.
  a.updateBorders(false, true);
  EXPECT_TRUE(isOpen(1)) << "no neighbour in its own group";
  EXPECT_FALSE(isOpen(0));
}

TEST_F(TileViewTest, NoHoleIsLeftWhereFourTilesMeet) {
  const auto board = engine::make<ShownBoard>(std::vector<std::string>{"AB", "CD"},
                                              std::vector<std::string>{"00", "00"});
  // The corner shared by the four cells, looked at on both sides.
  EXPECT_NE(board->colourAt(96, 96), engine::WHITE);
  EXPECT_NE(board->colourAt(95, 95), engine::WHITE);
}

TEST_F(TileViewTest, TheWhiteLightRunsOnOnlyWhereTheNextTileShinesToo) {
  const auto board =
      engine::make<ShownBoard>(std::vector<std::string>{"CAT"}, std::vector<std::string>{"000"});
  const auto lightAt = [&](engine::Point point) { return board->colourAt(point.x, point.y); };
  // The colour of the seam without light, kept for comparison. Both seams look alike before the
  // flash.
  const engine::Colour fold = lightAt(gapRightOf(0, 0));
  // C is told to shine on to the right and A is not, so the light crosses the first seam and stops
  // before T.
  board->tile(0, 0).flashWhite(true, false);
  board->tile(0, 1).flashWhite(false, false);
  EXPECT_EQ(lightAt(gapRightOf(0, 0)), Colours::WHITE);
  EXPECT_EQ(lightAt({gapRightOf(0, 0).x + 5, gapRightOf(0, 0).y}), Colours::WHITE);
  EXPECT_EQ(lightAt(gapRightOf(0, 1)), fold);
  // A little more than a second, after which the light has to be gone.
  for (int i = 0; i < 61; ++i) engine::AnimationClock::stage().advance(1.0 / 60);
  EXPECT_EQ(lightAt(gapRightOf(0, 0)), fold);
}

TEST_F(TileViewTest, TakesTouchesAroundItWhereNoTileIs) {
  const auto board =
      engine::make<ShownBoard>(std::vector<std::string>{"A"}, std::vector<std::string>{"0"});
  TileView& tile = board->tile(0, 0);  // its cell begins at (64, 64)
  // The object that is hit is a child of the tile's own sprite, which bears the tile's id as its
  // name.
  const auto reaches = [&](double x, double y) {
    const engine::DisplayObject* hit = board->stage->hitTest({x, y});
    return hit && hit->parent() && hit->parent()->name() == tile.tileId();
  };
  // Alone, the tile takes touches about 20 points around its cell: 45 is 19 points out and still
  // counts, 43 is 21 out and does not.
  EXPECT_TRUE(reaches(45, 45));
  EXPECT_FALSE(reaches(43, 80));
  EXPECT_TRUE(reaches(115, 115));
  // Where a neighbour is named the area ends at the cell. The corner at the upper left goes with
  // the side above, but the left side and the part straight below still reach out.
  tile.updateHitAreas(std::array{Coords::UP, Coords::DOWN_RIGHT});
  EXPECT_FALSE(reaches(80, 63));
  EXPECT_FALSE(reaches(63, 63));
  EXPECT_TRUE(reaches(63, 65));
  EXPECT_FALSE(reaches(97, 97));
  EXPECT_TRUE(reaches(95, 97));
  // Now nothing outside the cell counts, on the free sides either.
  tile.updateHitAreasToSmall();
  EXPECT_FALSE(reaches(97, 80));
  EXPECT_TRUE(reaches(95, 95));
}

TEST_F(TileViewTest, ShowsAQuestionMarkForASignWithoutAPicture) {
  const auto pictureOf = [](const char* letter) {
    const auto tile = engine::make<TileModel>();
    tile->setLetter(letter);
    const auto view = engine::make<TileView>(tile, TileLook{});
    return std::static_pointer_cast<engine::Image>(view->content().children().back())->texture();
  };
  EXPECT_EQ(pictureOf("\xE2\x98\x83"), pictureOf("?"));
  // Without this the check above would also pass if each letter showed the question mark.
  EXPECT_NE(pictureOf("A"), pictureOf("?"));
}

}  // namespace tarso
