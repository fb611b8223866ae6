#include <gtest/gtest.h>

#include "tests/game/PlayedPuzzle.h"

namespace tarso {

struct PiecesInMotionTest : PlayedPuzzle {
  PieceView& pieceOf(std::size_t group) const {
    return *PieceView::of(*this->group(group).piece());
  }
  PiecesInMotion& pieces() const { return view->table().pieces(); }
};

TEST_F(PiecesInMotionTest, HeldPiecesStayOnTheBoard) {
  play({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  press(1, 1);
  press(2, 2);
  CameraManager& camera = view->table().camera();
  camera.zoomAndPanTo(camera.getTargetCameraDataToFitTiles({0, 0, 64, 64}),
                      CameraManager::Move::Instant);
  driver->move(1, {2, 200});
  driver->move(2, {2, 400});
  EXPECT_EQ(pieceOf(1).x(), 0);
  EXPECT_EQ(pieceOf(2).x(), 0);
}

TEST_F(PiecesInMotionTest, ATurnedPieceGoesWhereItsNewShapeFits) {
  play({"CAT", "O  ", "W  "}, {"001", "2  ", "2  "});
  const Coords cell = group(0).coords();
  drop(1, cell.plus({-1, 1}));  // where the C is to come
  pieceOf(0).model().rotate();
  pieceOf(0).updatePivotPointFromModel();
  pieces().settleNear(cell, engine::share(&pieceOf(0)));
  EXPECT_TRUE(pieces().isAny());
  driver->wait(0.5);
  EXPECT_FALSE(pieces().isAny());
  EXPECT_LE((placeOf(std::size_t{0}) - placeOf(cell)).length(), 2 * 32);
  EXPECT_TRUE(view->table().model().updateModelMapFromTiles().empty());
  EXPECT_EQ(group(0).tileModels()[0]->getStageRelativeCoords().below(),
            group(0).tileModels()[1]->getStageRelativeCoords());
}

}  // namespace tarso
