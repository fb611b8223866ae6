/*
 * Drives scripted fingers over a started puzzle and checks where pieces stand while they are held,
 * carried, turned or let go, and while the board pans or zooms beneath them. Fingers are told
 * apart by number, so one can hold a piece while another works the board. Positions are compared
 * either on the screen or in cells, depending on whether the touch or the model is in question.
 * Waits let a settling piece or a returning board come to rest before the result is read.
 */
#include <gtest/gtest.h>

#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct PiecesInMotionTest : PlayedPuzzle {
  static constexpr double LIFTED = 4;  // points by which a held piece is drawn off its place

  PieceView& pieceOf(std::size_t group) const {
    return *PieceView::of(*this->group(group).piece());
  }
  PiecesInMotion& pieces() const { return view->table().pieces(); }
};

TEST_F(PiecesInMotionTest, HeldPiecesStayOnTheBoard) {
  playCatAndCow();
  press(1, 1);
  press(2, 2);
  CameraManager& camera = view->table().camera();
  camera.zoomAndPanTo(camera.getTargetCameraDataToFitTiles({0, 0, 64, 64}),
                      CameraManager::Move::Instant);
  // Both fingers pull far to the left at the same time. Each piece has to stop at exactly 0 and
  // not follow its finger to a negative x.
  driver().move(1, {2, 200});
  driver().move(2, {2, 400});
  EXPECT_EQ(pieceOf(1).x(), 0);
  EXPECT_EQ(pieceOf(2).x(), 0);
}

TEST_F(PiecesInMotionTest, ATurnedPieceGoesWhereItsNewShapeFits) {
  playCatAndCow();
  const Coords cell = group(0).coords();
  // Coords are row first, so this is one row up and one column to the right. The piece dropped
  // there blocks the turned one, which then has to settle a little way off.
  drop(1, cell.plus({-1, 1}));  // where the C is to come
  pieceOf(0).model().rotate();
  // The view takes its pivot from the model, so this comes after the rotation and before the piece
  // is settled.
  pieceOf(0).updatePivotPointFromModel();
  pieces().settleNear(cell, engine::share(&pieceOf(0)));
  // Settling takes time: the piece counts as in motion right after the call and no longer does
  // half a second later.
  EXPECT_TRUE(pieces().isAny());
  driver().wait(0.5);
  EXPECT_FALSE(pieces().isAny());
  EXPECT_LE((placeOf(std::size_t{0}) - placeOf(cell)).length(), 2 * 32);
  EXPECT_TRUE(view->table().model().updateModelMapFromTiles().empty());
  // The second tile now lies right below the first, so the shape that was placed is the turned
  // one.
  EXPECT_EQ(group(0).tileModels()[0]->getStageRelativeCoords().below(),
            group(0).tileModels()[1]->getStageRelativeCoords());
}

TEST_F(PiecesInMotionTest, APieceStandsUnderItsFingerHoweverTheBoardMoves) {
  playCatAndCow();
  press(1, 1);
  const engine::Point finger = {150, 300};
  driver().move(1, finger);
  CameraManager& camera = view->table().camera();
  camera.zoomAndPanTo(camera.getTargetCameraDataToFitTiles({0, 0, 640, 640}),
                      CameraManager::Move::SlowDrift);
  // The drift is checked on each of 60 frames, one second in all. A piece that caught up with its
  // finger only at the end of the drift would pass a single check after it.
  for (int frame = 0; frame < 60; ++frame) {
    driver().wait(1.0 / 60);
    ASSERT_NEAR((placeOf(std::size_t{1}) - finger).length(), 0, LIFTED);
  }
}

TEST_F(PiecesInMotionTest, APieceGoesWithABoardThatIsPushedAndThenComesBack) {
  playCatAndCow();
  press(1, 1);
  const engine::Point finger = placeOf(std::size_t{1});
  const engine::Point place = {pieceOf(1).x(), pieceOf(1).y()};
  driver().press(2, {160, 520});
  // Ten moves push the board up by 100 points while the first finger lies still.
  for (int y = 510; y >= 420; y -= 10) driver().move(2, {160, double(y)});
  EXPECT_GT((placeOf(std::size_t{1}) - finger).length(), 15);
  // The place within the parent is unchanged although the piece moved on the screen, so it was the
  // board that carried it.
  EXPECT_EQ((engine::Point{pieceOf(1).x(), pieceOf(1).y()}), place);
  driver().lift(2);
  driver().wait(0.2);
  EXPECT_LT((placeOf(std::size_t{1}) - finger).length(), LIFTED);
}

