/*
 * Checks the helpers that work on all pieces of a board at once: cells and points, centring,
 * bounding shapes, the staggered entrance, shining edges and touch areas. Each test draws a board
 * and gives its model and views to the helper, so changes made through either are seen by both.
 * Time passes only when a test advances the stage's clock, which makes the animations repeatable.
 * Drawings begin at cell (2, 2) and a cell is 32 wide, so the first tile covers 64 to 96 both
 * ways.
 */
#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "engine/motion/AnimationClock.h"
#include "game/TileViewUtils.h"
#include "tests/game/views/ShownBoard.h"

namespace tarso {

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct TileViewUtilsTest : ShownBoardTest {
  void show(std::vector<std::string> letters, std::vector<std::string> groups) {
    board = engine::make<ShownBoard>(std::move(letters), std::move(groups));
    utils = engine::make<TileViewUtils>(board->model, board->tileViews, board->pieceViews, 20, 20);
  }

  static void wait(double seconds) {
    // Advances in whole frames, rounded to the nearest: 0.48 seconds are 29 frames, 0.05 are 3.
    // Single frames let animations pass through their steps instead of jumping to the end.
    for (int i = 0; i < std::lround(seconds * 60); ++i) {
      engine::AnimationClock::stage().advance(1.0 / 60);
    }
  }

  bool isShown(std::size_t group) const {
    return board->piece(group).graphicsLayers().content()->visible();
  }

  std::shared_ptr<ShownBoard> board;
  std::shared_ptr<TileViewUtils> utils;
};

TEST_F(TileViewUtilsTest, FindsTheCellOfAPoint) {
  show({"A"}, {"0"});
  // The point is x, y but the cell is row, column: 64 / 32 is column 2 and 31.9 / 32 is row 0.
  EXPECT_EQ(utils->getCoordsFromPos(64, 31.9), Coords(0, 2));
  EXPECT_TRUE(utils->getCoordsFromPos(-1, 5).isOutOfPlay());
  // Twenty columns of 32 end at 640, so x = 640 is already outside.
  EXPECT_TRUE(utils->getCoordsFromPos(640, 5).isOutOfPlay());
  EXPECT_FALSE(utils->getCoordsFromPos(-1, -1, true).isOutOfPlay());
  // Positions are rounded down, not towards zero: -1 gives column -1, and 700 / 32 = 21.9 gives
  // row 21.
  EXPECT_EQ(utils->getCoordsFromPos(-1, 700, true), Coords(21, -1));
  EXPECT_EQ(utils->getCoordsFromPos(-1, 700, true, true), Coords(20, 0));
}

TEST_F(TileViewUtilsTest, CentresAnOddLayoutUpAndToTheLeft) {
  show({"ABC", "D  "}, {"000", "1  "});
  utils->moveAllTileGroupsToCenterLayout();
  // The layout is 3 wide and 2 high on 20 x 20: (20 - 3) / 2 = 8.5 is cut to column 8, and (20 -
  // 2) / 2 is row 9.
  EXPECT_EQ(board->group(0).coords(), Coords(9, 8));
  EXPECT_EQ(board->piece(1).y(), 320);
  EXPECT_EQ(utils->getPieceViewsBoundingBox(), (engine::Rect{256, 288, 96, 64}));
  // This is the mean of the four tile middles, not the middle of the box: (272 + 304 + 336 + 272)
  // / 4 = 296. The box's middle would be (304, 320).
  EXPECT_EQ(utils->getCenterOfAllTileViews(), (engine::Point{296, 312}));
  // The ends of the leftmost and rightmost columns come first, then those of the top and bottom
  // rows. Corners may repeat, and the empty corner at (352, 352) is not among them.
  EXPECT_THAT(utils->getTilesBoundingPollygon(),
              ElementsAre(engine::Point{256, 288}, engine::Point{256, 352}, engine::Point{352, 288},
                          engine::Point{352, 320}, engine::Point{256, 288}, engine::Point{352, 288},
                          engine::Point{256, 352}, engine::Point{288, 352}));
  // One piece out of play is enough for the error, although D is still on the board.
  board->piece(0).model().setTilesOutOfPlay();
  EXPECT_THROW(utils->getCenterOfAllTileViews(), engine::Error);
}

TEST_F(TileViewUtilsTest, ABoardWithoutPiecesHasABoxInItsMiddle) {
  show({""}, {""});
  EXPECT_EQ(utils->getPieceViewsBoundingBox(), (engine::Rect{320, 320, 10, 10}));
}

TEST_F(TileViewUtilsTest, PiecesAppearOneAfterAnother) {
  show({"A B C"}, {"0 1 2"});
  GameMode dripFed;
  dripFed.dripFeeding = true;
  // Drip feeding leaves pieces marked as out of play hidden, so piece 1 must not appear with the
  // others.
  board->piece(1).model().modification().outOfPlay = true;
  utils->hideAllPieces();
  utils->staggerShowPiecesForGameStart(dripFed);
  wait(0.48);
  // Piece 0 is still hidden after 29 frames and shown by frame 32, while piece 2 has its turn
  // later.
  EXPECT_FALSE(isShown(0));
  wait(0.05);
  EXPECT_TRUE(isShown(0));
  EXPECT_FALSE(isShown(2));
  // Destroyed while its turn is still to come; the running animation has to get past it.
  board->piece(2).destroy();
  wait(1);
  EXPECT_FALSE(isShown(1)) << "it is not in play yet";
}

TEST_F(TileViewUtilsTest, EdgesShineAlsoOnPiecesThatJoinedMeanwhile) {
  show({"AB CD"}, {"01 22"});
  board->group(0).tileModels()[0]->setLeftEdge(true);
  board->group(1).tileModels()[0]->setTopEdge(true);
  for (auto& view : board->pieceViews) {
    // The list is copied before the piece is emptied. Adding the same tiles again lets the piece
    // take up the edges set just above.
    const TileViews tiles = view->tileViews();
    view->removeAllTileViews();
    view->addTileViews(tiles);
  }
  // Samples 6 pixels below the top of the tile row. The x values 70, 102 and 166 lie 6 pixels
  // inside A, B and C.
  const auto shines = [&](double x) { return board->colourAt(x, 70) == engine::WHITE; };
  utils->revealEdges(true);
  wait(0.58);
  EXPECT_FALSE(shines(70));
  // The pieces join one frame before the first shine, so the shine must find the piece that holds
  // the tile at that moment, not the one from the start.
  board->join({0, 1});
  wait(1.0 / 60);
  EXPECT_TRUE(shines(70));
  EXPECT_FALSE(shines(102));
  wait(0.3);
  EXPECT_TRUE(shines(102));
  EXPECT_FALSE(shines(166)) << "no edge";
}

TEST_F(TileViewUtilsTest, AFingerOnATileFindsThatTileHoweverPiecesAreTurned) {
  // A and B touch only at the point (96, 96). The point (98, 94) lies in the empty cell beside
  // both and within the touch areas of both.
  show({"A ", " B"}, {"0 ", " 1"});
  board->model->updateModelMapFromTiles();
  const auto tileAt = [&](double x, double y) {
    return board->stage->hitTest({x, y})->parent()->name();
  };
  for (const bool flipped : {false, true}) {
    for (int turns = 0; turns < 4; ++turns) {
      SCOPED_TRACE(testing::Message() << turns << (flipped ? " flipped" : ""));
      for (const std::size_t last : {1, 0}) {
        board->piece(last).pickup();
        board->piece(last).drop();  // its touch area lies on top
        // The model is turned first, then the view follows it, and only then are the touch areas
        // fitted to the turned piece.
        board->piece(last).model().modification() = {.rotationIndex = turns, .flipped = flipped};
        board->piece(last).updateModifiersFromModel();
        utils->updateHitAreasForPiece(board->piece(last));
        EXPECT_EQ(tileAt(94, 94), board->tile(0, 0).tileId());
        EXPECT_EQ(tileAt(98, 98), board->tile(1, 0).tileId());
        EXPECT_EQ(tileAt(98, 94), board->tile(last, 0).tileId()) << "between them";
      }
    }
  }
  utils->setSmallHitAreas(true);
  // Small touch areas no longer reach into the empty cell, so nothing is hit there.
  EXPECT_EQ(board->stage->hitTest({98, 94}), nullptr);
}

}  // namespace tarso
