/*
 * Checks what a jigsaw piece looks like by reading single points of the stage and comparing them
 * with a picture whose colours tell their own place. show() builds a board from that picture,
 * seenAt() reads the stage in points of the picture, and wait() drives the shared animation clock
 * where a change takes time. The tests go from seams and keylines to the flattened picture, the
 * lift in the hand, selection and blind mode.
 */
#include <gmock/gmock.h>

#include "appearance/Colours.h"
#include "engine/motion/AnimationClock.h"
#include "game/views/PieceViewJigsaw.h"
#include "game/views/PieceViewJigsawBlind.h"
#include "game/views/SelectionTypes.h"
#include "tests/game/views/ShownBoard.h"

namespace tarso {
namespace {

constexpr engine::Colour KEYLINE = 0xB5B5B5;

/// Each pixel tells where it belongs.
std::shared_ptr<engine::Texture> paintPicture() {
  engine::Bitmap bitmap(96, 96);
  for (int y = 0; y < 96; ++y) {
    for (int x = 0; x < 96; ++x) bitmap.row(y)[x] = 0xFF000000 | (2 * y) << 8 | 2 * x;
  }
  return engine::Texture::create(bitmap);
}

// Red tells x and green tells y. The bitmap has red in its lowest byte, and colourAt() turns that
// round: the point (10, 20) is stored as 0xFF002814 and read as 0x142800. The largest value is 2 *
// 95 = 190, so neither spills out of its byte.
engine::Colour pictureAt(int x, int y) { return 2 * x << 16 | 2 * y << 8; }

void wait(double seconds) {
  for (int frame = 0; frame < seconds * 60; ++frame) {
    engine::AnimationClock::stage().advance(1 / 60.0);
  }
}

}  // namespace

struct PieceViewJigsawTest : ShownBoardTest {
  void show(const std::vector<std::string>& groups, GameMode mode = {}) {
    board = engine::make<ShownBoard>(groups, paintPicture(), mode);
  }
  /// Of the screen, in points of the picture.
  engine::Colour seenAt(int x, int y) const { return board->colourAt(64 + x, 64 + y); }
  // The cast is unchecked. It relies on show(), which passes a picture and so makes ShownBoard ask
  // for jigsaw views.
  PieceViewJigsaw& piece(std::size_t group) const {
    return static_cast<PieceViewJigsaw&>(board->piece(group));
  }