TEST_F(PiecesInMotionTest, APinchWithAFingerOnAPieceMovesNoPiece) {
  playCatAndCow();
  const Coords cell = group(1).coords();
  const engine::Point onPiece = placeOf(std::size_t{1});
  driver().press(1, onPiece);
  driver().press(2, onPiece + engine::Point{0, 250});
  // The fingers close in from both sides, so their distance is 250 - 2 * way and falls from 250 to
  // 30 points.
  for (int way = 0; way <= 110; way += 10) {  // much closer than the board can be shown smaller
    driver().together([&] {
      driver().move(1, onPiece + engine::Point{0, double(way)});
      driver().move(2, onPiece + engine::Point{0, 250.0 - way});
    });
  }
  // The finger on the piece stays down alone for a moment. What is left of the pinch must not turn
  // into a drag of that piece.
  driver().lift(2);
  driver().wait(0.05);
  driver().lift(1);
  driver().wait(0.5);
  EXPECT_EQ(group(1).coords(), cell);
}

TEST_F(PiecesInMotionTest, AThumbOnTheTableIsInNobodysWay) {
  playCatAndCow();
  const double zoom = view->table().camera().zoomScale();
  engine::Point thumb = {160, 520};
  driver().press(2, thumb);
  for (const int row : {4, 6}) {
    const Coords cell = group(0).coords().plus({row, 0});
    press(1, 1);
    const engine::Point from = placeOf(std::size_t{1}), way = placeOf(cell) - from;
    for (int step = 1; step <= 10; ++step) {
      // The offset alternates between 3 and 0 points, so the resting finger sends moves in between
      // those of the carrying one.
      driver().move(2, thumb + engine::Point{step % 2 * 3.0, 0});  // no thumb lies still
      driver().move(1, from + way * (step / 10.0));
    }
    driver().lift(1);
    driver().wait(0.5);
    EXPECT_EQ(group(1).coords(), cell);
    // It pushes the table once, and rests again.
    for (int step = 0; step < 5; ++step) driver().move(2, thumb = thumb + engine::Point{0, -6});
  }
  // Two fingers were down and moving at once, which could pass for a pinch, so the scale must be
  // exactly what it was.
  EXPECT_EQ(view->table().camera().zoomScale(), zoom);
}

TEST_F(PiecesInMotionTest, APieceThatIsLetGoWhileItMovesLandsUnderItsFinger) {
  playCatAndCow();
  for (const int cellsAFrame : {1, 2, 5}) {
    for (const int direction : {1, -1}) {
      const Coords way = {4, 0}, step = {0, cellsAFrame * direction};
      // The start leaves room for the step. Going left it lies 5 columns further right, so at 5
      // cells a frame the piece lands at column offset 5 - 5 = 0.
      const Coords start = group(0).coords().plus(direction > 0 ? way : way.plus({0, 5}));
      press(1, 1);
      carry(1, start);
      // The last move and the lift arrive together, with no frame between them, so the landing
      // place has to come from the finger and not from where the piece was last drawn.
      driver().together([&] {
        carry(1, start.plus(step));
        driver().lift(1);
      });
      driver().wait(0.5);
      EXPECT_EQ(group(1).coords(), start.plus(step));
    }
  }
}

TEST_F(PiecesInMotionTest, APieceThatIsTakenUpAgainForgetsWhereItWasHeld) {
  playCatAndCow();
  const Coords taken = group(0).coords(), free = taken.plus({4, 0});
  drop(1, taken);  // makes way
  const Coords beside = group(1).coords();
  // This empties the cell that piece 1 was turned away from, so the same cell can take it in the
  // next attempt.
  drop(0, free);
  ASSERT_NE(beside, taken);
  // Taking the piece up and carrying it happen in one batch. A place remembered from the earlier
  // drop would send it back to where it stood beside the cell.
  driver().together([&] {
    press(1, 1);
    carry(1, taken);
  });
  driver().lift(1);
  driver().wait(0.5);
  EXPECT_EQ(group(1).coords(), taken);
}

}  // namespace tarso
