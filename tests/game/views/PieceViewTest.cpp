/*
 * Checks how a piece view is placed, turned, lifted and settled, and that it outlives the things
 * it works with. The fixture shows one word piece of three tiles in an L, so a wrong turn or flip
 * puts a tile in the wrong cell. modify() changes the model and makes the view follow at once,
 * while settle() lets the view approach the model step by step. Swings that run by themselves are
 * driven through the shared animation clock.
 */
#include <gmock/gmock.h>

#include "appearance/Colours.h"
#include "engine/motion/AnimationClock.h"
#include "game/views/PieceView.h"
#include "tests/game/views/ShownBoard.h"

namespace tarso {

using testing::ElementsAre;

struct PieceViewTest : ShownBoardTest {
  // The blank rows and columns keep the piece away from the edges of the stage, which leaves room
  // around it in each turn. The last test calls this again to get a fresh board.
  void SetUp() override {
    board = engine::make<ShownBoard>(std::vector<std::string>{"", "", "      AB", "       C"},
                                     std::vector<std::string>{"", "", "      00", "       0"});
  }

  void modify(int rotationIndex, bool flipped) {
    board->piece(0).model().modification() = {.rotationIndex = rotationIndex, .flipped = flipped};
    board->piece(0).updateModifiersFromModel();
  }

  /// Frames until the piece lies where it is to settle.
  int settle() {
    int frames = 0;
    // The limit makes a piece that never arrives fail the caller's check instead of hanging the
    // test. A piece that is already there gives 0.
    for (; !board->piece(0).allDestinationsReached() && frames < 100; ++frames) {
      board->piece(0).moveTowardsDestination();
      board->piece(0).modifyTowardsDestination();
    }
    return frames;
  }