  std::shared_ptr<ShownBoard> board;
};

TEST_F(PieceViewJigsawTest, ThePictureRunsOnWithinAPieceAndEndsWithIt) {
  show({"00", "01"});
  // The second tile begins at x = 32, so 31 and 32 would show a seam between two tiles of one
  // piece.
  for (const int x : {2, 15, 30, 31, 32, 33, 50}) EXPECT_EQ(seenAt(x, 10), pictureAt(x, 10)) << x;
  for (const int y : {30, 31, 32, 33}) EXPECT_EQ(seenAt(10, y), pictureAt(10, y)) << y;
  // In the lower row the tiles belong to different pieces. Each keeps one point clear of its
  // cell's edge, so 31 and 32 are bare and the keylines stand at 30 and 33.
  EXPECT_EQ(seenAt(30, 50), KEYLINE);
  EXPECT_EQ(seenAt(31, 50), engine::WHITE);  // the table
  EXPECT_EQ(seenAt(32, 50), engine::WHITE);
  EXPECT_EQ(seenAt(33, 50), KEYLINE);
  board->join({0, 1});
  for (const int x : {30, 31, 32, 33}) EXPECT_EQ(seenAt(x, 50), pictureAt(x, 50)) << x;
  // The corner where all four tiles meet, which is filled only once they are one piece.
  for (const int x : {31, 32}) EXPECT_EQ(seenAt(x, 32), pictureAt(x, 32)) << x;
}

TEST_F(PieceViewJigsawTest, NothingChangesWhenAPieceBecomesOnePicture) {
  show({"00", " 0"});
  const engine::Bitmap before = board->stage->capture();
  piece(0).flatten();
  const engine::Bitmap after = board->stage->capture();
  // Without this the two captures would also agree if flatten() had done nothing.
  EXPECT_FALSE(piece(0).graphicsLayers().content()->visible());
  for (int y = 0; y < after.height(); ++y) {
    // ASSERT stops at the first wrong point instead of reporting up to 409600 of them.
    for (int x = 0; x < after.width(); ++x) ASSERT_EQ(after.at(x, y), before.at(x, y)) << x << y;
  }
}

TEST_F(PieceViewJigsawTest, ThePictureOfTilesFarApartIsCoarse) {
  // Two tiles in opposite corners of 16 x 16 cells span 512 points each way, though they fill very
  // little of that.
  std::vector<std::string> groups(16);
  groups.front() = "0";
  groups.back() = std::string(15, ' ') + "0";
  show(groups);
  piece(0).flatten();
  const auto* holder = piece(0).graphicsLayers().holder(TileGraphicsLayers::FLATTENED);
  const auto& picture = dynamic_cast<const engine::Image&>(*holder->children().front());
  EXPECT_LT(picture.texture()->pixels()->width(), 200) << "or it could take gigabytes";
}

TEST_F(PieceViewJigsawTest, APickupMakesThePictureThatWasStillToCome) {
  show({"0"});
  piece(0).flatten(4, false);
  piece(0).pickup();
  // Looked at right after the pickup and again five seconds later, so that a picture still due
  // from flatten() would be noticed if it changed anything.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(seenAt(10, 10), pictureAt(12, 12));  // lifted
    // The keyline lies at x = 1 when the piece rests, and the lift moves it two points to the
    // left.
    EXPECT_EQ(seenAt(-1, 10), KEYLINE);
    wait(5);
  }
}

TEST_F(PieceViewJigsawTest, PiecesThatWaitOffTheBoardAreNotSeen) {
  show({"0"});
  piece(0).flatten();
  piece(0).setOutOfPlay();
  EXPECT_EQ(seenAt(10, 10), engine::WHITE);
  EXPECT_FALSE(piece(0).graphicsLayers().hitArea()->visible());
  piece(0).enterIntoPlay();
  EXPECT_EQ(seenAt(10, 10), pictureAt(10, 10));
  EXPECT_TRUE(piece(0).graphicsLayers().hitArea()->visible());
}

TEST_F(PieceViewJigsawTest, TheSelectedPieceIsOutlinedAsLongAsItIsSelected) {
  show({"00"});
  piece(0).selectTiles(true, SelectionTypes::MIRROR);
  // The outline is two points thick and begins one point inside the piece, which is 64 wide: 1 and
  // 2 on the left, 61 and 62 on the right.
  for (const int x : {1, 2, 61, 62}) EXPECT_EQ(seenAt(x, 16), Colours::MIRROR_GREEN) << x;
  EXPECT_EQ(seenAt(32, 2), Colours::MIRROR_GREEN);
  // On the seam of the two tiles, where no outline may run.
  EXPECT_EQ(seenAt(32, 16), pictureAt(32, 16));
  piece(0).selectTiles(false);
  EXPECT_EQ(seenAt(2, 16), pictureAt(2, 16));
}

TEST_F(PieceViewJigsawTest, ABlindPieceShowsItsPictureInTheHandAndAWhileAfter) {
  GameMode mode;
  mode.blind = true;
  show({"0"}, mode);
  auto& blind = static_cast<PieceViewJigsawBlind&>(piece(0));
  blind.flatten();
  blind.pickup();
  blind.drop();
  wait(1.9);
  EXPECT_EQ(seenAt(10, 10), pictureAt(10, 10));
  // That makes 5.1 seconds since the drop. The picture is gone by then, but the border stays.
  wait(3.2);
  EXPECT_EQ(seenAt(10, 10), engine::WHITE);
  EXPECT_EQ(seenAt(1, 10), 0x222222);
  blind.pickup();
  EXPECT_EQ(seenAt(10, 10), pictureAt(12, 12));
}

}  // namespace tarso
