/*
 * Checks how touches on the table are told apart: a push of the board, a short drag of a piece and
 * a double tap that zooms. The camera's position and scale show whether a touch reached the board.
 */
#include <gtest/gtest.h>

#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct TableTouchesTest : PlayedPuzzle {
  const engine::Sprite& camera() const { return *view->table().scene().camera; }
};

TEST_F(TableTouchesTest, AFinishedPuzzleIsNoLongerPushed) {
  playCatAndCow();
  // The finger goes down and pushes before the puzzle is solved and is not lifted, so it is a push
  // already under way that has to lose its hold.
  driver().press(1, {160, 520});
  driver().move(1, {160, 500});
  driver().move(1, {160, 480});
  view->solvePreview();
  driver().wait(1);
  const engine::Point place = camera().position();
  for (int y = 470; y > 400; y -= 10) driver().move(1, {160, double(y)});
  EXPECT_EQ(camera().position(), place);
}

TEST_F(TableTouchesTest, TapsThatMoveAPieceDoNotZoom) {
  playCatAndCow();
  view->table().camera().zoomAndPanForClue();  // a cell is smaller than the reach of a tap
  driver().wait(1);
  const double zoom = camera().scaleX();
  // Two quick touches in each round, with the columns worked out as the sum divided by 7: 7 and -7
  // give 0, 7 and 0 give 1, 0 and -7 give -1.
  for (const auto& ways : {std::pair(7, -7), std::pair(7, 0), std::pair(0, -7)}) {
    const Coords cell = group(1).coords();
    for (const double way : {ways.first, ways.second}) {
      driver().press(1, placeOf(std::size_t{1}));
      driver().move(1, placeOf(std::size_t{1}) + engine::Point{way, 0});
      driver().lift(1);
    }
    driver().wait(1);
    EXPECT_EQ(group(1).coords().col - cell.col, (ways.first + ways.second) / 7);
    EXPECT_EQ(camera().scaleX(), zoom);
  }
  const engine::Point finger = placeOf(std::size_t{1});
  // The counterpart: two taps that move no piece do zoom in.
  for (int tap = 0; tap < 2; ++tap) driver().tap(finger);
  driver().wait(1);
  EXPECT_GT(camera().scaleX(), zoom);
}

}  // namespace tarso