  std::shared_ptr<ShownBoard> board;
};

TEST_F(PieceViewTest, IsDrawnWhereTheBoardSaysHoweverItIsTurned) {
  for (int turns = 0; turns < 4; ++turns) {
    for (const bool flipped : {false, true}) {
      SCOPED_TRACE(testing::Message() << turns << (flipped ? " flipped" : ""));
      modify(turns, flipped);
      engine::Rect cells;
      for (const auto& tile : board->model->tiles()) {
        const Coords cell = tile->getStageRelativeCoords();
        const engine::Rect area = {cell.col * 32.0, cell.row * 32.0, 32, 32};
        // The first tile starts the union, so that the empty rectangle at the origin has no part
        // in it.
        cells = cells.isEmpty() ? area : cells.unitedWith(area);
        // The middle of a tile stays the middle however the tile is turned or mirrored, whereas
        // its corners change places. One point therefore serves all eight cases.
        const engine::Point centre = TileView::of(*tile)->content().toGlobal({16, 16});
        EXPECT_NEAR((centre - area.centre()).length(), 0, 0.001);
      }
      EXPECT_EQ(board->piece(0).getBoundsRelativeToStage(), cells);
    }
  }
}

TEST_F(PieceViewTest, AHeldPieceIsLiftedAndThrowsItsShadeDownRight) {
  for (int way = 0; way < 8; ++way) {
    SCOPED_TRACE(way);
    // Ways 0 to 3 are the plain turns and 4 to 7 the flipped ones: way 6 is a half turn, flipped.
    modify(way % 4, way >= 4);
    // Taken before the pickup, so the points below are measured from where the piece rests.
    const engine::Rect area = board->piece(0).getBoundsRelativeToStage();
    const auto shadeAt = [&](double x, double y) { return board->colourAt(x, y) != engine::WHITE; };
    // The two points are 40 apart, at 8 and 48 of a side that is 64 long, so there is one in each
    // of its two cells.
    const auto anyShade = [&](double x, double y, double dx, double dy) {
      return shadeAt(x, y) || shadeAt(x + dx, y + dy);
    };
    board->piece(0).pickup();
    // One end of each side may be the corner that the piece lacks.
    EXPECT_TRUE(anyShade(area.right() + 1, area.top() + 8, 0, 40)) << "to the right";
    EXPECT_TRUE(anyShade(area.left() + 8, area.bottom() + 1, 40, 0)) << "below";
    EXPECT_FALSE(anyShade(area.left() - 2, area.top() + 8, 0, 40));
    EXPECT_TRUE(anyShade(area.left() + 8, area.top() - 1, 40, 0)) << "lifted";
    board->piece(0).drop();
    // The clock has not moved since drop(), so the shade and the lift have to end at once.
    EXPECT_FALSE(anyShade(area.right() + 1, area.top() + 8, 0, 40));
    EXPECT_FALSE(anyShade(area.left() + 8, area.top() - 1, 40, 0));
  }
}

TEST_F(PieceViewTest, SettlesExactlyWhereItIsGoing) {
  PieceView& piece = board->piece(0);
  piece.updatePositionFromModel();
  piece.setDestination({piece.x() + 100, piece.y() - 3});
  const double start = piece.x();
  piece.moveTowardsDestination();
  EXPECT_NEAR(piece.x(), start + 30, 1e-9);
  // The first step took 30 of 100 points. Going on at three tenths of the rest would leave 70 *
  // 0.7^9, about 2.8 points, after nine more frames, so the approach has to be cut short at its
  // end.
  EXPECT_LT(settle(), 10);

  // The angle after one step is halfway through the quarter turn: 0.785 from 0 to 1, 2.356 from 1
  // to 2. From 2 to 3 the turn passes the half circle, where the angle changes sign, and must go
  // on clockwise instead of back the long way.
  for (const auto& [from, to, firstStep] :
       {std::tuple(3, 0, -0.785), {0, 1, 0.785}, {1, 2, 2.356}, {2, 3, -2.356}}) {
    modify(from, false);
    // Only the model is changed here, so the view still has the old turn and has to catch up.
    piece.model().modification().rotationIndex = to;
    piece.modifyTowardsDestination();
    EXPECT_NEAR(piece.rotation(), firstStep, 0.001) << "clockwise from " << from;
    EXPECT_LT(settle(), 20);
  }
  modify(0, false);
  piece.model().modification().flipped = true;
  EXPECT_LT(settle(), 20);
}

TEST_F(PieceViewTest, LiesStraightWhenItIsTakenUpWhileItSwingsIntoTheGame) {
  modify(2, false);
  board->piece(0).rotateForGameStart();
  // remainder() folds the difference into half a circle either way, so a half turn counts the same
  // whether it is given as plus or minus pi.
  EXPECT_GT(std::abs(std::remainder(board->piece(0).rotation() - 3.14159, 6.28319)), 0.09);
  for (int i = 0; i < 3; ++i) engine::AnimationClock::stage().advance(1.0 / 60);
  board->piece(0).pickup();
  // A second more of the clock: a swing that outlived the pickup would turn the piece away again.
  for (int i = 0; i < 60; ++i) engine::AnimationClock::stage().advance(1.0 / 60);
  EXPECT_EQ(board->piece(0).rotation(), PieceModification::RADIANS[2]);
}

TEST_F(PieceViewTest, TriesTheSideFromWhichItCameFirst) {
  PieceView& piece = board->piece(0);
  piece.setTargetCoords({5, 5});
  const auto around = [&](int row, int col) {
    piece.setSnapTargetCoords({row, col});
    return piece.getSurroundingDestinations({5, 5});
  };
  const Coords left(5, 4), above(4, 5), right(5, 6), below(6, 5);
  // The side opposite the snap target comes first, and the others keep the order left, above,
  // right, below. A difference in rows outweighs one in columns: (4, 9) is four columns off but
  // one row higher, so below leads. With no difference at all the plain order remains.
  EXPECT_THAT(around(4, 9), ElementsAre(below, left, above, right));
  EXPECT_THAT(around(6, 0), ElementsAre(above, left, right, below));
  EXPECT_THAT(around(5, 4), ElementsAre(right, left, above, below));
  EXPECT_THAT(around(5, 6), ElementsAre(left, above, right, below));
  EXPECT_THAT(around(5, 5), ElementsAre(left, above, right, below));
}

TEST_F(PieceViewTest, ViewsLayersAndModelMayEndInAnyOrder) {
  for (int first = 0; first < 4; ++first) {
    SetUp();
    // These copies keep the views alive, since the board drops a piece view from its own list when
    // the piece is destroyed.
    const TileViews tiles = board->tileViews;
    const PieceViews pieces = board->pieceViews;
    pieces[0]->pickup();
    const auto end = [&](int which) {
      if (which == 0) board->handLayers->destroy(), board->boardLayers->destroy();
      if (which == 1) board->model->destroy();
      if (which == 2) tiles[0]->destroy();
      if (which == 3) pieces[0]->destroy();
    };
    // Five steps over four kinds, so the one that began comes round again and is destroyed twice:
    // from 2 the order is 2, 3, 0, 1, 2.
    for (int i = 0; i < 5; ++i) end((first + i) % 4);
    // Both calls reach a view whose layers, model and tiles have already ended.
    pieces[0]->drop();
    pieces[0]->removeAllTileViews();
    EXPECT_TRUE(pieces[0]->tileViews().empty());
  }
}

}  // namespace tarso
